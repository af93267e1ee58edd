namespace Halvane.Framework;

// What happens by the clock, and what the runtime hears from outside.
public sealed partial class ModuleRuntime
{
    static long AtLeastOne(long seconds) => Math.Max(1, seconds);

    /// <summary>A device's clock that ran ahead has been put right: what was put off until then is due, and campaigns that seemed to be over aren't.</summary>
    void BeginAnewAfterTimeWentBack()
    {
        (nextTransitionAt, nextStageCheckAt, lastGameDay) = (0, 0, null);
        foreach (var part in parts) part.OnTimeWentBack();
        foreach (var campaign in orderedCampaigns) (campaign.NextEligibilityCheck, campaign.NextSettlementAttempt, campaign.NextAttempt) = (0, 0, 0);
        ReapplyConfig();
    }

    void RecheckStageLocks(long now)
    {
        nextStageCheckAt = now + AtLeastOne(options.StageRecheckSeconds);
        foreach (var instance in instances.Values.Where(static one => one.UnlockStage > 0).ToArray())
        {
            var isLocked = IsStageLocked(instance);
            if (isLocked == instance.WasStageLocked) continue;
            instance.WasStageLocked = isLocked;
            RefreshEntry(instance);
            MarkChanged();
        }
        RaiseChangedIfNeeded();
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
