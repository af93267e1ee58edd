namespace Halvane.Framework;

// What happens by the clock, and what the runtime hears from outside.
public sealed partial class ModuleRuntime
{
    static long AtLeastOne(long seconds) => Math.Max(1, seconds);

    /// <summary>A device's clock that ran ahead has been put right: what was put off until then is due, and campaigns that seemed to be over aren't.</summary>
    void BeginAnewAfterTimeWentBack()
    {
        (nextTransitionAt, lastGameDay) = (0, null);
        foreach (var part in parts) part.OnTimeWentBack();
        foreach (var campaign in orderedCampaigns) (campaign.NextEligibilityCheck, campaign.NextSettlementAttempt, campaign.NextAttempt) = (0, 0, 0);
        ReapplyConfig();
    }

    async Task RefreshConfig(CancellationToken cancellation)
    {
        try
        {
            await config.RefreshAsync(cancellation);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            log.Exception(Tag, fault);
        }
    }

    void OnConfigChanged()
    {
        isConfigDirty = true;
        RequestUpdate();
    }

    void OnAppPauseChanged(AppPauseChangedEvent changed)
    {
        if (!IsStarted) return;
        if (changed.IsPaused)
        {
            writer.SafeFlush();
            return;
        }
        RefreshConfig(lifetime.Token).Forget();
        RequestUpdate();
    }

    void OnHub(string campaignId, int more)
    {
        if (!campaigns.TryGetValue(campaignId, out var campaign)) return;
        campaign.HubsOpen = Math.Max(0, campaign.HubsOpen + more);
        // It may have waited for that to be cleaned up.
        if (more < 0 && campaign.IsSettled) RequestUpdate();
    }

    void OnHandlerFailed(string? subscriber, Exception fault)
    {
        if (subscriber is not null && instances.TryGetValue(subscriber, out var instance) && ++instance.HandlerFailures >= Math.Max(1, options.MaxHandlerFailures))
            Fault(instance, "event", fault);
    }
}
