/*
 * Turns the drawer's rules and counters into records that a screen or a log can read without
 * touching the save. GachaState.Build gathers options, wheel, results, milestones and promise in
 * one pass, and its indexes refer to its own WheelEntries. GachaOddsState.Build does the same for
 * the chances of the next draw, and its ToString writes them as text. The records are snapshots:
 * after a draw or a claim they have to be built again.
 */
namespace Halvane.Framework;

/// <summary>
/// Left is what remains under the limit named by Block, and 0 when no limit blocks. It can be above
/// zero while blocked: 3 draws left stop an option of 10.
/// </summary>
public sealed record GachaOptionState(
    string Id, int Count, IReadOnlyList<ItemAmount> Cost, IReadOnlyList<ItemAmount> Rewards, BlockReason Block, int Left, bool CanAfford, int DailyFree, int FreeLeft, TimeSpan? FreeIn)
{
    /// <summary>
    /// Says nothing of the price; CanAfford is separate, so a button can stay active and show that
    /// it is too dear.
    /// </summary>
    public bool CanTry => Block == BlockReason.None;
    public bool IsFree => FreeLeft > 0;
}

public sealed record GachaEntryState(string? Id, string? Image, IReadOnlyList<ItemAmount> Rewards, bool IsAvailable)
{
    public bool IsChest => IsChestOf(Rewards);

    /// <summary>
    /// More than one reward makes a chest. A single reward, an empty list and null do not.
    /// </summary>
    public static bool IsChestOf(IReadOnlyList<ItemAmount>? rewards) => rewards is { Count: > 1 };
}

/// <summary>
/// Image and Rewards are null when the config no longer has the entry that was drawn.
/// </summary>
public sealed record GachaResultState(string? Image, IReadOnlyList<ItemAmount>? Rewards, bool IsByPity)
{
    public bool IsChest => GachaEntryState.IsChestOf(Rewards);
}

/// <param name="Position">On the track, from 0 to 1.</param>
public sealed record GachaMilestoneState(int Draws, IReadOnlyList<ItemAmount> Rewards, string? Image, bool IsReached, bool IsClaimed, bool CanClaim, float Position)
{
    public bool IsChest => GachaEntryState.IsChestOf(Rewards);
}

public sealed record GachaPityState(string? EntryId, IReadOnlyList<ItemAmount> Rewards, int Count, int Hard)
{
    /// <summary>
    /// At a Hard of 10, a count of 7 leaves 3. A count of 10 or more still gives 1, as the promise
    /// can't be kept before the next draw.
    /// </summary>
    public int DrawsLeft => Math.Max(1, Hard - Count);
}

public sealed record GachaRateState(IReadOnlyList<ItemAmount> Rewards, int RateBp);

/// <summary>What the screen shows.</summary>
public sealed record GachaState
{
    public required IReadOnlyList<GachaOptionState> Options { get; init; }
    public required IReadOnlyList<GachaEntryState> WheelEntries { get; init; }
    public required IReadOnlyList<GachaResultState> Results { get; init; }
    /// <summary>
    /// Index in WheelEntries, or -1 when the last results name no entry that the config knows.
    /// </summary>
    public required int WheelTarget { get; init; }
    public required IReadOnlyList<GachaMilestoneState> Milestones { get; init; }
    /// <summary>
    /// Null once all are reached, and when there are none.
    /// </summary>
    public required GachaMilestoneState? NextMilestone { get; init; }
    public required float MilestoneProgress { get; init; }
    public required int MilestoneJustReached { get; init; }
    public required int TotalDraws { get; init; }
    /// <summary>
    /// -1 where there is no limit, as for the week and the month below.
    /// </summary>
    public required int DrawsLeftToday { get; init; }
    public required int DrawsLeftThisWeek { get; init; }
    public required int DrawsLeftThisMonth { get; init; }
    public required IReadOnlyList<GachaRateState> Rates { get; init; }
    public required GachaPityState? Pity { get; init; }
    /// <summary>
    /// Index in WheelEntries, or -1 when nothing is promised.
    /// </summary>
    public required int PityWheelIndex { get; init; }

