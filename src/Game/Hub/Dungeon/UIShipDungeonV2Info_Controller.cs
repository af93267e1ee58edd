namespace Halvane.Game;

/// <summary>Above a page of the Dungeon: how many battles are left, and when there are more.</summary>
public sealed class UIShipDungeonV2Info_Controller : ScreenPart
{
    public required Label _txtAttempt;
    public required Countdown _timeLeft;

    public static UIShipDungeonV2Info_Controller View() =>
        Row(16, Pill(Palette.Glass, 60, Icon("ticket", 48), Text("", Styles.Small with { Color = Color.White }).As(out var attempts)).Padded(16, 0, 24, 0), Push(),
            Timer(isOnSky: true).As(out var time))
        .Height(64).With(new UIShipDungeonV2Info_Controller { _txtAttempt = attempts, _timeLeft = time });

    public void SetDungeonAttempt(string term, int current, int most)
    {
        _txtAttempt.text = Texts.Get(term, current, most);
        _timeLeft.before = Texts.Get("ShipDungeonV2/TimeLeft") + " ";
        var clock = DateTimeHelper.Instance;
        _timeLeft.Show((clock.FromSanFranciscoToServerTime(clock.NextResetDaySanFranciscoTime) - clock.GetTimeNow()).TotalSeconds);
    }
}
