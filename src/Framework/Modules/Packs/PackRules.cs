/*
 * Checks a list of packs and collects what is wrong with them as text, without changing a pack or
 * stopping at the first error. Validate compares each id with those before it, then adds what
 * Errors finds in that pack alone, with the pack's id in front. The public checks on item lists
 * accept null, and QuestConfig also uses RewardError for the rewards of its quests.
 */
namespace Halvane.Framework;

/// <summary>What must be true of the packs that a campaign file lists.</summary>
public static class PackRules
{
    /// <param name="asItems">Words for a shop, which sells items and not packs.</param>
    public static void Validate(IReadOnlyList<IPack?>? packs, bool asItems, ICollection<string> errors)
    {
        var noun = asItems ? "item" : "pack";
        HashSet<string> known = [];
        foreach (var pack in packs ?? [])
        {
            if (pack is null)
            {
                errors.Add(asItems ? "empty item entry" : "empty pack");
                continue;
            }
            // Blank ids don't go into the known set, so two packs without id are reported as that
            // and not as declared twice.
            if (string.IsNullOrWhiteSpace(pack.Id)) errors.Add(asItems ? "an item without id" : "a pack without id");
            else if (!known.Add(pack.Id)) errors.Add($"{noun} '{pack.Id}' is declared twice");
            foreach (var error in Errors(pack)) errors.Add($"{pack.Id}: {error}");
        }
    }

    /// <summary>Whether a line names no item, or none of it.</summary>
    public static bool HasBadEntry(IReadOnlyList<ItemAmount>? lines) => lines?.Any(static line => line.Amount < 1 || string.IsNullOrWhiteSpace(line.ItemId)) is true;

    /// <summary>What is wrong with a list of rewards; null if nothing is.</summary>
    public static string? RewardError(IReadOnlyList<ItemAmount>? rewards) =>
        rewards is not { Count: > 0 } ? "no reward" : HasBadEntry(rewards) ? "a reward needs an item and a positive amount" : null;

    /// <summary>
    /// Compares ids and not amounts: a price of 100 gold with a reward of 120 gold counts as
    /// shared. False if either list is null.
    /// </summary>
    public static bool SharesItem(IReadOnlyList<ItemAmount>? cost, IReadOnlyList<ItemAmount>? rewards) =>
        cost?.Any(line => rewards?.Any(reward => reward.ItemId == line.ItemId) is true) is true;

    static IEnumerable<string> Errors(IPack pack)
    {
        var hasCost = pack.Cost is { Count: > 0 };
        if (HasBadEntry(pack.Cost)) yield return "a price needs an item and a positive amount";
        if (pack.Iap is { } iap)
        {
            if (string.IsNullOrWhiteSpace(iap.ProductId)) yield return "an IAP price needs a product id";
            if (hasCost) yield return "an IAP pack has no item price";
            if (iap.DiscountPercent is < 0 or > PackIap.MaxDiscountPercent) yield return $"discount must be 0-{PackIap.MaxDiscountPercent} %";
        }
        if (pack.Ads is { } ads)
        {
            if (ads.Count < 1) yield return "an ads price needs 1 or more ads";
            if (hasCost) yield return "an ads pack has no item price";
            if (pack.Iap is not null) yield return "an ads pack has no IAP price";
        }
        if (pack.Limit < 0) yield return "negative limit";
        // PackLedger takes a limit of 0 as unlimited, so a daily reset would have nothing to bring
        // back. A daily pack with limit -1 gets this error and the one above.
        if (pack is { Reset: PackReset.Daily, Limit: < 1 }) yield return "daily reset needs a limit";
        if (RewardError(pack.Rewards) is { } error) yield return error;
        if (SharesItem(pack.Cost, pack.Rewards)) yield return "sold for its own reward";
    }
}