    /// <param name="freeIn">Until the next free draw.</param>
    public static GachaState Build(GachaDrawer drawer, bool isPlayable, bool canClaim, Func<IReadOnlyList<ItemAmount>, bool>? canAfford, TimeSpan? freeIn)
    {
        // Taken once, because the drawer makes new lists at each read.
        var (config, save, wheel, track, promised) = (drawer.Config, drawer.Save, drawer.WheelEntries, drawer.MilestoneTrack, drawer.PityShown);
        // Positions split the track into equal parts, as MilestoneProgress does: four milestones
        // stand at 0.25, 0.5, 0.75 and 1. So progress equals a position just when that milestone
        // is reached.
        GachaMilestoneState[] milestones = [.. track.Select((one, i) =>
            new GachaMilestoneState(one.Draws, one.Rewards, one.Image, drawer.IsReached(one), drawer.IsClaimed(one), canClaim && drawer.CanClaim(one), (i + 1) / (float)track.Count))];
        return new()
        {
            Options = [.. config.Options.Where(static option => option is not null).Select(Option)],
            WheelEntries = [.. wheel.Select(entry => new GachaEntryState(entry.Id, entry.Image, entry.Rewards, drawer.IsAvailable(entry)))],
            Results = [.. from result in save.LastResults let entry = config.FindEntry(result.EntryId) select new GachaResultState(entry?.Image, entry?.Rewards, result.IsByPity)],
            WheelTarget = drawer.WheelTarget,
            Milestones = milestones,
            NextMilestone = milestones.FirstOrDefault(static one => !one.IsReached),
            MilestoneProgress = drawer.MilestoneProgress,
            MilestoneJustReached = drawer.MilestoneJustReached,
            TotalDraws = save.TotalDraws,
            DrawsLeftToday = drawer.DrawsLeftToday,
            DrawsLeftThisWeek = drawer.DrawsLeftThisWeek,
            DrawsLeftThisMonth = drawer.DrawsLeftThisMonth,
            Rates = [.. drawer.GetRates().Select(static one => new GachaRateState(one.Entry.Rewards, one.RateBp))],
            Pity = promised is null ? null : new(promised.Id, promised.Rewards, drawer.GetPityCount(promised), promised.Pity!.Hard),
            PityWheelIndex = promised is null ? -1 : wheel.ToList().IndexOf(promised),
        };

        GachaOptionState Option(DrawOption option)
        {
            // Only one option can be free. The others get 0 for DailyFree and FreeLeft, and no
            // waiting time.
            var isFreeOne = config.DailyFree >= 1 && option == config.FreeOption;
            var block = isPlayable ? drawer.CheckDraw(option.Id, out _) : BlockReason.NotAvailable;
            var freeLeft = isPlayable && isFreeOne ? drawer.FreeLeft : 0;
            // A free turn, an empty price or a missing canAfford all count as affordable, so
            // canAfford is asked only about a real price.
            var isAffordable = freeLeft > 0 || canAfford is null || option.Cost is not { Count: > 0 } || canAfford(option.Cost);
            return new(option.Id!, option.Count, option.Cost ?? [], option.Rewards ?? [], block, drawer.DrawsLeftIn(block), isAffordable,
                isFreeOne ? config.DailyFree : 0, freeLeft, isFreeOne && freeLeft == 0 ? freeIn : null);
        }
    }
}

/// <summary>How far a promise is.</summary>
public enum GachaPityPhase { None, Base, Soft, Hard }

/// <summary>The chance of one entry at the next draw.</summary>
/// <param name="BaseRate">Without promises.</param>
public sealed record GachaOdds(string EntryId, double BaseRate, double Rate, int PityCount = 0, int Hard = 0, int SoftStart = 0, GachaPityPhase Phase = GachaPityPhase.None)
{
    /// <summary>
    /// Takes a share of 1: a rate of 0.0125 is passed on as "1.25".
    /// </summary>
    public static string Percent(double rate) => Writing.Percent((rate * 100).ToString("0.###", Texts.Numbers));

    /// <summary>
    /// The base rate is added only in the soft and hard phases. In the base phase the start of soft
    /// pity is named if there is one, as in "(pity 3/10, soft from 6)".
    /// </summary>
    public override string ToString() => $"{EntryId} {Percent(Rate)}" + Phase switch
    {
        GachaPityPhase.Hard => $" (hard pity {PityCount}/{Hard}, base {Percent(BaseRate)})",
        GachaPityPhase.Soft => $" (soft pity {PityCount}/{Hard} from {SoftStart}, base {Percent(BaseRate)})",
        GachaPityPhase.Base => $" (pity {PityCount}/{Hard}{(SoftStart >= 1 ? $", soft from {SoftStart}" : "")})",
        _ => "",
    };
}

/// <summary>All of them, for who wants to look behind the wheel.</summary>
public sealed record GachaOddsState(int TotalDraws, IReadOnlyList<GachaOdds> Entries, IReadOnlyList<DrawResult> LastResults)
{
    /// <summary>
    /// The results are copied, so later changes to the save's list don't reach this record.
    /// </summary>
    public static GachaOddsState Build(GachaDrawer drawer) => new(drawer.Save.TotalDraws, drawer.NextDrawOdds(), [.. drawer.Save.LastResults]);

    public override string ToString()
    {
        var last = LastResults.Count == 0 ? "" : $"last: {string.Join(", ", LastResults.Select(static result => result.EntryId + (result.IsByPity ? " (pity)" : "")))}\n    ";
        // TotalDraws counts finished draws, so after 41 of them the next is #42.
        return $"{last}next draw (#{TotalDraws + 1}): {string.Join(" · ", Entries)}";
    }
}
