namespace Halvane.Game;

// Popups that only say something.
public sealed partial class PopupManager
{
    /// <summary>Says how something has ended; it is over when that can no longer be read.</summary>
    public async Task TaskCreateToastResult(string text, bool isSuccess)
    {
        Sounds.Play(isSuccess ? "menu/upgrade" : "menu/error");
        Toasts.Say(text, isSuccess ? "up" : "info");
        await Until(() => Toasts.Said != text);
    }

    /// <summary>An egg found no room. The way to the nest leads past all that is open.</summary>
    public void CreatePopupEggSlotFull(Action? onStartProceed) => CreateNewPopupDialogAsync(new()
    {
        Title = Constant.kNotice, Message = Texts.Get("UI/FullEggSlot"), Rewards = [new("icons/items/goldEgg", Grade.SR)],
        LabelLeft = Texts.Get("UI/Go"), ButtonTypeLeft = EButtonAssetType.Yellow,
        CallbackLeft = () =>
        {
            onStartProceed?.Invoke();
            // As the player would: somebody may wait for them to close.
            DismissAll();
            MainMenuScreenController.instance?.GoToScreen(ScreenID.EggHatch);
        },
    });

    /// <summary>Something else comes than was due; wait for the popup to close before showing more.</summary>
    public PopupExchangeReward CreatePopupExchangeReward(WSRewardData due, WSRewardData instead, string description) =>
        Open<PopupExchangeReward>(PopupExchangeReward.Template, popup => popup.SetData(due, instead, description));

    /// <summary>What the season's helps do.</summary>
    public void CreatePopupPerkPreviewer(Action? callback, IEnumerable<ItemInfo> perks)
    {
        var rows = Column(12);
        foreach (var perk in perks) rows.Holds(FactRow(Icon(perk.icon, 88), Text(perk.description, Styles.Body.Wrapped()).Wide()).Padded(18, 14, 16, 21).Height(float.NaN));
        var popup = Popup(Texts.Get("UI/SeasonPerks"), Wide, rows);
        popup.Closed = callback;
        Popups.Open(popup.SceneObject);
    }
}
