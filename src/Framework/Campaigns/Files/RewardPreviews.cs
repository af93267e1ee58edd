using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>One thing that can be won in a campaign, however much of it.</summary>
/// <param name="DisplayValue">What the file wants to be written beside it.</param>
public sealed record RewardPreviewEntry(string ItemId, string? Rarity = null, int? Star = null, string? Extra = null, string? DisplayValue = null)
{
    public ItemAmount ToItemAmount() => new(ItemId, 0, Rarity, Star, Extra);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{ItemId}{(Rarity is null ? "" : $" ({Rarity})")}{(Star is null ? "" : $" ★{Star}")}{(DisplayValue is null ? "" : $" {DisplayValue}")}");
}

/// <summary>Finds out what can be won: what the file lists itself, or else all that its modules name as rewards.</summary>
static class RewardPreviews
{
    public static IReadOnlyList<RewardPreviewEntry> Of(CampaignConfig campaign)
    {
        if (campaign.Presentation.RewardPreview() is { Count: > 0 } listed) return listed;
        List<RewardPreviewEntry> found = [];
        foreach (var node in campaign.Nodes.Where(static node => node.Enabled)) Collect(node.Config, isReward: false, found);
        // What the player can use everywhere comes first.
        return [.. found.OrderBy(row => campaign.FindItem(row.ItemId) is not null)];
    }

    public static List<RewardPreviewEntry> Listed(JArray? rows)
    {
        List<RewardPreviewEntry> listed = [];
        foreach (var row in rows ?? [])
            Add(row switch
            {
                JObject told => Read(told, withDisplayValue: true),
                _ => row.Words() is { } itemId ? new(itemId) : null,
            }, listed);
        return listed;
    }

    static void Collect(JToken token, bool isReward, List<RewardPreviewEntry> found)
    {
        if (token is JArray list)
        {
            foreach (var one in list) Collect(one, isReward, found);
        }
        else if (token is JObject told)
        {
            if (isReward && told["itemId"] is { Type: JTokenType.String }) Add(Read(told, withDisplayValue: false), found);
            else foreach (var property in told.Properties()) Collect(property.Value, property.Name.ToLowerInvariant() is "reward" or "rewards", found);
        }
    }

    static RewardPreviewEntry? Read(JObject told, bool withDisplayValue) => told["itemId"].Words() is not { } itemId
        ? null
        : new(itemId, told["rarity"].Words(), told["star"].Whole(), told["extra"].Words(), withDisplayValue ? told["displayValue"].Words() : null);

    static void Add(RewardPreviewEntry? row, List<RewardPreviewEntry> rows)
    {
        if (row is not null && CampaignParser.IsValidItemId(row.ItemId) && !rows.Contains(row)) rows.Add(row);
    }
}
