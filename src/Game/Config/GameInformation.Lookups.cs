using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class GameInformation
{
    /// <summary>Diamonds for a new name, after so many changes.</summary>
    public int GetChangeNamePrice(int changeNameCount) =>
        diamondChangeNames.Count == 0 ? 0 : diamondChangeNames[Math.Min(changeNameCount, diamondChangeNames.Count - 1)];

    /// <summary>The ship that a soul stone belongs to.</summary>
    public IMountInfo? GetMountInfoByItemId(ItemInfo.ItemID itemId) => MountMasterConfig.GetMountInfo(ItemInfo.MountTypeFromItemIdSoulstone(itemId));

    /// <summary>The picture of a ship's element.</summary>
    public string GetElementIconForMount(IMountInfo.MountType mountType) => $"ui/icons/{MountMasterConfig.GetMountInfo(mountType)?.element}";

    public static Color GetShipElementColor(ICharacterController.Element element) => element switch
    {
        ICharacterController.Element.fire => "#ea3f2c",
        ICharacterController.Element.wood => "#3fbf63",
        _ => "#2f86ee",
    };
}
