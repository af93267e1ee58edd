/*
 * Keeps the rules of a wheel apart from its screen: the daily count, the draw by weight and the
 * slice last won, all written to the save it holds. ApplyDay has to come before CheckSpin on a new
 * day, or yesterday's count still blocks. RouletteState.Build turns wheel and config into what the
 * screen reads.
 */
namespace Halvane.Framework;

/// <summary>A wheel's slices, and where it has stopped.</summary>
public sealed class RouletteWheel
{
    readonly RouletteConfig config;

    public RouletteWheel(RouletteConfig config, RouletteSave? save)
    {
        (this.config, Save) = (config ?? throw new ArgumentNullException(nameof(config)), save ?? new());
        // The config may have fewer slices than when the save was written: a saved 7 with 6 slices
        // becomes -1, which lights no plate.
        if (Save.LastSlice >= Slices.Count) Save.LastSlice = -1;
    }

    public RouletteSave Save { get; }

    public IReadOnlyList<RouletteSlice> Slices => config.Slices;

    /// <summary>-1 where there is no limit.</summary>
    public int SpinsLeftToday => config.DailyLimit < 1 ? -1 : Math.Max(0, config.DailyLimit - Save.SpinsToday);

    public BlockReason CheckSpin => SpinsLeftToday == 0 ? BlockReason.DailyLimit : BlockReason.None;

    public bool ApplyDay(long gameDay)
    {
        // The day only moves forward, so a clock set back brings no new spins.
        if (Save.Day >= gameDay) return false;
        (Save.Day, Save.SpinsToday) = (gameDay, 0);
        return true;
    }

    /// <summary>
    /// Rounded down: weights 1, 1 and 2 give 2500, 2500 and 5000, but three equal ones give 3333
    /// each.
    /// </summary>
    public int RateBp(int slice) => WeightedDraw.RateBp(Weights, slice);

    /// <summary>
    /// Checks neither limit nor price, so the caller must do so first, and it needs at least one
    /// slice. The list returned is a new one, apart from the config's.
    /// </summary>
    public List<ItemAmount> Spin(IRandomService random)
    {
        Save.LastSlice = WeightedDraw.Pick(Weights, random);
        Save.Spins++;
        Save.SpinsToday++;
        return [.. Slices[Save.LastSlice].Reward];
    }

    int[] Weights => [.. Slices.Select(static slice => slice.Weight)];
}

public sealed record RouletteSliceState(string? Label, string? Image, IReadOnlyList<ItemAmount> Reward, int RateBp);

/// <summary>What the screen shows.</summary>
public sealed record RouletteState(IReadOnlyList<RouletteSliceState> Slices, int SpinsLeftToday, IReadOnlyList<ItemAmount> SpinCost, BlockReason SpinBlock, int LastSlice)
{
    public bool IsFree => SpinCost is not { Count: > 0 };
    /// <summary>
    /// Says nothing of the price.
    /// </summary>
    public bool CanTrySpin => SpinBlock == BlockReason.None;

    /// <summary>
    /// A campaign that can't be played counts before the daily limit as the reason for the block.
    /// </summary>
    public static RouletteState Build(RouletteConfig config, RouletteWheel wheel, bool isPlayable) => new(
        [.. wheel.Slices.Select((slice, i) => new RouletteSliceState(string.IsNullOrEmpty(slice.Label) ? null : slice.Label, slice.Image, slice.Reward, wheel.RateBp(i)))],
        wheel.SpinsLeftToday, config.SpinCost, isPlayable ? wheel.CheckSpin : BlockReason.NotAvailable, wheel.Save.LastSlice);
}
