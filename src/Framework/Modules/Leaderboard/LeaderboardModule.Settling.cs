/*
 * Ends boards and hands out their results. SettleDue is the way in: it keeps itself from running
 * twice at once and lets SettleAll look for past days and, after the campaign's end, the season.
 * Settle fixes the rank, mails the rewards, grants what only the campaign knows, marks the record
 * as settled and puts a result id into Save.Results. TakeResult hands those ids out while the
 * campaign runs, and TakeEndResult does so for its end. A board that fails on the way stays
 * unsettled, so a later SettleDue tries it again.
 */
using System.Globalization;

namespace Halvane.Framework;

// The end of a board: the last ranks, the mail with what they are worth, and the result that the player looks at.
public sealed partial class LeaderboardModule
{
    const string KeyMailTitle = "leaderboard.mail.title", KeyMailMessage = "leaderboard.mail.message";
    const int Podium = 3;

    /// <summary>
    /// Built with day 0, the same that SettleAll passes for the season, so that both arrive at one
    /// id.
    /// </summary>
    static readonly string SeasonResult = LeaderboardSave.ResultId(LeaderboardConfig.SeasonKey, LeaderboardCalendar.InstanceKey(LeaderboardConfig.SeasonKey, 0));

    public bool IsInMail(LeaderboardEndResultState result) => result.IsInMail(mail);

    string MailEventTitle => string.IsNullOrEmpty(CampaignTitleKey) ? Context.CampaignId : CampaignTitleKey;

    /// <summary>The next result that the board's screen shows. Those at the campaign's end are shown with it.</summary>
    public LeaderboardResultState? TakeResult()
    {
        // The id is removed and saved before it is looked up, so a result comes up once, and an id
        // whose board or record is gone is dropped in favour of the next.
        while (!IsEventOver && Save.Results!.Count > 0)
        {
            var id = Save.Results[0];
            Save.Results.RemoveAt(0);
            Persist();
            Notify();
            if (FindResult(id) is { } result) return StateOf(result);
        }
        return null;
    }

    public string? TakeEndResult()
    {
        // The season's result goes first, and a further call gives that of the last day. Either is
        // taken off the list before it is turned into the JSON that
        // LeaderboardDefinition.ShowAsync reads.
        var last = LeaderboardSave.ResultId(LeaderboardConfig.DailyKey, LeaderboardCalendar.InstanceKey(LeaderboardConfig.DailyKey, Calendar.LastDay));
        if (new[] { SeasonResult, last }.FirstOrDefault(id => Save.Results?.Contains(id) is true) is not { } wanted) return null;
        Save.Results!.Remove(wanted);
        Persist();
        return FindResult(wanted) is { } result ? LeaderboardEndResultState.From(StateOf(result))!.ToJson() : null;
    }

    /// <summary>
    /// The season's rank once it is settled, else that of the latest settled day, else 0.
    /// </summary>
    public void CollectAnalyticsTotals(Dictionary<string, long> totals) => totals["rank"] = Math.Max(0,
        Save.Season is { IsSettled: true } season ? season.Rank
            : Save.Days?.Where(static day => day.Value is { IsSettled: true })
                .OrderByDescending(static day => day.Key).Select(static day => day.Value!.Rank).FirstOrDefault() ?? 0);

    /// <param name="unclaimed">Given when the campaign is being settled: takes what else is owed, and what is not ended now never is.</param>
    void SettleDue(List<ItemAmount>? unclaimed = null)
    {
        // What a board gives is heard by the board itself.
        if (isSettling || !IsClockUsable && unclaimed is null) return;
        // Granting items raises OnItemGranted, which comes back here through BeginCount while the
        // record isn't yet marked; without this flag the same board could be settled again.
        isSettling = true;
        try
        {
            SettleAll(unclaimed);
        }
        finally
        {
            // Reset even after an exception, or this module would settle nothing more.
            isSettling = false;
        }
    }

    void SettleAll(List<ItemAmount>? unclaimed)
    {
        var (today, isOver, hasChanged) = (Clock.GameDay, UtcNow >= CampaignEndUtc, false);
        // The keys are copied first, since days may be removed inside the loop, and sorted so that
        // older results are queued before newer ones.
        if (Config.Daily is { Enabled: true } daily)
            foreach (var day in Save.Days?.Keys.Order().ToArray() ?? [])
            {
                if (Save.Day(day) is not { IsSettled: false } record || day >= today && !isOver) continue;
                // A day without a race to speak of is removed, with no mail and no result. The |=
                // calls Settle even when hasChanged is already true; || would skip the remaining
                // days.
                hasChanged |= record.Has ? Settle(LeaderboardConfig.DailyKey, day, daily, record, unclaimed) : Save.Days!.Remove(day);
            }
        if (isOver && Config.Season is { Enabled: true } season && Save.Season is { Has: true, IsSettled: false } whole)
            hasChanged |= Settle(LeaderboardConfig.SeasonKey, 0, season, whole, unclaimed);
        if (!hasChanged) return;
        Persist(flush: true);
        Notify();
    }

