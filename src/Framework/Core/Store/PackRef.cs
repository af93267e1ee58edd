/*
 * Identifies a pack by three ids together, compared by value, and fixes the JSON names they are
 * written under.
 */
namespace Halvane.Framework;

/// <summary>One paid pack of a campaign.</summary>
public readonly record struct PackRef(
    [property: JsonProperty("campaignId")] string CampaignId,
    [property: JsonProperty("nodeId")] string NodeId,
    [property: JsonProperty("packId")] string PackId)
{
    public override string ToString() => $"{CampaignId}/{NodeId}/{PackId}";
}
