namespace Halvane.Game;

/// <summary>Asks once more before gold or diamonds are spent, or the last room is filled.</summary>
public sealed class PopupCurrencyWarningController : IPopupController
{
    public required RewardCellNewController _rewardItemController;
    public required Label _textItemName, note;
    public required ButtonWithPrice _buttonWithPrice;

    public static readonly Template Template = new("Popups/CurrencyWarning", () =>
        Popup(Texts.Get("UI/BuyThis"), Narrow,
            Column(28,
                Row(0, RewardCell(240).As(out var cell)).Packed(Side.Middle),
                Text("", Styles.Heading.Centred()).As(out var name),
                Text("", Styles.Note.Centred().Wrapped()).As(out var note),
                PriceButton(Primary(Texts.Get("UI/Buy")).Letters(50).Height(140)).As(out var buy)))
        .As(out var popup)
        .With(new PopupCurrencyWarningController { popup = popup, _rewardItemController = cell, _textItemName = name, note = note, _buttonWithPrice = buy }));

    /// <param name="onConfirmed">Buys it. If that fails, the question stands, and nothing was bought.</param>
    public void InitData(PopupCurrencyWarningInfo info, Action? onConfirmed)
    {
        info.Fill(_rewardItemController);
        _rewardItemController.IsClickable = false;
        if (info.Stars is { } stars) _rewardItemController.SetCustomStars(stars);
        _textItemName.text = info.Name;
        note.text = string.Join('\n', new[] { info.Note, info.RoomNote }.Where(static line => !string.IsNullOrEmpty(line)));
        note.SceneObject.SetActive(note.text != "");
        if (info.PriceInfo.currency is not (PriceInfo.Currency.gold or PriceInfo.Currency.diamond))
            (popup.title!.text, _buttonWithPrice.Button.text) = (Texts.Get("UI/TakeThis"), Texts.Get("Mail/Claim"));
        _buttonWithPrice.SetPrice(info.PriceInfo).Button.Tapped = () =>
        {
            onConfirmed?.Invoke();
            Close();
        };
    }
}

public sealed partial class PopupManager
{
    /// <summary>Asks whether something shall be bought. Whoever asks knows that the player can pay.</summary>
    public void CreatePopupCurrencyWarningAsync(PopupCurrencyWarningInfo info, Action? onConfirmed) =>
        Open<PopupCurrencyWarningController>(PopupCurrencyWarningController.Template, popup => popup.InitData(info, onConfirmed));
}
