using Status = Halvane.Game.ExtendEquipmentSlotResult.Status;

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
        if (!PromptForResourceFactory.CanPayDiamonds(totalPrice)) return;
        if (type == SlotInventoryType.Pet) DataManager.Instance.petData.ExtendPetSlot(nextPackSlot, slotIncrease, totalPrice, result => Answer(result.status));
        else DataManager.Instance.inventoryData.ExtendEquipmentSlot(nextPackSlot, slotIncrease, totalPrice, result => Answer(result.status));
    }

    void Answer(Status status)
    {
        if (status != Status.Successful)
        {
            PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
                .WithTitle(Constant.kWarning, ETitlePanelAssetType.Red)
                .WithMessage(status switch
                {
                    Status.NotEnoughDiamond => Texts.Get("Error/Not enough diamond"),
                    Status.NotEnoughGold => Texts.Get("Error/NotEnoughGold"),
                    Status.MaximumSlot => Full,
                    _ => Texts.Get("Error/ErrorFromServer"),
                })
                .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                .Build());
            return;
        }
        callbackSuccess?.Invoke();
        PopupManager.Instance.CreateToast(Texts.Get("UI/SlotIncreaseMessage", slotIncrease));
    }
}
