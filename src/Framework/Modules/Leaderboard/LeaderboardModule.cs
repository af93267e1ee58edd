/*
 * Runs a campaign's daily and season boards and answers what their screen asks. Save holds one
 * record per day and one for the season; Race builds a simulated race from such a record when one
 * is needed, and Store writes it back. Events and changes of state or day book play time, settle
 * what has ended and then call Notify, which updates the entry point and raises Changed. The
 * screen reads through Board, Times and Rules. OnInitialize must come first, since it fills the
 * services and lists the other methods rely on.
 */
namespace Halvane.Framework;

/// <summary>
/// A campaign's boards. It listens to what other modules and the game tell, gives it to the race of each board, and mails
/// what a rank is worth when a board ends.
/// </summary>
public sealed partial class LeaderboardModule : ModuleEventBase<LeaderboardConfig, object, LeaderboardSave>, IModuleEndResult, IModuleAnalyticsTotals
{
    public const string TypeId = "leaderboard", ResultDailySettled = "daily_settled", ResultSeasonSettled = "season_settled";

    /// <summary>The campaign's hub, among the places where the player can be.</summary>
    const string HubId = "#hub";

    /// <summary>
    /// Sets both the order of PeriodKeys and the order in which Report goes through the boards.
    /// </summary>
    static readonly string[] PeriodOrder = [LeaderboardConfig.DailyKey, LeaderboardConfig.SeasonKey];

    readonly LeaderboardActivityTracker tracker = new();
    IRewardMailService mail = null!;
    IPlayerFieldService? fields;
    /// <summary>
    /// The clock rule stays true when the settings don't implement ILeaderboardOptions.
    /// </summary>
    bool requiresTrustedClock = true, isSettling;

    /// <summary>What the board shows may be another now.</summary>
    public event Action? Changed;

    public IPlayerProfileService Profile { get; private set; } = null!;

    /// <summary>
    /// Completed still counts as playable, because the end of the first daily board already reports
    /// completion while later days are yet to be raced.
    /// </summary>
    public bool IsPlayable => Context.State is ModuleState.Active or ModuleState.Completed;
    public bool IsClockUsable => !requiresTrustedClock || Clock.IsTrusted;
    /// <summary>
    /// All three must hold: a playable state, a usable clock and time left. Play after the end is
    /// not booked.
    /// </summary>
    public bool IsCounting => IsPlayable && IsClockUsable && UtcNow < CampaignEndUtc;
    public bool IsEventOver => Context.State == ModuleState.Ended || UtcNow >= CampaignEndUtc;
    public DateTime UtcNow => Clock.UtcNow;
    public long NowMs => LeaderboardCalendar.UnixMs(UtcNow);
    public DateTime CampaignEndUtc => Context.CampaignEndUtc;
    public string? CampaignTitleKey => Context.CampaignTitleKey;
    public long ShownDay => Calendar.ShownDay(Clock.GameDay);
    public DateTime NextDayUtc => Calendar.NextDayUtc(Clock.GameDay);

    /// <summary>The boards that there are, the day's first.</summary>
    public IReadOnlyList<string> PeriodKeys => [.. PeriodOrder.Where(key => PeriodOf(key) is { Enabled: true })];
    public IReadOnlyList<LeaderboardPeriodState> Periods => [.. PeriodKeys.Select(key => new LeaderboardPeriodState(key, PeriodOf(key)!))];
    public bool HasPlayed => PeriodKeys.Any(key => CurrentRecord(key) is { Has: true });
    public IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(PeriodKeys.SelectMany(key => PeriodOf(key)!.RankTiers?.Select(static tier => tier?.Rewards) ?? []));

    /// <summary>
    /// Built anew at each use, so a changed clock or campaign window takes effect at once.
    /// </summary>
    LeaderboardCalendar Calendar => new(Clock.GameDayStartUtc, Context.CampaignStartUtc, Context.CampaignEndUtc);

    public LeaderboardPeriod? PeriodOf(string? key) => Config.Period(key);

    /// <summary>
    /// Only looks up: null for an unknown key or a day on which nothing was recorded, and no record
    /// is made.
    /// </summary>
    public PeriodRecord? CurrentRecord(string? key) => key switch { LeaderboardConfig.DailyKey => Save.Day(ShownDay), LeaderboardConfig.SeasonKey => Save.Season, _ => null };

    public LeaderboardState StateOf(string key)
    {
        // Comes first, because the end of a board can't be judged by a clock that isn't trusted.
        if (!IsClockUsable) return LeaderboardState.Offline;
        if (CurrentRecord(key) is not { Has: true } record) return LeaderboardState.NotOnBoard;
        // A day's board stops running once the game day has moved past the day shown. If it is
        // over but not settled, perhaps because its mail failed, the screen sees Settling.
        var isRunning = UtcNow < CampaignEndUtc && (key != LeaderboardConfig.DailyKey || ShownDay >= Clock.GameDay);
        return isRunning || record.IsSettled ? LeaderboardState.Board : LeaderboardState.Settling;
    }

    public LeaderboardStanding? GetStanding(string key)
    {
        if (PeriodOf(key) is not { } period) return null;
        // Must come before CurrentRecord is read, since booking play time can create the record or
        // settle a board.
        FlushPlay();
        var (day, record) = (ShownDay, CurrentRecord(key));
        var race = Race(key, day, period, record);
        var standing = race.GetStanding(NowMs, Profile.Name, Profile.AvatarUrl, Profile);
        // What was worked out from an untrusted time is shown but not written into the record.
        if (IsClockUsable) race.Store(record);
        return standing;
    }

