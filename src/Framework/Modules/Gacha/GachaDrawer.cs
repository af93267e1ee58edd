/*
 * Answers what a wheel allows and owes: limits, free draws, milestones, and counts of pity and
 * obtained entries. The answers are worked out from Config and Save at each read, so a change to
 * the save shows at once. CheckDraw lets nothing through until SetSeed has run, and ApplyDay must
 * be told of a new day, or the counters of day, week and month stay as they were.
 */
namespace Halvane.Framework;

/// <summary>The rules of a wheel: what may be drawn, how often, and what is due. The same save always draws the same.</summary>
public sealed partial class GachaDrawer
{
    public const int SaveVersion = 2;

    public GachaDrawer(GachaConfig config, GachaSave? save)
    {
        (Config, Save) = (config ?? throw new ArgumentNullException(nameof(config)), save ?? new());
        // A loaded save may hold null in place of a collection, and the lookups below would fail
        // on it.
        Save.Pity ??= [];
        Save.Obtained ??= [];
        Save.ClaimedMilestones ??= [];
        Save.LastResults ??= [];
        if (Save.Version >= SaveVersion) return;
        // They were counted otherwise.
        Save.Pity.Clear();
        Save.Version = SaveVersion;
    }

    public GachaConfig Config { get; }

    public GachaSave Save { get; }

    /// <summary>The one that the last draws have reached; 0 for none.</summary>
    public int MilestoneJustReached { get; private set; }

    public bool HasSeed => Save.Seed != 0;

    /// <summary>
    /// Clamped, since DailyFree may be lowered after the draws were taken: 1 allowed and 2 used
    /// gives 0, not -1.
    /// </summary>
    public int FreeLeft => Config.FreeOption is null ? 0 : Math.Max(0, Config.DailyFree - Save.FreeToday);

    /// <summary>-1 where there is no limit.</summary>
    public int DrawsLeftToday => DrawsLeft(Config.DailyLimit, Save.DrawsToday);
    public int DrawsLeftThisWeek => DrawsLeft(Config.WeeklyLimit, Save.DrawsThisWeek);
    public int DrawsLeftThisMonth => DrawsLeft(Config.MonthlyLimit, Save.DrawsThisMonth);

    /// <summary>
    /// Indexes such as WheelTarget count in this list, without the null entries, and not in
    /// Config.Entries.
    /// </summary>
    public IReadOnlyList<GachaEntry> WheelEntries => [.. Config.Entries.Where(static entry => entry is not null)];

    /// <summary>Where the wheel stops for the last draws: at the rarest of them. -1 for nowhere.</summary>
    public int WheelTarget =>
        Save.LastResults.Select(result => Config.FindEntry(result.EntryId)).OfType<GachaEntry>().MinBy(static entry => entry.Weight) is { } rarest
        ? WheelEntries.ToList().IndexOf(rarest) : -1;

    /// <summary>The rarest of those that are promised.</summary>
    public GachaEntry? PityShown => WheelEntries.Where(entry => entry.Pity is { Hard: > 0 } && IsAvailable(entry)).MinBy(static entry => entry.Weight);

    /// <summary>
    /// Keeps the config's order. NextMilestone and MilestoneProgress walk it from the front, so the
    /// draws must ascend.
    /// </summary>
    public IReadOnlyList<GachaMilestone> MilestoneTrack => [.. Config.Milestones.Where(static milestone => milestone is not null)];

    public GachaMilestone? NextMilestone => MilestoneTrack.FirstOrDefault(milestone => milestone.Draws > Save.TotalDraws);

    public int ClaimableMilestones => MilestoneTrack.Count(CanClaim);

    /// <summary>How full the bar is. Each milestone has an equal part of it.</summary>
    public float MilestoneProgress
    {
        get
        {
            var (track, before) = (MilestoneTrack, 0);
            for (var i = 0; i < track.Count; i++)
            {
                // With milestones at 10 and 30 and 15 draws, this is (1 + 5 / 20) / 2 = 0.625.
                // TotalDraws has reached the milestone before, so the divisor is above zero even
                // where two share a number.
                if (Save.TotalDraws < track[i].Draws) return (i + (Save.TotalDraws - before) / (float)(track[i].Draws - before)) / track.Count;
                before = track[i].Draws;
            }
            // Either all are reached or the track is empty.
            return 1;
        }
    }

