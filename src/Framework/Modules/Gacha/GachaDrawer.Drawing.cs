namespace Halvane.Framework;

// How likely everything is, and the draw itself.
public sealed partial class GachaDrawer
{
    /// <summary>What a chance of 1 is in whole numbers, once promises change the chances.</summary>
    public const long RateScale = 1_000_000_000;

    GachaEntry[] OpenEntries => [.. WheelEntries.Where(entry => entry.Weight >= 1 && IsAvailable(entry))];

    /// <summary>One press of a button; gives what was drawn. Whoever calls it has asked whether it is allowed.</summary>
    public List<ItemAmount> Draw(DrawOption option, bool isFree)
    {
        if (isFree) Save.FreeToday++;
        var before = Save.TotalDraws;
        List<ItemAmount> rewards = [];
        Save.LastResults = [];
        for (var i = 0; i < option.Count; i++)
        {
            var (entry, isByPity) = DrawOne();
            Save.LastResults.Add(new(entry.Id!, isByPity));
            rewards.AddRange(entry.Rewards);
        }
        Save.TotalDraws += option.Count;
        Save.DrawsToday += option.Count;
        Save.DrawsThisWeek += option.Count;
        Save.DrawsThisMonth += option.Count;
        MilestoneJustReached = MilestoneTrack.LastOrDefault(milestone => milestone.Draws > before && milestone.Draws <= Save.TotalDraws)?.Draws ?? 0;
        return rewards;
    }

    /// <summary>The published rates, in hundredths of a percent and without promises.</summary>
    public IReadOnlyList<(GachaEntry Entry, int RateBp)> GetRates()
    {
        var open = OpenEntries;
        var all = WeightedDraw.Total(open.Select(static entry => entry.Weight));
        return [.. open.Select(entry => (entry, (int)Math.Round(entry.Weight * 10000.0 / all)))];
    }

    /// <summary>The exact chances of the next draw.</summary>
    public IReadOnlyList<GachaOdds> NextDrawOdds()
    {
        var open = OpenEntries;
        var (all, (forced, soft, weights)) = (WeightedDraw.Total(open.Select(static entry => entry.Weight)), ChancesOf(open));
        var sum = (double)weights.Sum();
        return [.. open.Select((entry, i) =>
        {
            var rate = forced is not null ? entry == forced ? 1 : 0 : weights[i] / sum;
            if (entry.Pity is not { Hard: > 0 } pity) return new GachaOdds(entry.Id!, entry.Weight / (double)all, rate);
            var count = GetPityCount(entry);
            var phase = count + 1 >= pity.Hard ? GachaPityPhase.Hard : soft.ContainsKey(entry) ? GachaPityPhase.Soft : GachaPityPhase.Base;
            return new GachaOdds(entry.Id!, entry.Weight / (double)all, rate, count, pity.Hard, pity.SoftStart, phase);
        })];
    }

    /// <summary>The chance that a promise has grown to at its n-th draw.</summary>
    public static double SoftPityRate(double baseRate, int draw, PityRule? rule)
    {
        if (rule is null || rule.SoftStart <= 0 || rule.SoftStart >= draw) return baseRate;
        return draw < rule.Hard
            ? baseRate + (1 - baseRate) * Math.Pow((draw - rule.SoftStart) / (double)(rule.Hard - rule.SoftStart), rule.SoftPower)
            : 1;
    }

    (GachaEntry Entry, bool IsByPity) DrawOne()
    {
        var open = OpenEntries;
        var (forced, _, weights) = ChancesOf(open);
        var drawn = forced ?? Pick(open, weights);
        foreach (var entry in WheelEntries)
        {
            if (entry is not { Pity: not null, Id: { } id }) continue;
            if (entry == drawn) Save.Pity[id] = 0;
            else if (IsAvailable(entry)) Save.Pity[id] = GetPityCount(entry) + 1;
        }
        Save.Obtained[drawn.Id!] = GetObtained(drawn) + 1;
        return (drawn, forced is not null);
    }

    GachaEntry Pick(GachaEntry[] open, long[] weights)
    {
        var all = (ulong)weights.Sum();
        var roll = (long)(SplitMix64.At(Save.Seed, (ulong)Save.RandomCount++) % Math.Max(1, all));
        for (var i = 0; i < open.Length; i++)
        {
            if (roll < weights[i]) return open[i];
            roll -= weights[i];
        }
        return open[^1];
    }

    /// <summary>What must come now, if anything; what is on its way; and everybody's chance in whole numbers.</summary>
    (GachaEntry? Forced, Dictionary<GachaEntry, double> Soft, long[] Weights) ChancesOf(GachaEntry[] open)
    {
        var all = WeightedDraw.Total(open.Select(static entry => entry.Weight));
        GachaEntry? forced = null;
        Dictionary<GachaEntry, double> soft = [];
        foreach (var entry in open)
        {
            if (entry.Pity is not { Hard: > 0 } rule) continue;
            var draw = GetPityCount(entry) + 1;
            if (draw >= rule.Hard) forced = forced is null || entry.Weight < forced.Weight ? entry : forced;
            else if (rule.SoftStart > 0 && rule.SoftStart < draw) soft[entry] = SoftPityRate(entry.Weight / (double)all, draw, rule);
        }
        var promised = soft.Values.Sum();
        if (promised <= 0) return (forced, soft, [.. open.Select(static entry => (long)entry.Weight)]);

        // They get what they were promised, and the others share what is left as before.
        var others = WeightedDraw.Total(open.Where(entry => !soft.ContainsKey(entry)).Select(static entry => entry.Weight));
        return (forced, soft, [.. open.Select(entry => soft.TryGetValue(entry, out var rate)
            ? (long)Math.Round(rate / Math.Max(1, promised) * RateScale)
            : (long)Math.Round(Math.Max(0, 1 - promised) * RateScale * entry.Weight / others))]);
    }
}
