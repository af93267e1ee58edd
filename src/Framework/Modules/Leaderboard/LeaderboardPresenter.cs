/*
 * Drives the page of the boards: reads their state from the module and writes it into the view.
 * The constructor ties the view's buttons to methods, starts a fetch if the settings want one and
 * the player has played, and sets up the repeated Render. Draw fills tabs and heading first, then
 * either the waiting state of the fetch or the ranks, the state and the player's own row. The
 * module's part at the end settles what is due, shows the view and binds a presenter to it.
 */
namespace Halvane.Framework;

/// <summary>Runs the page of the boards: which is seen, how it is waited for, and the results of those that have ended.</summary>
public sealed partial class LeaderboardPresenter : PagePresenter<LeaderboardView>
{
    /// <summary>
    /// Seconds: between two calls of Fetch, and between two counts of dots behind "Loading".
    /// </summary>
    const float FetchStep = 0.1f, DotStep = 0.4f;

    readonly LeaderboardModule module;
    readonly LeaderboardSettings settings;
    /// <summary>
    /// Null if there is nothing to wait for; Draw and ShowResultsAsync then go on as if it were
    /// Loaded.
    /// </summary>
    readonly LeaderboardFetch? fetch;
    /// <summary>
    /// The tab as last tapped. Read the board through Key, which keeps this within the periods
    /// there are now.
    /// </summary>
    int selected;
    bool isShowingResult;

    public LeaderboardPresenter(LeaderboardView view, LeaderboardModule module, IUIService ui, LeaderboardSettings settings) : base(view, module, ui)
    {
        (this.module, this.settings) = (module, settings);
        view.banner = settings.BannerArt;
        view.act.Tapped = OnAct;
        view.rules.Tapped = ShowRules;
        view.InfoRequested = ShowHelp;
        // At zero the times and perhaps the board itself have changed, so the page is drawn anew.
        view.reset.Ended = Render;
        // Who has played waits for the others' scores, as one does.
        if (settings.IsFakeFetch && module.HasPlayed)
        {
            fetch = new(settings, World.Current.Random.NextDouble);
            // Started before Begin, so that what is drawn from there on already finds the fetch
            // under way.
            fetch.Start(Now, IsOnline, module.IsClockUsable);
            Every(FetchStep, Fetch);
        }
        Begin();
        // Never more often than every 5 seconds: a setting of 0 gives 5, one of 30 stays 30.
        Every(Math.Max(5, settings.RefreshSeconds), Render);
    }

    static double Now => World.Current.Clock.RealNow;

    /// <summary>
    /// Where no IConnection is registered, the device counts as online.
    /// </summary>
    static bool IsOnline => !ServiceLocator.TryGet<IConnection>(out var connection) || connection.IsOnline;

    /// <summary>
    /// With two periods and selected at 5 this gives the second key; with none it gives null, and
    /// Draw stops before it asks for a board.
    /// </summary>
    string? Key => module.PeriodKeys is { Count: > 0 } keys ? keys[Math.Clamp(selected, 0, keys.Count - 1)] : null;

    /// <summary>
    /// The text before the countdown, won by formatting with an empty time. Trim and the added
    /// blank leave exactly one space at the end, whatever the translation has there.
    /// </summary>
    static string ResetsIn => Word("resets_in", "Reset in: {0}", "").Trim() + " ";

    internal static string Word(string key, string fallback, params object?[] values) =>
        values.Length == 0 ? UIText.Localize($"leaderboard.{key}", fallback) : UIText.Format($"leaderboard.{key}", fallback, values);

    /// <summary>Campaigns write either a key or the text itself.</summary>
    internal static string Own(string? text, string otherwise) => string.IsNullOrEmpty(text) ? otherwise : UIText.Localize(text, text);

    /// <summary>"score: 255"; a time says itself what it is.</summary>
    internal static string Score(string? unit, bool isTime, string? value) =>
        value is null ? "-" : isTime || string.IsNullOrEmpty(unit) ? value : Word("value", "{0}: {1}", Own(unit, unit), value);