    /// <summary>
    /// The last rank passed is where the player would end without scoring any more; it is 0 unless
    /// the board is running and unsettled.
    /// </summary>
    public LeaderboardBoardState? Board(string key) =>
        GetStanding(key) is { } standing ? LeaderboardBoardState.Build(key, PeriodOf(key)!, standing, StateOf(key), CanOpenSource(key), RestRank(key), IsEventOver) : null;

    /// <summary>The race is run to its end on a copy.</summary>
    int RestRank(string key) => StateOf(key) == LeaderboardState.Board && CurrentRecord(key) is { IsSettled: false } record ? Race(key, ShownDay, PeriodOf(key)!, record).Settle().Rank : 0;

    public LeaderboardTimesState Times(string key)
    {
        var (now, end) = (UtcNow, CampaignEndUtc);
        // The second time is null for the season and once the campaign has ended, as no further
        // day will start.
        return new(end - now, key == LeaderboardConfig.DailyKey && end > now ? NextDayUtc - now : null);
    }

    public LeaderboardRulesState? Rules(string key)
    {
        if (PeriodOf(key) is not { } period) return null;
        var state = new LeaderboardPeriodState(key, period);
        // A player without a score is looked up with rank 0.
        return new(state, state.TierIndexOf(GetStanding(key) is { Self: { HasScore: true, Rank: var rank } } ? rank : 0));
    }

    public bool CanOpenSource(string key) => IsPlayable && SourceInstanceId(key) is not null;

    /// <summary>Leads to where one scores.</summary>
    public void OpenSource(string key)
    {
        // Does nothing if the board has no source that can be opened.
        if (SourceInstanceId(key) is { } id) Context.Events.Publish(new OpenModuleRequest(id, OpenModuleRequest.SourceDeepLink));
    }

    public bool OpenMailbox()
    {
        // The board closes only if the mailbox did open, so the player isn't left with neither.
        if (!mail.OpenMailbox()) return false;
        CloseSelf();
        return true;
    }

    public void RequestClose() => CloseSelf();

    public void MarkScoreSeen()
    {
        // Leaves early so that opening the board without news neither saves nor raises Changed.
        if (!Save.HasUnseenScore) return;
        Save.HasUnseenScore = false;
        Persist();
        Notify();
    }

    protected override void OnInitialize()
    {
        (mail, Profile) = (Services.Get<IRewardMailService>(), Services.Get<IPlayerProfileService>());
        fields = Services.Find<IPlayerFieldService>();
        if (Context.Settings is ILeaderboardOptions options) requiresTrustedClock = options.RequireTrustedClock;
        // Settle, TakeResult and Notify use Save.Results without a null test, so it must exist
        // before Listen and SettleDue.
        Save.Results ??= [];
        Save.Season ??= new();
        if (Save.Upgrade()) Persist();
        Listen();
        // Catches up on boards that ended while the game was closed.
        SettleDue();
    }

    protected override void OnActivated()
    {
        SettleDue();
        ReadPlayer();
        Notify();
    }

    protected override void OnDeactivated()
    {
        // Flushed before Reset, so that time still open in the tracker is booked first.
        FlushPlay();
        tracker.Reset();
        SettleDue();
        Notify();
    }

    protected override void OnGameDayChanged(long day)
    {
        // Time played before the change belongs to the old day and must be booked before SettleDue
        // closes it. ReadPlayer comes last, so the new day's record starts with the player's
        // present fields.
        FlushPlay();
        SettleDue();
        ReadPlayer();
        Notify();
    }

    /// <summary>Boards that have just ended. Their rewards come by mail, except for items that only the campaign knows.</summary>
    protected override void OnCollectUnclaimed(List<ItemAmount> items) => SettleDue(items);

    /// <summary>Where the score of a board comes from.</summary>
    string? SourceInstanceId(string key) => PeriodOf(key)?.Source switch
    {
        { IsNumber: true } source => ContractIds.InstanceId(Context.CampaignId, source.NodeId!),
        { IsItem: true } source when Services.TryGet<IModuleService>(out var modules) =>
            ItemSource.FirstOpenable(modules.FindItemSources(InstanceId, [source.Item!]))?.Instance.InstanceId,
        _ => null,
    };

    /// <summary>
    /// The seed comes from player, campaign, node, board and instance, so the same board meets the
    /// same opponents whenever it is rebuilt; Load then adds what the record remembers. The
    /// profile's id is used only until the record has one of its own.
    /// </summary>
    SimulatedLeaderboard Race(string key, long day, LeaderboardPeriod period, PeriodRecord? record)
    {
        var player = string.IsNullOrEmpty(record?.SeedUser) ? Profile.UserId : record.SeedUser;
        var (start, end) = Calendar.Window(key, day);
        var race = new SimulatedLeaderboard(period, Config.LobbySize,
            LeaderboardMath.Seed(player, Context.CampaignId, Context.NodeId, key, LeaderboardCalendar.InstanceKey(key, day)),
            LeaderboardCalendar.UnixMs(start), LeaderboardCalendar.UnixMs(end));
        race.Load(record);
        return race;
    }

    void Notify()
    {
        // Two waiting results and an unseen score show 3. After the campaign's end the entry point
        // stays for as long as results wait, but an unseen score no longer counts.
        var waiting = Save.Results!.Count;
        Context.EntryPoint.Set(IsPlayable || waiting > 0, waiting + (IsPlayable && Save.HasUnseenScore ? 1 : 0), iconKey: null, highlight: waiting > 0);
        Changed?.Invoke();
    }
}

/// <summary>Settings that matter to more than the look.</summary>
public interface ILeaderboardOptions
{
    /// <summary>Nothing counts on a clock that the player can turn.</summary>
    bool RequireTrustedClock { get; }
}
