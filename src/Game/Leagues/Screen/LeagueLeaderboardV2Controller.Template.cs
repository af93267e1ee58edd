namespace Halvane.Game;

public sealed partial class LeagueLeaderboardV2Controller
{
    public static readonly Template Template = new("Hub/League", () =>
        Pane(
            new TouchArea(),
            Backdrop("ui/scenes/market"),
            Pane(
                CurrencyChip(ItemInfo.ItemID.stamina).Width(256).Right(340).Top(52),
                CurrencyChip(ItemInfo.ItemID.diamond).Width(260).Right(32).Top(52),
                Ribbon(Texts.Get("Leaderboard/Leaderboard_League")).Top(168)).Fill(),
            PictureButton("ui/icons/info").Size(88).Right(44).Top(178).As(out var info),
            Area(Palette.Panel).Across().Down(330),
            Column(16,
                LeagueMetaUi.View().As(out var meta),
                Row(16,
                    new Picture { sprite = "ui/parts/inset" },
                    Icon("league", 96).As(out var badge),
                    Column(0, Note("").As(out var nextName), Heading("").As(out var nextScore)).Wide(),
                    Timer(Texts.Get("Leaderboard/Leaderboard_TimeEnd") + " ").As(out var timeLeft),
                    Text(Texts.Get("Leaderboard/LeagueEnd"), Styles.Small).Hidden().As(out var end),
                    Door("icons/items/trophy", "Leaderboard/Race").As(out var all),
                    Door("gift", "EventBoard/Prizes").As(out var prizes)).Padded(20, 10, 20, 12),
                Text(Texts.Get("Leaderboard/LeagueText"), Styles.Small.Centred()),
                Pane(
                    ScrollRectDragToRefreshController.View(Scroll(Pane().As(out var rows)).As(out var board)).Fill().As(out var pull),
                    Row(0, Text(Texts.Get("Leaderboard/Loading"), Styles.Note.Centred())).Packed(Side.Middle).Fill().As(out var loading),
                    Text(Texts.Get("Leaderboard/UpdateApp"), Styles.Body.Centred().Wrapped()).Across(80, 80).Down().Hidden().As(out var update)).High())
                .Across(40, 40).Down(356, 214),
            Row(24,
                ButtonRecommendationView.View().As(out var advice),
                Primary(Texts.Get("Leaderboard/Leaderboard_Start")).Letters(48).Height(140).Wide().As(out var play)).Across(40, 40).Bottom(44),
            Back().As(out var back)).Fill().With(new CanvasGroup()).As(out var group)
        .With(new FeatureVisit(ScreenID.LeaderboardLeague))
        .With(new LeagueLeaderboardV2Controller
        {
            group = group, buttonBack = back, buttonPrizes = prizes, buttonAllPilots = all, buttonInfo = info, buttonPlay = play, advice = advice, leagueMetaUI = meta,
            imgNextLeague = badge, txtNextLeague = nextName, txtNextLeagueScore = nextScore, timeLeft = timeLeft, panelLeagueEnd = end,
            scrollRect = board, dragToRefresh = pull, rowContainer = rows, myLoadingView = loading, panelUpdateApp = update,
        }));

    static Button Door(string icon, string name) =>
        Make(new Button(), [Icon(icon, 68).Centre().Top(0), Text(Texts.Get(name), Styles.Small.Centred()).Across().Bottom(0).Height(34)]).Size(100, 102);
}
