/*
 * Turns events from the bus into scores and activity on the campaign's boards. A handler first
 * calls BeginCount, which books open play time and settles ended boards, and then gives Report a
 * Contribution that works out what the event means to one board. Report runs it for the enabled
 * boards that aren't settled, feeds the race built from the board's record, and stores the race
 * back. Play time takes its own way: the tracker measures it, and ReportPlay cuts it at the day's
 * change.
 */
namespace Halvane.Framework;

// What the module hears, and what of it counts: for the player's score, or for how busy he is.
public sealed partial class LeaderboardModule
{
    /// <summary>What one thing that happened means to a board: the player's score, if any; more is put among what was done.</summary>
    /// <param name="record">Makes the board's record if there is none; who asks for it has changed it.</param>
    delegate long Contribution(LeaderboardPeriod period, Func<PeriodRecord> record, Dictionary<string, long> done);

    static string EventKey(string id) => ActivityLink.EventPrefix + id;

    /// <summary>
    /// Null rows and rows without a key are dropped here, which is why the handlers may write
    /// row.Key! without a test.
    /// </summary>
    static IEnumerable<ActivityLink> Rows(LeaderboardPeriod period) => period.Bots?.Activity?.OfType<ActivityLink>().Where(static row => row.Key is not null) ?? [];

    /// <summary>
    /// Asked before the tracker is, so that a board whose bots don't use an activity gets no record
    /// for its sake.
    /// </summary>
    static bool Uses(LeaderboardPeriod period, string id) => Rows(period).Any(row => row.Event == id);

    void Listen()
    {
        var bus = Context.Events;
        bus.Subscribe<ModuleValueEvent>(OnValue);
        bus.Subscribe<ItemGrantedEvent>(OnItemGranted);
        bus.Subscribe<ItemSpentEvent>(OnItemSpent);
        bus.Subscribe<SignalEvent>(OnSignal);
        // The hub counts as a place like any module. Another campaign's events become null, which
        // OnEntered and OnLeft pass over.
        bus.Subscribe<CampaignOpenedEvent>(opened => OnEntered(opened.CampaignId == Context.CampaignId ? HubId : null));
        bus.Subscribe<CampaignClosedEvent>(closed => OnLeft(closed.CampaignId == Context.CampaignId ? HubId : null));
        bus.Subscribe<ModuleOpenedEvent>(opened => OnEntered(OfCampaign(opened.InstanceId)));
        bus.Subscribe<ModuleClosedEvent>(closed => OnLeft(OfCampaign(closed.InstanceId)));
        bus.Subscribe<AppPauseChangedEvent>(changed => ReportPlayIfCounting(tracker.Pause(changed.IsPaused, NowMs)));
    }

    /// <summary>
    /// Gives the id back unchanged if it belongs to this campaign; null, malformed and foreign ids
    /// all give null.
    /// </summary>
    string? OfCampaign(string? instanceId) => ContractIds.TrySplitInstanceId(instanceId, out var campaign, out _) && campaign == Context.CampaignId ? instanceId : null;

    /// <summary>What came before is booked first, since it may belong to a board that has ended.</summary>
    bool BeginCount()
    {
        if (!IsCounting) return false;
        // This must come before SettleDue: once a board is settled, Report skips it, and the last
        // minutes of its day would be lost.
        FlushPlay();
        SettleDue();
        return true;
    }

    void ReportNow(Contribution contribution) => Report(NowMs, Clock.GameDay, contribution);

    /// <summary>
    /// The day is given apart from the clock, because play time may be booked on a day that is
    /// already past. Gives back whether any record was changed.
    /// </summary>
    bool Report(long atMs, long day, Contribution contribution)
    {
        var hasChanged = false;
        foreach (var key in PeriodOrder)
        {
            if (PeriodOf(key) is not { Enabled: true } period) continue;
            // The record may still be null here; it is made only once Touch is called, so an event
            // that means nothing to a board leaves no trace.
            var (record, isTouched) = (key == LeaderboardConfig.DailyKey ? Save.Day(day) : Save.Season, false);
            if (record is { IsSettled: true }) continue;
            Dictionary<string, long> done = [];
            var value = contribution(period, Touch, done);
            var player = ChangedFields(period, record);
            var hasNews = value > 0 || done.Count > 0 || player.Count > 0;
            // A record that was touched without news must still be saved, such as when play time
            // was added but no minute came of it.
            if (!hasNews && !isTouched) continue;
            var kept = Touch();
            // The first user id stays with the record, and Race takes its seed from it, so the
            // opponents remain the same if the profile's id changes later. It must be set before
            // Race is called.
            if (string.IsNullOrEmpty(kept.SeedUser)) kept.SeedUser = Profile.UserId;
            if (hasNews)
            {
                var race = Race(key, day, period, kept);
                race.Report(atMs, value, done, player);
                race.Store(kept);
            }
            // Notify adds this to the number on the entry point until MarkScoreSeen clears it.
            if (value > 0 && !IsOpen) Save.HasUnseenScore = true;
            hasChanged = true;

            PeriodRecord Touch()
            {
                isTouched = true;
                return record ??= key == LeaderboardConfig.DailyKey ? Save.Day(day, create: true)! : Save.Season = new();
            }
        }
        if (hasChanged)
        {
            // Saved once, after all boards have been gone through.
            Persist();
            Notify();
        }
        return hasChanged;
    }

    void OnValue(ModuleValueEvent told)
    {
        if (!BeginCount()) return;
        ReportNow((period, record, done) =>
        {
            // Values are set and not added up, so two rows with the same key count one event once.
            foreach (var row in Rows(period))
                if (told.Value > 0 && row.Source?.Matches(told, Context.CampaignId) is true) done[row.Key!] = told.Value;
            CountPlayed(period, record, told.CampaignId == Context.CampaignId ? told.InstanceId : null, done);
            return period.Source?.Matches(told, Context.CampaignId) is true ? told.Value : 0;
        });
    }

