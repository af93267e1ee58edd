/*
 * Builds and opens the popup that tells what an egg may contain. CreatePopupTimeboxInfo takes the
 * egg from its slot, looks up its item data and its time box table, and hands both to Of, which
 * stacks the icon, the description and the reward rows that Detail writes.
 */
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What may be in an egg, before it hatches.</summary>
public static class PopupTimeboxInfo
{
    /// <param name="holdsPet">Whether there is a whole pet beside its parts.</param>
    public static Popup Of(ItemInfo egg, SOTimeBoxDataConfig inside, bool holdsPet) =>
        Popup(egg.myName, Narrow,
            Column(12, [
                Row(0, Icon(egg.icon, 220)).Packed(Side.Middle),
                Text(egg.description, Styles.Body.Centred().Wrapped()),
                Space(12),
                .. holdsPet ? [FactRow("pet", Texts.Get("Nest/Somebody"), Body("1"))] : Array.Empty<Part>(),
                Detail(gold, "UI/Gold", inside.GoldAt(DataManager.Instance.storyModeData.currentMap)),
                Detail(diamond, "UI/Diamond", inside.Diamonds),
                Detail(RandomSoultone, "Item/RadevavoDhard", inside.ShipShards),
                Detail(RandomPetShard, "Item/RandomPetShard", inside.PetShards)]));

    /// <summary>
    /// A range whose ends are equal is shown as one number: 3 to 3 gives 3, while 3 to 5 gives 3~5.
    /// </summary>
    static Stack Detail(ItemInfo.ItemID item, string name, RandomValueInt range) =>
        FactRow(CurrencyBinder.IconOf(item), Texts.Get(name), Body(range.min == range.max ? Writing.Whole(range.min) : $"{Writing.Whole(range.min)}~{Writing.Whole(range.max)}"));
}

public sealed partial class PopupManager
{
    public void CreatePopupTimeboxInfo(EggSlotData eggSlot)
    {
        // Both lookups must find something, or no popup opens and the caller is not told. HoldsPet
        // is asked about this slot, not about the kind of egg.
        if (DOListItem.Instance.GetItemInfo(eggSlot.egg) is { } egg && GameInformation.instance.GetTimeBoxConfig(eggSlot.egg) is { } inside)
            Popups.Open(PopupTimeboxInfo.Of(egg, inside, DataManager.Instance.inventoryData.eggStoreData.HoldsPet(eggSlot)).SceneObject);
    }
}