    protected override void Draw()
    {
        // A day may end while one looks at its board.
        ShowResultsAsync().Forget();
        // Set before the check for a board, so the tabs stay usable even if the chosen period has
        // none.
        View.SetTabs([.. module.Periods.Select(static period => Own(period.TabLabel, period.Key))], selected, index =>
        {
            // Must come before Render, since Key reads it.
            selected = index;
            // All boards share one list, which would otherwise open the new board at the old one's
            // place.
            View.ranks.JumpTo(0, seconds: 0);
            Render();
        });
        if (Key is not { } key || module.Board(key) is not { } board) return;
        var times = module.Times(key);
        View.SetEnded(times.IsOver ? Word("ended", "Ended") : null);
        View.title.text = Own(board.Period.BoardTitle, "");
        View.rankedBy.text = Word(board.Period.IsRankedByTotal ? "ranked_total" : "ranked_best",
            board.Period.IsRankedByTotal ? "Ranked by total {0}" : "Ranked by your best {0}", Own(board.Period.Unit, Word("unit", "score")));
        View.reset.before = ResetsIn;
        KitParts.ShowTime(View.reset, times.ResetsIn);
        View.atEnd.text = times.ResetsIn is null ? Word("rewards_event", "Rewards at event end") : "";
        // The heading and times above are already set and stay readable during the wait. ShowFetch
        // clears the ranks and the own row itself, so the rest is skipped.
        if (fetch is { Status: not LeaderboardFetchStatus.Loaded })
        {
            ShowFetch(fetch);
            return;
        }
        // The list gets a count and a way to make and fill a row, and asks for rows by index; the
        // lambda holds on to the board of this draw.
        View.ranks.Show(board.Rows.Count, new RowKind<LeaderboardRow>(LeaderboardRow.Height, LeaderboardRow.View, (row, index) => Fill(row, board.Period, board.Rows[index])));
        ShowState(board);
        // SelfIndex may be -1 for a player below the listed rows; null hides his row. An amount of
        // 40 and a target of 10 read "+40 to reach Top 10" for Climb, and "-40" for ClimbLowest.
        // Other kinds give no hint.
        View.SetSelf(board.IsSelfShown ? board.SelfIndex : null, board.Hint switch
        {
            LeaderboardHintKind.First => Word("first", "You're #1, ahead by {0}", board.HintAmount),
            LeaderboardHintKind.Rest => Word("rest", "#{0} now, about #{1} if you rest", UIText.Number(board.Self.Rank), UIText.Number(board.HintTargetRank)),
            LeaderboardHintKind.Climb => Word("hint", "+{0} to reach Top {1}", board.HintAmount, board.HintTargetRank),
            LeaderboardHintKind.ClimbLowest => Word("hint_lowest", "-{0} to reach Top {1}", board.HintAmount, board.HintTargetRank),
            _ => "",
        });
        // The pinned row is a part of its own outside the list, so it must be filled separately.
        if (board.IsSelfShown) Fill(View.self, board.Period, board.Self);
    }

    /// <summary>
    /// A status not named here brings the ranks back. Only NotOnBoard can offer a button, and only
    /// if its source can be opened.
    /// </summary>
    void ShowState(LeaderboardBoardState board)
    {
        if (board.Status == LeaderboardState.NotOnBoard)
            View.SetState(Word("not_on_board", "You're not on the board\nScore to rank"),
                board.CanOpenSource ? Word("go_to_source", "Play now") : null, IconOf("not_on_board"));
        else if (board.Status == LeaderboardState.Settling)
            View.SetState(Word("settling", "Distributing rewards… The board is locked until rewards are sent."), icon: IconOf("settling"));
        else if (board.Status == LeaderboardState.Offline)
            View.SetState(Word("offline", "You're offline. Your progress is saved when you're back online."), icon: IconOf("offline"));
        else View.SetState(null);
    }

    /// <summary>
    /// May be null, and SetState then hides the picture.
    /// </summary>
    string? IconOf(string state) => UIIcons.Find(Skin, $"leaderboard_state.{state}");