    void OnItemGranted(ItemGrantedEvent granted)
    {
        if (!BeginCount()) return;
        ReportNow((period, record, done) =>
        {
            foreach (var row in Rows(period))
                if (row.Earned?.Matches(granted, Context.CampaignId, Items.Is) is true) done[row.Key!] = granted.Amount;
            // A refund doesn't count as playing the module it came from, and neither does a grant
            // without a source.
            CountPlayed(period, record, granted.Source?.EndsWith(ModuleRuntime.RefundSourceSuffix, StringComparison.Ordinal) is false ? OfCampaign(granted.Source) : null, done);
            return period.Source?.MatchesGrant(granted, Context.CampaignId, Items.Is) is true ? granted.Amount : 0;
        });
    }

    void OnItemSpent(ItemSpentEvent spent)
    {
        // Spending brings no score; it only shows that a module was played. Foreign spending is
        // turned away before anything is booked or settled.
        if (OfCampaign(spent.Source) is not { } taker || !BeginCount()) return;
        ReportNow((period, record, done) =>
        {
            CountPlayed(period, record, taker, done);
            return 0;
        });
    }

    void OnSignal(SignalEvent signal)
    {
        if (signal.Value <= 0 || !BeginCount()) return;
        ReportNow((period, _, done) =>
        {
            // A row that has a Source or an Earned listens to that alone, and its Signal is passed
            // over.
            foreach (var row in Rows(period))
                if (row is { Source: null, Earned: null } && row.Signal == signal.SignalId) done[row.Key!] = signal.Value;
            return 0;
        });
    }

    void OnEntered(string? id)
    {
        if (id is null || !BeginCount()) return;
        // Read once, so that the tracker, the visit and the booked day can't disagree around
        // midnight.
        var (now, day) = (NowMs, Clock.GameDay);
        tracker.Open(id, now);
        Report(now, day, (period, record, done) =>
        {
            if (Uses(period, ActivityLink.EventVisits) && LeaderboardActivityTracker.Visit(record(), now)) done[EventKey(ActivityLink.EventVisits)] = 1;
            if (Uses(period, ActivityLink.EventActiveDays) && LeaderboardActivityTracker.ActiveDay(record(), day)) done[EventKey(ActivityLink.EventActiveDays)] = 1;
            return 0;
        });
    }

    void OnLeft(string? id)
    {
        // The tracker is told of the leaving even when nothing counts; only the booking depends on
        // IsCounting.
        if (id is not null) ReportPlayIfCounting(tracker.Close(id, NowMs));
    }

    /// <summary>Asks the game what it knows of the player.</summary>
    void ReadPlayer()
    {
        // The contribution is empty, so nothing but changed player fields can be news to Report.
        if (IsCounting) ReportNow(static (_, _, _) => 0);
    }

    void FlushPlay()
    {
        if (IsCounting) ReportPlay(tracker.Flush(NowMs));
    }

    void ReportPlayIfCounting((long From, long To)? played)
    {
        if (IsCounting) ReportPlay(played);
    }

    /// <summary>Each day gets its own part.</summary>
    void ReportPlay((long From, long To)? played)
    {
        if (played is not ({ } from, { } to)) return;
        var calendar = Calendar;
        // Cuts the span where a game day ends. If days begin at 00:00, play from 23:50 to 00:20 is
        // booked as 10 minutes on the first day and 20 on the next; the season's board gets both
        // parts.
        while (from < to)
        {
            var day = calendar.GameDayOf(DateTime.UnixEpoch.AddMilliseconds(from));
            var until = Math.Min(to, LeaderboardCalendar.UnixMs(calendar.DayStartUtc(day + 1)));
            var length = until - from;
            Report(until, day, (period, record, done) =>
            {
                if (Uses(period, ActivityLink.EventPlayMinutes) && LeaderboardActivityTracker.AddPlay(record(), length) is > 0 and var minutes)
                    done[EventKey(ActivityLink.EventPlayMinutes)] = minutes;
                return 0;
            });
            // Moves on by at least one millisecond, so the loop ends even if the day's boundary
            // doesn't lie after from.
            from = Math.Max(until, from + 1);
        }
    }

    void CountPlayed(LeaderboardPeriod period, Func<PeriodRecord> record, string? instanceId, Dictionary<string, long> done)
    {
        // The board itself is no module that one plays to get ahead on it, so its own id is left
        // out.
        if (instanceId is null || instanceId == InstanceId || !Uses(period, ActivityLink.EventModulesPlayed)) return;
        if (LeaderboardActivityTracker.Played(record(), instanceId)) done[EventKey(ActivityLink.EventModulesPlayed)] = 1;
    }

    Dictionary<string, long> ChangedFields(LeaderboardPeriod period, PeriodRecord? record)
    {
        Dictionary<string, long> changed = [];
        if (fields is null) return changed;
        // A value counts as changed when the record has no counts, lacks the key, or holds another
        // number. The default of value - 1 makes a missing key differ: a first reading of 0 is
        // compared with -1 and reported, while a stored 0 is not. Of rows with the same key, the
        // first that can be read wins.
        foreach (var row in Rows(period).Where(static row => row.IsPlayer))
            if (!changed.ContainsKey(row.Key!) && fields.TryRead(row.Player, out var value) && record?.Counts?.GetValueOrDefault(row.Key!, value - 1) != value)
                changed[row.Key!] = value;
        return changed;
    }
}
