namespace Halvane.Game;

/// <summary>Sells more room for pets or equipment: a little, more, or a lot at a time.</summary>
public sealed class PromptForBuySlotInventory : IPopupController
{
    const int Small = 5, Medium = 10, Large = 25;

    public required Label _slotStatusText;
    public required ExtendSlotBox _extendSlotBoxSmall, _extendSlotBoxMedium, _extendSlotBoxLarge;

    public static readonly Template Template = new("Popups/BuySlots", () =>
        Popup(Texts.Get("UI/MoreRoom"), Wide,
            Row(16, Icon("chest", 72), Text("", Styles.Heading).As(out var status)).Packed(Side.Middle),
            Space(24),
            Row(16, SlotBox().Wide().As(out var small), SlotBox().Wide().As(out var medium), SlotBox().Wide().As(out var large))).As(out var popup)
        .With(new PromptForBuySlotInventory { popup = popup, _slotStatusText = status, _extendSlotBoxSmall = small, _extendSlotBoxMedium = medium, _extendSlotBoxLarge = large }));

    /// <summary>Opens it, or says that there is no more room to be had.</summary>
    public static void Open(SlotInventoryType type, Action? callbackSuccess)
    {
        var room = RoomOf(type);
        if (room.Next is null || room.Now?.priceInfoNeedToExtend is not { price: >= 0 } price)
        {
            PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
                .Error("PopupDialog_MaxPetSlots", Texts.Get(type == SlotInventoryType.Pet ? "Error/PetSlotReachedLimit" : "Error/EquipmentSlotReachedLimit"))
                .WithButtonLeft(Texts.Get("UI/Ok"), EButtonAssetType.Blue, null)
                .WithButtonClose(true)
                .Build());
            return;
        }
        PopupManager.Instance.Open<PromptForBuySlotInventory>(Template, popup => popup.Show(type, price.price, room.Next.currentSlot - room.Now.currentSlot, callbackSuccess));
    }

    /// <param name="price">What the whole step costs.</param>
    /// <param name="maxSlotExtendPerTime">How much room the step is.</param>
    public void Show(SlotInventoryType type, int price, int maxSlotExtendPerTime, Action? callbackSuccess)
    {
        var room = RoomOf(type);
        var (each, left) = (maxSlotExtendPerTime == 0 ? 0 : price / maxSlotExtendPerTime, (room.Next?.currentSlot ?? 0) - room.Bought);
        var goesOn = room.Next?.priceInfoNeedToExtend is { price: not -1 };
        _slotStatusText.text = $"{room.Usable} / {room.Most}";
        Fill(_extendSlotBoxSmall, Math.Min(Small, left), isThere: true);
        Fill(_extendSlotBoxMedium, Medium, isThere: left > Small || goesOn);
        Fill(_extendSlotBoxLarge, Large, isThere: left >= Large || goesOn);

        // Whoever reaches the next step takes its price from then on.
        void Fill(ExtendSlotBox box, int slots, bool isThere) => box.SetData(type, slots >= left ? room.Next : null, slots, each, isThere, () =>
        {
            callbackSuccess?.Invoke();
            Close();
        });
    }

    static (BasicSlotInfo? Now, BasicSlotInfo? Next, int Bought, int Usable, int Most) RoomOf(SlotInventoryType type)
    {
        var (pets, things, rules) = (DataManager.Instance.petData, DataManager.Instance.inventoryData, GameInformation.instance);
        return type == SlotInventoryType.Pet
            ? (pets.basicSlotPetInfo, rules.extendSlotPetInfo.ElementAtOrDefault(pets.countTimeExtendSlotPet + 1), pets.CurrentPetSlotFromBuy, pets.limitPetSlot, pets.MaxPetSlot)
            : (things.basicSlotEquipmentInfo, rules.extendSlotEquipmentInfo.ElementAtOrDefault(things.countTimeExtendSlotEquipment + 1), things.CurrentEquipmentSlotFromBuy,
                things.totalEquipmentSlot, things.MaxEquipmentSlot);
    }
}