    /// <summary>
    /// Serves both the list and the pinned row. "No reward" goes only to the player's own row, and
    /// only once he has a score.
    /// </summary>
    void Fill(LeaderboardRow view, LeaderboardPeriodState period, LeaderboardRowState row)
    {
        view.MoreTapped = ShowRules;
        view.Fill(row.Rank, row.IsSelf ? Word("you", "You") : row.Name ?? "", Score(period.Unit, period.IsTime, row.ValueText), row.IsSelf, UIIcons.Find(Skin, row.Avatar),
            row.Rewards, Skin, row is { IsSelf: true, HasScore: true } ? Word("no_reward", "No reward") : "");
    }

    void Fetch()
    {
        // Read before Tick, which may change it. Only a Tick that returns true redraws the page;
        // otherwise just the dots move, and a failed fetch stays as drawn.
        var before = fetch!.Status;
        if (before == LeaderboardFetchStatus.Loaded) return;
        if (fetch.Tick(Now, IsOnline, module.IsClockUsable)) Render();
        else if (before == LeaderboardFetchStatus.Loading && !IsDisposed && View != null) ShowFetch(fetch);
    }

    void ShowFetch(LeaderboardFetch waiting)
    {
        View.SetSelf(null, "");
        // With no rows the list has no kind to ask for, so the function throws if it is ever
        // called.
        View.ranks.Show(0, static _ => throw new InvalidOperationException());
        switch (waiting.Status)
        {
            // One to three dots, by the clock: at 0.5 the division gives 1 and so two dots, at 1.3
            // it gives 3 and so one.
            case LeaderboardFetchStatus.Loading: View.SetState(Word("loading", "Loading") + new string('.', (int)(Now / DotStep) % 3 + 1)); break;
            case LeaderboardFetchStatus.TimedOut: View.SetState(Word("load_failed", "Unable to load leaderboard. Please try again."),
                Word("retry", "Retry"), IconOf("load_failed")); break;
            case LeaderboardFetchStatus.Disconnected: View.SetState(Word("no_connection", "No internet connection. Please check your connection and try again."),
                Word("retry", "Retry"), IconOf("offline")); break;
            default: View.SetState(null); break;
        }
    }

    /// <summary>
    /// One button with two meanings. A failed fetch comes first, as its "Retry" covers whatever
    /// state the board has; Render then shows the new attempt at once.
    /// </summary>
    void OnAct()
    {
        if (fetch is { IsFailed: true })
        {
            fetch.Start(Now, IsOnline, module.IsClockUsable);
            Render();
        }
        else if (Key is { } key && module.StateOf(key) == LeaderboardState.NotOnBoard) module.OpenSource(key);
    }

    void ShowHelp()
    {
        if (ServiceLocator.TryGet<IInfoPopupService>(out var popups))
            popups.ShowInfoAsync(Word("help_title", "How to play"),
                Word("help", "Climb the board with your best result. The others fly until the very end: a place at noon is not yet a place in the evening. When the day or the event ends, your prize comes by mail."), Token).Forget();
    }
}

/// <summary>Whether the device has a connection.</summary>
public interface IConnection
{
    bool IsOnline { get; }
}

public sealed partial class LeaderboardModule : IPageModule
{
    public IEventBus ModuleEvents => Context.Events;

    public Task PresentAsync(RewardReceipt? receipt, CancellationToken cancellation = default) => Items.PresentAsync(receipt, cancellation);

    protected override async Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation)
    {
        var (ui, settings) = (Services.Get<IUIService>(), Context.Settings as LeaderboardSettings ?? new() { MainPopup = LeaderboardView.Page });
        // Comes before the presenter is made, which soon asks for ended boards.
        SettleDue();
        MarkScoreSeen();
        // Without a view there is nothing to present, so the module closes itself and no presenter
        // is bound.
        if (await ui.ShowAsync<LeaderboardView>(settings.MainPopup, settings.Layer, cancellation) is not { } view)
        {
            CloseSelf();
            return;
        }
        BindPresenter(new LeaderboardPresenter(view, this, ui, settings));
    }
}
