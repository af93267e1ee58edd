namespace Halvane.Game;

public sealed partial class BaseEventLeaderboardController
{
    public static readonly Template Template = new("Events/Board", () =>
        Pane(
            Backdrop("events/runs/scene", Image("events/runs/whirl").Size(520).Centre().Top(-50).As(out var whirl)).As(out var scenery),
            Pane(
                CurrencyChip(ItemInfo.ItemID.stamina).Width(256).Right(340).Top(52),
                CurrencyChip(ItemInfo.ItemID.diamond).Width(260).Right(32).Top(52),
                Ribbon("", out var title).Top(168),
                Shortcut("league", Texts.Get("TourTop/Button")).Right(28).Top(164).As(out var info),
                Timer(isOnSky: true).Centre().Top(300).As(out var timeLeft)).Fill(),
            Area(Palette.Panel).Across().Down(372),
            Column(20,
                Text("", Styles.Body.Centred().Wrapped()).As(out var description),
                Row(24).Packed(Side.Middle).As(out var team),
                EventLeaderboardTableController.View().High().As(out var table))
                .Across(40, 40).Down(400, 300),
            Column(18,
                Row(16, Icon("ticket", 56), Text("", Styles.Section).As(out var keys), Timer().As(out var next)).Packed(Side.Middle),
                Row(24,
                    Secondary(Texts.Get("EventBoard/Prizes")).Icon("gift").Height(140).Width(300).As(out var prizes),
                    Secondary(Texts.Get("Home/Ships")).Icon("ship").Height(140).Width(300).As(out var ships),
                    Primary(Texts.Get("EventBoard/Play")).Letters(48).Height(140).Wide().As(out var play))).Across(40, 40).Bottom(44),
            Back().As(out var back)).Fill()
        .With(new BaseEventLeaderboardController
        {
            back = back, txtTitle = title, txtDescription = description, team = team, info = info, scene = scenery.SceneObject.GetBelow<Picture>()!, whirl = whirl, txtTimeLeft = timeLeft, txtEnergy = keys, txtEnergyCountdown = next,
            buttonPlay = play, buttonPrizes = prizes, buttonShips = ships, leaderboardPanel = table,
        }));
}
