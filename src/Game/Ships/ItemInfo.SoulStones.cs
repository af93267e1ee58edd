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
        return Weightable.Pick(stones, stone => stone.weight)?.itemId ?? ItemIdFromMountType(DataManager.Instance.mountData.PickRandomMountDetail().mountType);
    }
}
