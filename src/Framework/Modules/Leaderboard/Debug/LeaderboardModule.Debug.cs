/*
 * Builds the debug report of one leaderboard period. DebugInfo writes the event section first,
 * then builds a race for the period, reads standing, rows and activity from it at one time, and
 * passes them as a Look to the methods that fill the race sections. The save section comes from
 * the stored records and is written even when the period isn't configured. Sections appear in the
 * report in the order of these calls.
 */
using static Halvane.Framework.LeaderboardDebugText;

namespace Halvane.Framework;

// What developers see of a board. It makes a race of its own and stores nothing: looking changes nothing.
public sealed partial class LeaderboardModule
{
    /// <summary>One look at a board: all its sections speak of the same moment.</summary>
    sealed record Look(string Key, long Now, LeaderboardPeriod Period, PeriodRecord? Record, SimulatedLeaderboard Race,
        LeaderboardStanding Standing, IReadOnlyList<RaceRow> Rows, ActivityNow Activity)
    {
        public int Rank => Standing.Self.Rank;
    }

    public LeaderboardDebugInfo DebugInfo(string key)
    {
        var info = new LeaderboardDebugInfo(key, UtcNow);
        DebugEvent(info.Add("Event"), key);
        // Without such a period there is no race to build, so the report stops here. It still gets
        // the event and save sections, which can show records left under a key the config no
        // longer has.
        if (PeriodOf(key) is not { } period)
        {
            info.Add("Race").Note($"No {key} period in the config.");
            DebugSave(info, key);
            return info;
        }
        // The time is read once and passed on, so that standing, activity and countdowns of the
        // race sections agree with each other.
        var (now, record) = (NowMs, CurrentRecord(key));
        var race = Race(key, ShownDay, period, record);
        var standing = race.GetStanding(now, Profile.Name, Profile.AvatarUrl, Profile);
        // Standing, rows and activity come from the same race object. Standing() takes no time of
        // its own, so keep it after GetStanding, which is given now.
        var look = new Look(key, now, period, record, race, standing, race.Standing().Rows, race.ActivityAt(now));
        DebugRace(info.Add("Race"), look);
        DebugNow(info.Add("Now"), look);
        DebugActivity(info.Add("Activity"), look);
        DebugTracking(info.Add("Tracking"), look);
        DebugBoard(info.Add("Board"), look);
        DebugBots(info.Add("Bot settings"), look);
        DebugRewards(info.Add("Rewards"), look);
        DebugSave(info, key);
        // Folded because the JSON is long; it is added as a single note with line breaks inside.
        info.Add("Period config JSON", isFolded: true).Note(Indented(period));
        return info;
    }

    /// <summary>
    /// Serializes with the module's own serializer first and parses the result again, so that only
    /// the layout changes and the content stays what that serializer writes.
    /// </summary>
    static string Indented(object value) => QuellmarkJson.ParseToken(QuellmarkJson.Serialize(value)).ToString(Formatting.Indented);

