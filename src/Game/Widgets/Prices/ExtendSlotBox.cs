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
        _buyButton.Close(interactable ? null : Full);
    }

    protected override void OnCreate() => _buyButton.Sells(Extension, _ =>
    {
        callbackSuccess?.Invoke();
        PopupManager.Instance.CreateToast(Texts.Get("UI/SlotIncreaseMessage", slotIncrease));
    });

    string Full => Texts.Get(type == SlotInventoryType.Pet ? "Error/PetSlotReachedLimit" : "Error/EquipmentSlotReachedLimit");

    Deal Extension() => type == SlotInventoryType.Pet
        ? DataManager.Instance.petData.ExtendPetSlot(nextPackSlot, slotIncrease, totalPrice)
        : DataManager.Instance.inventoryData.ExtendEquipmentSlot(nextPackSlot, slotIncrease, totalPrice);
}
