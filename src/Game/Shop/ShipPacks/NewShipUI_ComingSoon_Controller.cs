namespace Halvane.Game;

/// <summary>Announces the ship whose soul stones will be sold next.</summary>
public sealed class NewShipUI_ComingSoon_Controller : IPopupController
{
    public required Puppet ship;
    public required Label words;
    public required Countdown time;

    public static readonly Template Template = new("Popups/ShipComingSoon", () =>
        Popup(Texts.Get("Packs/Soon"), Narrow,
            Column(20,
                Make(new Puppet { zoom = 0.9f }).Height(520).As(out var ship),
                Text("", Styles.Body.Centred().Wrapped()).As(out var words),
                Row(0, Timer().As(out var time)).Packed(Side.Middle)))
        .As(out var popup)
        .With(new NewShipUI_ComingSoon_Controller { popup = popup, ship = ship, words = words, time = time }));

    public static void Show(Action? onClosed) => PopupManager.Instance.Open<NewShipUI_ComingSoon_Controller>(Template, popup =>
    {
        var next = MountShardPackService.Mount!;
        popup.onClose = onClosed;
        // Then they are there, and the button that led here sells them.
        popup.time.Ended = popup.Close;
        popup.ship.Show(next);
        popup.words.text = Texts.Get("Packs/ShipSoon", next.MountName);
        popup.time.Show(MountShardPackService.TimeToNext?.TotalSeconds ?? 0);
    });
}
