using System.Globalization;

namespace Halvane.Framework;

/// <summary>One line of a reward or of a cost. Rarity, star and extra tell rewards of the same item apart.</summary>
public readonly record struct ItemAmount(
    [property: JsonProperty("itemId")] string ItemId,
    [property: JsonProperty("amount")] long Amount,
    [property: JsonProperty("rarity")] string? Rarity = null,
    [property: JsonProperty("star")] int? Star = null,
    [property: JsonProperty("extra")] string? Extra = null)
{
    [JsonIgnore]
    public bool HasAttributes => Rarity is not null || Star is not null || Extra is not null;

    /// <summary>Whether both lines name the same thing, however much of it.</summary>
    public bool SameReward(ItemAmount other) => this == other with { Amount = Amount };

    /// <summary>Sums the lines that name the same reward, in the order of their first appearance, and drops those without an item or an amount.</summary>
    public static List<ItemAmount> Merge(IEnumerable<ItemAmount>? lines)
    {
        List<ItemAmount> merged = [];
        foreach (var line in lines ?? [])
        {
            if (string.IsNullOrEmpty(line.ItemId) || line.Amount < 1) continue;
            var same = merged.FindIndex(line.SameReward);
            if (same < 0) merged.Add(line);
            else merged[same] = line with { Amount = Sum(merged[same].Amount, line.Amount) };
        }
        return merged;
    }

    /// <summary>The same by item alone, without attributes, as inventories count.</summary>
    public static List<ItemAmount> MergeAmounts(IEnumerable<ItemAmount>? lines) =>
        Merge(lines?.Select(static line => new ItemAmount(line.ItemId, line.Amount)));

    /// <summary>A sum that stops at the largest amount instead of turning into a debt.</summary>
    internal static long Sum(long a, long b) => long.CreateSaturating((Int128)a + b);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{ItemId} x{Amount}{(Rarity is null ? "" : $" ({Rarity})")}{(Star is null ? "" : $" ★{Star}")}{(Extra is null ? "" : $" [{Extra}]")}");
}
