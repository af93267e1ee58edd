namespace Halvane.Framework;

public static class ItemIdSet
{
    /// <summary>The items that some lists of costs or rewards name.</summary>
    public static HashSet<string> Of(params IEnumerable<IReadOnlyList<ItemAmount>?>? lists) =>
        [.. lists?.SelectMany(static list => list ?? []).Select(static line => line.ItemId).Where(static id => !string.IsNullOrEmpty(id)) ?? []];
}