    /// <summary>Whether it is done. A mail that can't be sent is tried again under the same id, and comes once.</summary>
    bool Settle(string key, long day, LeaderboardPeriod period, PeriodRecord record, List<ItemAmount>? unclaimed)
    {
        var instance = LeaderboardCalendar.InstanceKey(key, day);
        var race = Race(key, day, period, record);
        var rank = race.Settle().Rank;
        // Stored before anything can fail, so a later try starts from the finished race.
        race.Store(record);
        List<ItemAmount> items = [.. period.RewardsFor(rank)];
        // No letter can hold what only the campaign knows.
        var (own, mailed) = (items.FindAll(line => Items.IsCampaignItem(line.ItemId)), items.FindAll(line => !Items.IsCampaignItem(line.ItemId)));
        // Tested before the mail goes out: if the campaign can't take its own items in this state,
        // the whole board waits.
        if (own.Count > 0 && unclaimed is null && Context.State is not (ModuleState.Active or ModuleState.Completed or ModuleState.Ended)) return false;
        // Made only of what stays the same between tries, so a repeated one carries the same id.
        // The campaign's start keeps runs with different starts apart. Without items to mail there
        // is no id and no letter.
        var mailId = mailed.Count == 0 ? null : $"lb:{Context.CampaignId}:{Context.NodeId}:{key}:{instance}:{UnixTime.FromDateTime(Context.CampaignStartUtc)}";
        if (mailId is not null)
        {
            try
            {
                mail.Send(new(mailId, KeyMailTitle, UIText.OwnKey(Context.CampaignId, CampaignTitleKey, "mail.rank") ?? KeyMailMessage, mailed,
                    [string.IsNullOrEmpty(period.TabLabel) ? key : period.TabLabel, rank.ToString(CultureInfo.InvariantCulture), MailEventTitle]));
            }
            catch (Exception fault)
            {
                Log.Exception(fault);
                // The record is still unsettled here, so the next SettleDue comes back to it.
                return false;
            }
        }
        // With a list to fill, or nothing of the campaign's own, the record is closed directly.
        // Otherwise Conclude goes along with the grant, and if that fails the board stays open
        // although its mail is out; the next try sends the same id.
        if (unclaimed is not null || own.Count == 0) Conclude();
        else if (!Transact([], own, Conclude).IsSuccess) return false;
        unclaimed?.AddRange(own);
        // Reported only while Active, so boards that end after the module is Completed don't
        // report again.
        if (Context.State == ModuleState.Active) Context.ReportCompleted(key == LeaderboardConfig.DailyKey ? ResultDailySettled : ResultSeasonSettled);
        return true;

        void Conclude()
        {
            // The standing is taken at the race's end and not at the present time, so a board
            // settled days late still shows how it ended.
            record.Top = Seen(race.GetStanding(race.EndMs, Profile.Name, Profile.AvatarUrl, Profile), period);
            (record.IsSettled, record.Rank, record.Tier, record.MailId, record.Items, record.Played) = (true, rank, period.TierIndexOf(rank), mailId, items, null);
            // The last day's race is shown once more, with the campaign's end.
            if (key == LeaderboardConfig.DailyKey && day != Calendar.LastDay) (record.Bots, record.Fills, record.Rises) = (null, null, null);
            // Waits here for TakeResult or TakeEndResult; until then Notify counts it on the entry
            // point.
            Save.Results!.Add(LeaderboardSave.ResultId(key, instance));
        }
    }

    LeaderboardResult? FindResult(string? id)
    {
        // Splits at the first colon into board and instance. A null id, one without a colon or one
        // that begins with it gives null, as do a board that isn't configured and a record not yet
        // settled.
        if (id?.IndexOf(':') is not (> 0 and var split)) return null;
        var (key, instance) = (id[..split], id[(split + 1)..]);
        var record = key == LeaderboardConfig.SeasonKey ? Save.Season : LeaderboardCalendar.TryDay(instance, out var day) ? Save.Day(day) : null;
        return PeriodOf(key) is { } period && record is { IsSettled: true } ? new(key, instance, period, record) : null;
    }

    LeaderboardResultState StateOf(LeaderboardResult result) =>
        new(new(result.PeriodKey, result.Period), Calendar.ResultDateUtc(result.PeriodKey, result.InstanceKey), result.Record, result.Period)
        {
            Own = [.. result.Record.Items?.Where(line => Items.IsCampaignItem(line.ItemId)) ?? []],
        };

    /// <summary>The first three, and who stood before the player.</summary>
    static List<LeaderboardResultRowState?> Seen(LeaderboardStanding standing, LeaderboardPeriod period) =>
    [
        .. standing.Top.Where(entry => entry is { Rank: > 0, HasScore: true } && (entry.Rank <= Podium || entry.Rank == standing.Self.Rank - 1)).Select(entry => new LeaderboardResultRowState
        {
            Rank = entry.Rank, IsSelf = entry.IsSelf, ValueText = LeaderboardMath.Format(entry.Score, period.Display),
            // The player may be called otherwise when it is shown.
            Name = entry.IsSelf ? null : entry.Name, Avatar = entry.IsSelf ? null : entry.Avatar,
        }),
    ];
}
