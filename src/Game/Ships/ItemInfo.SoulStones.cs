using Halvane.Game.Battle;

namespace Halvane.Game;

// A soul stone of a ship that chance picks.
public partial class ItemInfo
{
    /// <summary>The stones of some ships come up more often; see <see cref="GameInformation.GeneralWeightRandomSoulStoneRemote"/>.</summary>
    public static ItemID RandomShipPart() => RandomShipPart(_ => true);

    /// <summary>The same among the ships of an element, where there are any.</summary>
    public static ItemID RandomShipPartByElement(ICharacterController.Element element) =>
        RandomShipPart(id => GameInformation.instance.GetMountInfoByItemId(id)?.element == element);

    /// <summary>Whether chance ever picks those of a ship.</summary>
    public static bool IsDrawn(IMountInfo.MountType ship) =>
        ItemIdAndWeight.ReadAll(GameInformation.instance.GeneralWeightRandomSoulStoneRemote).Exists(stone => stone.weight > 0 && MountTypeFromItemIdSoulstone(stone.itemId) == ship);

    static ItemID RandomShipPart(Func<ItemID, bool> isWanted)
    {
        var stones = ItemIdAndWeight.ReadAll(GameInformation.instance.GeneralWeightRandomSoulStoneRemote).FindAll(stone => isWanted(stone.itemId));
        return Weightable.Pick(InNeed(stones, static stone => MountTypeFromItemIdSoulstone(stone.itemId)), stone => stone.weight)?.itemId
            ?? ItemIdFromMountType(DataManager.Instance.mountData.PickRandomMountDetail().mountType);
    }

    /// <summary>Who has made all of a ship finds soul stones of others, as long as there are any.</summary>
    public static List<T> InNeed<T>(List<T> all, Func<T, IMountInfo.MountType> shipOf) =>
        all.FindAll(one => DataManager.Instance.mountData.GetMountDetail(shipOf(one)) is not { NeedsSoulStones: false }) is { Count: > 0 } useful ? useful : all;
}
