/*
 * Keeps the list of campaigns, ends joined ones early and works out each campaign's button. The
 * lookup by id and the sorted list hold the same campaigns and must be changed together. A button
 * is derived from the published entries of the campaign's modules, then stored and announced only
 * if it differs from the last one.
 */
namespace Halvane.Framework;

// What is true of a campaign as a whole: where it stands in the list, whether it goes on, how its button looks.
public sealed partial class ModuleRuntime
{
    /// <summary>The list is sorted by beginning, then by id.</summary>
    internal void AddCampaign(CampaignRuntime campaign)
    {
        if (campaigns.TryGetValue(campaign.CampaignId, out var old)) orderedCampaigns.Remove(old);
        campaigns[campaign.CampaignId] = campaign;
        // Finds the first campaign that must follow the new one; -1 puts it last. Among (100, a),
        // (200, b), (200, d), a new (200, c) lands before d.
        var next = orderedCampaigns.FindIndex(other =>
            other.StartUnix > campaign.StartUnix || other.StartUnix == campaign.StartUnix && string.CompareOrdinal(other.CampaignId, campaign.CampaignId) > 0);
        orderedCampaigns.Insert(next < 0 ? orderedCampaigns.Count : next, campaign);
        MarkChanged();
    }

    internal void RemoveCampaign(CampaignRuntime campaign)
    {
        // Goes through a copy, so that the loop holds even if disposing takes instances off the
        // list.
        foreach (var instance in campaign.Instances.ToArray()) DisposeInstance(instance);
        campaigns.Remove(campaign.CampaignId);
        orderedCampaigns.Remove(campaign);
        if (campaign.IsEntryVisible) Publish(campaign, default);
        MarkChanged();
    }

    internal void EndEarly(CampaignRuntime campaign, string reason, long now)
    {
        // The first early end stands, so repeated calls change nothing. One not joined, or already
        // over, is left alone too.
        if (campaign.Save is not { EndedAt: < 1 } kept || campaign.EndUnix <= now) return;
        (kept.EndReason, kept.EndedAt) = (reason, now);
        writer.StoreCampaign(campaign);
        writer.SafeFlush();
        log.Info(Tag, $"{campaign.CampaignId} ended early ({reason})");
        MarkChanged();
    }

    internal void RefreshCampaignEntry(CampaignRuntime campaign)
    {
        var shown = campaign.Instances.Where(static one => one.IsEntryVisible).ToArray();
        // Where nothing works there is nothing to see.
        var isBroken = campaign.Instances.Count > 0 && campaign.Instances.All(static one => one.State == ModuleState.Faulted);
        var isVisible = !isBroken && campaign is { IsJoined: true, IsUnsupported: false, IsPaused: false, State: CampaignState.Active };
        // Visible modules with badges 2 and 3 and a hidden one with 4 give 5; a single highlighted
        // one lights the whole button.
        Publish(campaign, isVisible ? new(true, shown.Sum(static one => one.EntryBadge), campaign.IconKey, shown.Any(static one => one.IsEntryHighlighted)) : default);
    }

    void Publish(CampaignRuntime campaign, EntryState entry)
    {
        if (campaign.Entry == entry) return;
        // Stored before the event goes out, so handlers that read the campaign see the new entry.
        campaign.Entry = entry;
        bus.Publish(new ModuleEntryPointChangedEvent(campaign.CampaignId, entry.Visible, entry.Badge, campaign.IconKey, entry.Highlight));
        MarkChanged();
    }
}