    /// <summary>Weeks begin on Mondays.</summary>
    public static long WeekOf(long day) => ModuleClock.FloorDiv(day + 3, 7);

    /// <summary>
    /// Numbers months without a gap between years: day 0 gives 1970 * 12 + 0 = 23640, day 31 gives
    /// 23641.
    /// </summary>
    public static long MonthOf(long day)
    {
        var date = DateTime.UnixEpoch.AddDays(day);
        return date.Year * 12L + date.Month - 1;
    }

    public static int DrawsLeft(int limit, int drawn) => limit < 1 ? -1 : Math.Max(0, limit - drawn);

    /// <summary>
    /// Zero is how HasSeed knows that there is no seed, so it can't be stored as one.
    /// </summary>
    public void SetSeed(ulong seed) => Save.Seed = seed == 0 ? SplitMix64.DefaultSeed : seed;

    public bool IsFree(DrawOption? option) => option is not null && option == Config.FreeOption && FreeLeft > 0;

    public int DrawsLeftIn(BlockReason block) => block switch
    {
        BlockReason.DailyLimit => DrawsLeftToday,
        BlockReason.WeeklyLimit => DrawsLeftThisWeek,
        BlockReason.MonthlyLimit => DrawsLeftThisMonth,
        _ => 0,
    };

    /// <summary>
    /// The first limit in the way is reported, in the order day, week, month. Price plays no part.
    /// After None the option is not null, which GachaModule.Draw relies on.
    /// </summary>
    public BlockReason CheckDraw(string? optionId, out DrawOption? option)
    {
        option = Config.FindOption(optionId);
        if (option is null || !HasSeed) return BlockReason.NotAvailable;
        return IsOver(Config.DailyLimit, Save.DrawsToday, option) ? BlockReason.DailyLimit
            : IsOver(Config.WeeklyLimit, Save.DrawsThisWeek, option) ? BlockReason.WeeklyLimit
            : IsOver(Config.MonthlyLimit, Save.DrawsThisMonth, option) ? BlockReason.MonthlyLimit : BlockReason.None;
    }

    public int GetPityCount(GachaEntry? entry) => entry?.Id is { } id ? Save.Pity.GetValueOrDefault(id) : 0;

    public int GetObtained(GachaEntry? entry) => entry?.Id is { } id ? Save.Obtained.GetValueOrDefault(id) : 0;

    public bool IsAvailable(GachaEntry? entry) => entry is not null && (entry.Limit < 1 || GetObtained(entry) < entry.Limit);

    public bool IsReached(GachaMilestone? milestone) => milestone is not null && Save.TotalDraws >= milestone.Draws;

    /// <summary>
    /// Claims are kept by the number of draws, so a milestone moved to another number counts as
    /// unclaimed.
    /// </summary>
    public bool IsClaimed(GachaMilestone? milestone) => milestone is not null && Save.ClaimedMilestones.Contains(milestone.Draws);

    public bool CanClaim(GachaMilestone? milestone) => IsReached(milestone) && !IsClaimed(milestone);

    public void MarkClaimed(GachaMilestone milestone) => Save.ClaimedMilestones.Add(milestone.Draws);

    public void CollectUnclaimed(List<ItemAmount> owed)
    {
        foreach (var milestone in MilestoneTrack.Where(CanClaim).ToArray())
        {
            MarkClaimed(milestone);
            owed.AddRange(milestone.Rewards);
        }
    }

    public bool ApplyDay(long gameDay)
    {
        // A clock set back changes nothing, so counters can't be emptied twice for one day. A new
        // save starts at long.MinValue and takes its first day here.
        if (Save.Day >= gameDay) return false;
        (Save.Day, Save.DrawsToday, Save.FreeToday) = (gameDay, 0, 0);
        if (WeekOf(gameDay) is var week && week != Save.Week) (Save.Week, Save.DrawsThisWeek) = (week, 0);
        if (MonthOf(gameDay) is var month && month != Save.Month) (Save.Month, Save.DrawsThisMonth) = (month, 0);
        return true;
    }

    /// <summary>
    /// Reaching the limit exactly is allowed: with 8 of 10 drawn, 2 more pass and 3 do not. The sum
    /// is a long, so it can't overflow.
    /// </summary>
    static bool IsOver(int limit, int drawn, DrawOption option) => limit >= 1 && (long)drawn + option.Count > limit;
}