    void DebugEvent(LeaderboardDebugSection section, string key)
    {
        // Reads the clock itself instead of taking a Look, because this section is filled before
        // it is known whether the period exists. An event whose end equals now counts as ended,
        // both for the event line and for the daily reset.
        var (now, end, today) = (NowMs, LeaderboardCalendar.UnixMs(CampaignEndUtc), Clock.GameDay);
        section
            .Stat("Campaign", $"{Context.CampaignId} · r{Context.Revision} · {Or(CampaignTitleKey)}")
            .Stat("Node", $"{Context.NodeId} · {InstanceId} · {Or(Skin)}")
            .Stat("Module", $"{TypeId} {LeaderboardDefinition.ModuleVersion} · config schema {LeaderboardDefinition.ConfigSchemaVersion}")
            .Stat("Module state", $"{Context.State} · playable {YesNo(IsPlayable)} · locked {YesNo(Context.IsLocked)} · counting {YesNo(IsCounting)}")
            .Stat("Board state", $"{StateOf(key)} · has played {YesNo(HasPlayed)} · can open the source {YesNo(CanOpenSource(key))}")
            .Stat("Clock", $"{Utc(UtcNow)} · trusted {YesNo(Clock.IsTrusted)} · trusted clock required {YesNo(requiresTrustedClock)} · usable {YesNo(IsClockUsable)}")
            .Stat("Game day", $"{today} · since {Utc(Clock.GameDayStartUtc(today))} · the Daily board shows {ShownDay}")
            .Stat("Event", $"{Utc(Context.CampaignStartUtc)} → {Utc(CampaignEndUtc)} · {(end > now ? "ends in " + Duration(end - now) : $"ended {Duration(now - end)} ago")}")
            .Stat("Daily reset", end <= now ? LeaderboardDebugSection.Nothing + " (ended)" : $"{Utc(NextDayUtc)} · in {Duration(LeaderboardCalendar.UnixMs(NextDayUtc) - now)}")
            .Stat("Lobby", $"{Config.LobbySize} players: you and {Config.LobbySize - 1} bots")
            .Stat("Periods on", PeriodKeys.Count == 0 ? "none" : string.Join(", ", PeriodKeys));
    }

    void DebugRace(LeaderboardDebugSection section, Look look)
    {
        var (race, record, period, now) = (look.Race, look.Record, look.Period, look.Now);
        // Missing bot settings count as a lock of 0 minutes, which is shown as off.
        var (length, lockMinutes) = (race.EndMs - race.StartMs, period.Bots?.SettleLockMinutes ?? 0);
        // The event day counts from 1: shown day 12 with a start on day 10 is event day 3. A
        // window without length reads as fully gone, which also avoids dividing by 0. Rank and
        // tier of the record are shown only once it is settled. Without a saved seed user the
        // profile's id is shown, marked as not saved yet.
        section
            .Stat("Instance", look.Key == LeaderboardConfig.DailyKey ? $"daily:{ShownDay} (event day {ShownDay - Calendar.GameDayOf(Context.CampaignStartUtc) + 1})" : look.Key)
            .Stat("Window", $"{Utc(race.StartMs)} → {Utc(race.EndMs)} · {Duration(length)} · {Pct(length <= 0 ? 1 : LeaderboardMath.Clamp01((now - race.StartMs) / (double)length))} gone")
            .Stat("Settle lock", lockMinutes < 1 ? "off (bots never jump; Freshness never freezes)"
                : $"{lockMinutes} min · {Utc(race.LockAt)}, {When(race.LockAt, now)} · bots jump until {Utc(race.JumpEnd)}")
            .Stat("Seed", race.Seed)
            .Stat("Seed user", string.IsNullOrEmpty(record?.SeedUser) ? Profile.UserId + " (not saved yet: the next report saves it)" : record.SeedUser)
            .Stat("Rank by", period.RankBy + (period.IsLowest ? " (lower is better)" : ""))
            .Stat("Source", SourceText(period.Source))
            .Stat("Display", $"{Or(period.Display?.Format)} · {period.Display?.Decimals ?? 0} decimals · {Or(period.Display?.Unit)}")
            .Stat("Record", record is not { Has: true } ? "none yet (no number reached this race)"
                : $"on the board · settled {YesNo(record.IsSettled)} · {(record.IsSettled ? $"rank {record.Rank} · {TierText(record.Tier)}" : "no rank yet")} · mail {Or(record.MailId)}")
            .Stat("Bots ticked until", Utc(race.DoneUntil) + (race.IsSettled ? " · settled" : ""))
            .Note("The seed user is what makes these same bots again. Their scores also depend on when each of your numbers came in.");
    }

