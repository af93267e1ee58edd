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

    static ItemID RandomShipPart(Func<ItemID, bool> isWanted)
    {
        var stones = ItemIdAndWeight.ReadAll(GameInformation.instance.GeneralWeightRandomSoulStoneRemote).FindAll(stone => isWanted(stone.itemId));
        // Who has made all of a ship finds those of others, as long as there are any.
        var useful = stones.FindAll(static stone => DataManager.Instance.mountData.GetMountDetail(MountTypeFromItemIdSoulstone(stone.itemId)) is not { NeedsSoulStones: false });
        return Weightable.Pick(useful.Count > 0 ? useful : stones, stone => stone.weight)?.itemId ?? ItemIdFromMountType(DataManager.Instance.mountData.PickRandomMountDetail().mountType);
    }
}
