/*
 * Builds the parameters that campaign and module events share and passes them on to analytics.
 * Track and TrackCampaign differ only in where node and type come from; both go through Parameters
 * and SafeTrack.
 */
namespace Halvane.Framework;

// What is counted of campaigns.
public sealed partial class ModuleRuntime
{
    const int MaxAnalyticValueLength = 100;

    internal void Track(string eventName, ModuleInstance instance, params ReadOnlySpan<(string Name, object? Value)> extras) =>
        SafeTrack(eventName, Parameters(instance.Campaign, instance.NodeId, instance.TypeId, extras));

    /// <summary>
    /// Without a node the id is an empty string, as the type is here, so that each event has the
    /// same basic keys.
    /// </summary>
    void TrackCampaign(string eventName, CampaignRuntime campaign, string? nodeId, params ReadOnlySpan<(string Name, object? Value)> extras) =>
        SafeTrack(eventName, Parameters(campaign, nodeId ?? "", "", extras));

    void SafeTrack(string eventName, Dictionary<string, object?> parameters) => Guard(() => analytics?.Track(eventName, parameters));

    static Dictionary<string, object?> Parameters(CampaignRuntime campaign, string nodeId, string typeId, ReadOnlySpan<(string Name, object? Value)> extras)
    {
        Dictionary<string, object?> parameters = new()
        {
            ["campaign_id"] = campaign.CampaignId,
            ["node_id"] = nodeId,
            ["type_id"] = typeId,
            ["template_id"] = campaign.Config.TemplateId ?? "",
            ["revision"] = campaign.Config.Revision,
        };
        // An extra with the name of a basic key replaces it. Only strings are cut: one of 130
        // characters keeps its first 100.
        foreach (var (name, value) in extras) parameters[name] = value is string { Length: > MaxAnalyticValueLength } text ? text[..MaxAnalyticValueLength] : value;
        return parameters;
    }
}