    void DebugNow(LeaderboardDebugSection section, Look look)
    {
        var (race, period, now, self) = (look.Race, look.Period, look.Now, look.Standing.Self);
        // These are expectations from the bots' strength at this moment, worked out apart from the
        // standing, so they can differ from the real rank shown further down.
        var stats = LeaderboardMath.RankStatsAt(period.Bots, Config.LobbySize, look.Activity.Strength);
        // One possible rank is written alone. Otherwise the range comes with the rounded mean:
        // best 2, worst 5 and expected 3.4 read "2–5 ≈ 3".
        var likely = stats.Best == stats.Worst ? $"{stats.Rank}" : $"{stats.Best}–{stats.Worst} ≈ {Math.Round(stats.Expected)}";
        // A rank below 1 means the player has no number yet. A missing score is passed as null,
        // which Stat turns into the dash. The bots' base is shown twice, as the final score made
        // from it and as the exact value, so that rounding can be told from a real difference.
        section
            .Stat("Activity", Num(look.Activity.Activity, "0.00"))
            .Stat("after Freshness", Num(look.Activity.Effective, "0.00"))
            .Stat("Bot strength", Num(look.Activity.Strength, "0.000"))
            .Stat("Exp. rank", $"{likely} (expected {Num(stats.Expected, "0.00")}, spread 0: {stats.Rank})")
            .Stat("Rank 1 chance", Pct(stats.Rank1Chance))
            .Stat("My rank", self.Rank < 1 ? LeaderboardDebugSection.Nothing + " (no board: no number yet)" : $"#{self.Rank} of {look.Rows.Count}")
            .Stat("My score", self.HasScore ? $"{Score(self.Score, period.Display)} · {Utc(race.ValueAt)}" : null)
            .Stat("My tier", TierText(period.TierIndexOf(self.Rank)) + RewardsText(period.RewardsFor(self.Rank)))
            .Stat("Next tier", NextTierText(period, look.Standing, self.Rank))
            .Stat("Bots run on", RunOnText(race, now))
            .Stat("Bots build on",
                $"{Score(LeaderboardMath.FinalScore(race.Base(now)), period.Display)} · exact {Num(race.Base(now), "0.###")} · lead {Num(race.Lead(now), "0.###")} · floor {race.Floor}")
            .Stat("Bot reactions", ReactText(race, now))
            .Note("Exp. rank and the chance read the strength now; bots that climbed earlier keep their score, so the real rank can be lower.");
    }

    void DebugSave(LeaderboardDebugInfo info, string key)
    {
        // The section is kept in a variable because SaveRow adds rows to it. The cells there must
        // stay in the order of these headings.
        var section = info.Add("Save")
            .Stat("Version", $"{Save.Version}")
            .Stat("Unseen score", YesNo(Save.HasUnseenScore) + " (the badge)")
            .Stat("Results waiting", Save.Results is { Count: > 0 } results ? string.Join(", ", results) : "none")
            .Table("Race", "Board", "Value", "At", "Settled", "Rank", "Tier", "Mail", "Bots saved", "Seed user");
        // Days are listed by ascending key. The array is made so that missing days can fall back
        // to an empty list.
        foreach (var (day, record) in Save.Days?.OrderBy(static one => one.Key).ToArray() ?? []) SaveRow($"daily:{day}", record);
        // The season row is written even without a record, and then reads "none".
        SaveRow(LeaderboardConfig.SeasonKey, Save.Season);
        // Shows just the record of the board asked for, while the table above lists every saved
        // day and the season.
        info.Add("Record JSON", isFolded: true).Note(CurrentRecord(key) is { } current ? Indented(current) : "No record yet.");

        // Rank and tier stay a dash until the record is settled, so that unsettled values aren't
        // taken for results. For the bots, "no" means none were saved, while 0 means an empty list
        // was.
        void SaveRow(string race, PeriodRecord? one) => section.Row(one is null ? [race, "none"] :
        [
            race, YesNo(one.Has), $"{one.Value}", Stamp(one.AtUtc), YesNo(one.IsSettled), one.IsSettled ? $"{one.Rank}" : LeaderboardDebugSection.Nothing,
            one.IsSettled ? TierText(one.Tier) : LeaderboardDebugSection.Nothing, Or(one.MailId), one.Bots is { } bots ? $"{bots.Count}" : "no", Or(one.SeedUser),
        ]);
    }
}
