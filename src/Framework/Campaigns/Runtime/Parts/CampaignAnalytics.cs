/*
 * Gives each campaign event the same five base parameters, adds what the caller brings, and sends
 * it on through SafeTrack. Other parts call SafeTrack directly when they bring their own full set
 * of parameters.
 */
namespace Halvane.Framework;

/// <summary>Counts what players do in campaigns. A game may go without.</summary>
sealed class CampaignAnalytics(ModuleRuntime whose, IAnalyticsService? analytics) : RuntimePart(whose)
{
    const int MaxAnalyticValueLength = 100;

    public void Track(string eventName, ModuleInstance instance, params ReadOnlySpan<(string Name, object? Value)> extras) =>
        SafeTrack(eventName, Parameters(instance.Campaign, instance.NodeId, instance.TypeId, extras));

    public void TrackCampaign(string eventName, CampaignRuntime campaign, string? nodeId, params ReadOnlySpan<(string Name, object? Value)> extras) =>
        SafeTrack(eventName, Parameters(campaign, nodeId ?? "", "", extras));

    /// <summary>
    /// Without an analytics service the call does nothing, so callers need not ask whether there is
    /// one.
    /// </summary>
    public void SafeTrack(string eventName, Dictionary<string, object?> parameters) => log.Guard(() => analytics?.Track(eventName, parameters));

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
        // Extras are written last, so one with a base name such as node_id replaces the base
        // value. Text of 130 characters is cut to its first 100; numbers and other values pass
        // unchanged.
        foreach (var (name, value) in extras) parameters[name] = value is string { Length: > MaxAnalyticValueLength } text ? text[..MaxAnalyticValueLength] : value;
        return parameters;
    }
}
