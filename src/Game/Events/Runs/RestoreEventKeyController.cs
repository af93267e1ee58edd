/*
 * Offers the refill of an event's keys in a popup that closes by itself once it has served its
 * purpose. Show fills in a panel built from the template, and both ways to new keys, buying the
 * refill or waiting until the countdown ends, run through the same local Leave.
 */
namespace Halvane.Game;

/// <summary>All keys are used: more come with time, or all at once for diamonds.</summary>
public sealed class RestoreEventKeyController : IPopupController
{
    public static readonly Template Template = new("Events/RestoreKeys", () =>
        Popup(Texts.Get("EventBoard/RefillTitle"), Wide,
            Column(32,
                Icon("ticket", 180),
                Text("", Styles.Body.Centred().Wrapped()).As(out var hint),
                Row(16, Text("", Styles.Section).As(out var keys), Timer().As(out var next)).Packed(Side.Middle),
                Primary(Texts.Get("EventBoard/Refill")).Height(130).As(out var refill))).As(out var popup)
        .With(new RestoreEventKeyController { popup = popup, hint = hint, txtEnergy = keys, txtEnergyCountdown = next, refill = refill }));

    public required Label hint, txtEnergy;
    public required Countdown txtEnergyCountdown;
    public required TextButton refill;

    /// <param name="onChanged">The player has more keys now.</param>
    public static void Show(DungeonEventData eventData, Action onChanged) => PopupManager.Instance.Open<RestoreEventKeyController>(Template, panel =>
    {
        // The wording depends on whether another key is still to come with time, as the player can
        // wait for it only then.
        panel.hint.text = Texts.Get(eventData.IsKeyToCome ? "EventBoard/RefillText" : "EventBoard/RefillLast");
        PriceButton(panel.refill).Sells(() => eventData.Refill, _ => Leave());
        panel.txtEnergyCountdown.Ended = Leave;
        BaseEventLeaderboardController.ShowKeys(eventData, panel.txtEnergy, panel.txtEnergyCountdown);

        void Leave()
        {
            // The panel is closed before the caller hears of the change, so whatever onChanged
            // opens or redraws comes after this popup's Close.
            panel.Close();
            onChanged();
        }
    });
}
