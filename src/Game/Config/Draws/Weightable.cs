namespace Halvane.Game;

/// <summary>Something that chance may pick; of two, the one with twice the weight comes up twice as often.</summary>
public class Weightable
{
    public float weight;

    /// <summary>Picks one by weight; null only when there is none.</summary>
    public static T? Randomize<T>(IReadOnlyList<T>? entries, Random? random = null) where T : Weightable =>
        entries is not { Count: > 0 } ? null : Pick(entries, entry => entry.weight, random) ?? entries[0];

    /// <summary>Picks one by weight. What weighs nothing is never picked, so there may be no result.</summary>
    public static T? Pick<T>(IReadOnlyList<T> entries, Func<T, float> weightOf, Random? random = null)
    {
        var left = entries.Sum(entry => Math.Max(0, weightOf(entry))) * (random ?? World.Current.Random).NextSingle();
        var picked = default(T);
        foreach (var entry in entries)
        {
            if (weightOf(entry) is not (> 0 and var weight)) continue;
            // Rounding may leave a crumb at the end of the walk: then the last one it is.
            picked = entry;
            if ((left -= weight) <= 0) break;
        }
        return picked;
    }

    public override string ToString() => $"Weight: {weight}";
}
