namespace Halvane.Game;

public enum SlotInventoryType { Pet, Equipment }

/// <summary>Sells more room for pets or equipment.</summary>
public sealed class ExtendSlotBox : ScreenPart
{
    public required Label _additionText;
    public required ButtonWithPrice _buyButton;

    SlotInventoryType type;
    BasicSlotInfo? nextPackSlot;
    int slotIncrease, totalPrice;
    Action? callbackSuccess;

    /// <param name="nextPackSlot">The step that is reached; null when the room grows without one.</param>
    /// <param name="slot">How much room it is.</param>
    public void SetData(SlotInventoryType type, BasicSlotInfo? nextPackSlot, int slot, int diamondPerSlot, bool interactable, Action? callbackSuccess)
    {
        (this.type, this.nextPackSlot, slotIncrease, totalPrice, this.callbackSuccess) = (type, nextPackSlot, slot, slot * diamondPerSlot, callbackSuccess);
        _additionText.text = $"+{slot}";
        var button = _buyButton.Button;
        button.why = interactable ? null : Full;
        button.interactable = interactable && !button.isTooDear;
        _buyButton.SetPrice(new(PriceInfo.Currency.diamond, totalPrice));
    }

    protected override void OnCreate() => _buyButton.Button.Tapped = Buy;

    string Full => Texts.Get(type == SlotInventoryType.Pet ? "Error/PetSlotReachedLimit" : "Error/EquipmentSlotReachedLimit");

    void Buy()
    {
        var data = DataManager.Instance;
        var deal = type == SlotInventoryType.Pet
            ? data.petData.ExtendPetSlot(nextPackSlot, slotIncrease, totalPrice)
            : data.inventoryData.ExtendEquipmentSlot(nextPackSlot, slotIncrease, totalPrice);
        deal.Sell(_ =>
        {
            callbackSuccess?.Invoke();
            PopupManager.Instance.CreateToast(Texts.Get("UI/SlotIncreaseMessage", slotIncrease));
        });
    }
}
