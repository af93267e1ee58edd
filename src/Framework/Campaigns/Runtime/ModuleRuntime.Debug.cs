/*
 * Lets a tester end, settle or wipe campaigns on the live runtime. The methods change state or
 * stored data directly and then request an update, so that the regular pass draws the
 * consequences. The resets also flush at once and make the configuration forget what it read,
 * which lets a wiped campaign come in again as new.
 */
namespace Halvane.Framework;

// For those who try campaigns out.
public sealed partial class ModuleRuntime
{
    public IReadOnlyList<string> DebugConfigErrors => configuration.Errors;

    public void DebugEndCampaign(string? campaignId)
    {
        if (!TryGetCampaign(campaignId, out var campaign) || !campaign.IsJoined) return;
        EndEarly(campaign, DebugSource, clock.NowUnix);
        RequestUpdate();
    }

    public void DebugSettleCampaign(string? campaignId)
    {
        if (TryGetCampaign(campaignId, out var campaign) && campaign.IsJoined) Settle().Forget();

        async Task Settle()
        {
            await settlement.SettleAsync(campaign, clock.NowUnix);
            RequestUpdate();
            RaiseChangedIfNeeded();
        }
    }

    /// <summary>As if the player had never heard of it.</summary>
    public void DebugResetCampaign(string? campaignId)
    {
        if (string.IsNullOrEmpty(campaignId)) return;
        if (TryGetCampaign(campaignId, out var campaign))
        {
            settlement.RemoveCampaignItems(campaign, "debug_reset");
            RemoveCampaign(campaign);
        }
        // Runs without a runtime campaign too, since a save or an index entry may exist for an id
        // that was not loaded.
        store.DeleteCampaign(campaignId);
        store.Index.Campaigns.Remove(campaignId);
        store.MarkIndexDirty();
        writer.FlushNow();
        ReapplyConfig();
    }

    public void DebugResetAll()
    {
        // The index and the runtime may each know ids that the other lacks; the copy is needed
        // because a reset removes entries during the loop.
        foreach (var id in store.Index.Campaigns.Keys.Union(campaigns.Keys).ToArray()) DebugResetCampaign(id);
        DebugResetClock();
    }

    public void DebugResetClock()
    {
        (store.Index.Clock, lastGameDay) = (new(), null);
        store.MarkIndexDirty();
        writer.FlushNow();
        ReapplyConfig();
    }

    public void DebugResetAllAndStop()
    {
        if (isDisposed) return;
        IsStarted = false;
        DebugResetAll();
        Dispose(withFlush: false);
    }

    /// <summary>Reads the campaigns again, whether they have changed or not.</summary>
    public void ReapplyConfig()
    {
        configuration.Forget();
        RequestUpdate();
    }
}
