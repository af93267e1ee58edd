using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class GameInformation
{
    /// <summary>Diamonds for a new name, after so many changes.</summary>
    public int GetChangeNamePrice(int changeNameCount) =>
        diamondChangeNames.Count == 0 ? 0 : diamondChangeNames[Math.Min(changeNameCount, diamondChangeNames.Count - 1)];

    /// <summary>A ship's soul stone.</summary>
    public ItemInfo.ItemID GetMountShardId(IMountInfo.MountType mountType) => ItemInfo.ItemIdFromMountType(mountType);
}
