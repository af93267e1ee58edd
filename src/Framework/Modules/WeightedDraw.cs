namespace Halvane.Framework;

/// <summary>Chance by weight, as wheels and chests have it.</summary>
static class WeightedDraw
{
    public static long Total(IEnumerable<int> weights) => weights.Sum(static weight => (long)Math.Max(0, weight));

    /// <summary>In hundredths of a percent, and never more than it is.</summary>
    public static int RateBp(IReadOnlyList<int> weights, int index) => Total(weights) is > 0 and var total ? (int)(Math.Max(0, weights[index]) * 10000L / total) : 0;

    public static int Pick(IReadOnlyList<int> weights, IRandomService random)
    {
        long left = random.Range(0, (int)Math.Min(int.MaxValue, Total(weights)));
        for (var i = 0; i < weights.Count; i++)
        {
            left -= Math.Max(0, weights[i]);
            if (left < 0) return i;
        }
        return weights.Count - 1;
    }
}
