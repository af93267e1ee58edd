using Halvane.Game.Battle;

namespace Halvane.Game;

// A soul stone of a ship that chance picks.
public partial class ItemInfo
{
    /// <summary>The stones of some ships come up more often; see <see cref="GameInformation.GeneralWeightRandomSoulStoneRemote"/>.</summary>
    public static ItemID RandomShipPart() => RandomShipPart(_ => true);

    /// <summary>The same among the ships of an element, where there are any.</summary>
    public static ItemID RandomShipPartByElement(ICharacterController.Element element) =>
        RandomShipPart(id => GameInformation.instance.MountMasterConfig.GetMountInfo(MountTypeFromItemIdSoulstone(id))?.element == element);

    static ItemID RandomShipPart(Func<ItemID, bool> isWanted)
    {
        var stones = new List<(ItemID Id, int Weight)>();
        foreach (var entry in GameInformation.instance.GeneralWeightRandomSoulStoneRemote.Split(','))
            if (entry.Split(':') is [var name, var weight, ..] && Enum.TryParse<ItemID>(name, ignoreCase: true, out var id) && Enum.IsDefined(id) && isWanted(id))
                stones.Add((id, int.TryParse(weight, out var value) ? value : 0));
        var picked = Weightable.Pick(stones, stone => stone.Weight);
        return picked.Weight > 0 ? picked.Id : ItemIdFromMountType(DataManager.Instance.mountData.PickRandomMountDetail().mountType);
    }
}
