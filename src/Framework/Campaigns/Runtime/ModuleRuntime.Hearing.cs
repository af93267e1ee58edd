/*
 * Takes in events from outside the runtime: app pauses, hubs that open or close, and failures of
 * event handlers. They turn into a flush, an update request or the fault of one module.
 */
namespace Halvane.Framework;

// What the runtime hears from outside.
public sealed partial class ModuleRuntime
{
    void OnAppPauseChanged(AppPauseChangedEvent changed)
    {
        if (!IsStarted) return;
        if (changed.IsPaused)
        {
            writer.SafeFlush();
            return;
        }
        configuration.RefreshConfig(Lifetime).Forget();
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
        // The count goes up for known instances. With a limit of 3 the third failure faults the
        // module; a limit of 0 or less counts as 1.
        if (subscriber is not null && instances.TryGetValue(subscriber, out var instance) && ++instance.HandlerFailures >= Math.Max(1, options.MaxHandlerFailures))
            Fault(instance, "event", fault);
    }
}
