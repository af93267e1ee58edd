using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>A battle may bring pets and equipment. Who has no room for them makes some first: for diamonds at once, or where something can go.</summary>
static class RoomForPrizes
{
    static DataManager Player => DataManager.Instance;

    /// <summary>Flies out, now or as soon as there is room.</summary>
    /// <param name="pets">What the question is called among those that the back key closes, and what leads to where the player can part with some.</param>
    public static void Fly(Action begin, (string Id, Action Leave) pets, (string Id, Action Leave) equipment)
    {
        if (Player.petData.totalPetSlotsEmpty < 1)
            Ask(pets, SlotInventoryType.Pet, Texts.Get("Room/Pets", Player.petData.totalPetNotUsed, Player.petData.limitPetSlot), Texts.Get("Home/Pets"));
        else if (Player.inventoryData.totalEquipmentSlotsEmpty < 1)
            Ask(equipment, SlotInventoryType.Equipment, Texts.Get("Room/Gear", Player.inventoryData.totalEquipment, Player.inventoryData.totalEquipmentSlot), Texts.Get("Room/ToGear"));
        else begin();

        void Ask((string Id, Action Leave) way, SlotInventoryType type, string message, string where) => PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Warning(way.Id, message)
            .WithButtonLeft(where, EButtonAssetType.Blue, way.Leave)
            .WithButtonRight(Texts.Get("UI/MoreRoom"), EButtonAssetType.Yellow, () => PromptForBuySlotInventory.Open(type, () => Fly(begin, pets, equipment)))
            .WithButtonClose(true)
            .Build());
    }

    /// <summary>What to know before so many supplies are opened; null as long as there is still room after them.</summary>
    public static string? Warning(ItemInfo.ItemID supply, int quantity)
    {
        var left = supply switch
        {
            petEgg1 or petEgg2 or petEgg3 => Player.petData.totalPetSlotsEmpty,
            equipmentEgg1 or equipmentEgg2 or equipmentEgg3 => Player.inventoryData.totalEquipmentSlotsEmpty,
            _ => int.MaxValue,
        };
        return left > quantity ? null : Texts.Get("Room/Left", Math.Max(0, left));
    }
}
