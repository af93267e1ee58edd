/*
 * Opens campaign hubs and module views, and answers lookups by id. OpenAsync takes either kind of
 * id, refuses with a logged reason when the state, a pause, a lock or the game forbids it, and
 * then tries the hub or NodeOpener before the module opens itself in OpenItself. OpenWithAsync
 * hands the module services first and then goes the same way. Failures of the openers are logged
 * by TryOpen, while a failure in the module's own view faults the module.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

// The way to a campaign's hub and to its modules' views.
public sealed partial class ModuleRuntime
{
    /// <summary>Opening something from here passes all locks.</summary>
    public const string DebugSource = "debug";

    const string Unsafe = "not safe to interrupt the game now";

    /// <summary>Shows a campaign's hub; without one, its first module opens.</summary>
    public Func<CampaignRuntime, string, CancellationToken, Task<bool>>? CampaignHubOpener { get; set; }

    /// <summary>Shows a module inside the hub; where it can't, the module opens itself.</summary>
    public Func<ModuleInstance, string, CancellationToken, Task<bool>>? NodeOpener { get; set; }

    /// <summary>
    /// Without a game state to ask, nothing stands in the way; if asking fails, false is the
    /// answer, so nothing opens.
    /// </summary>
    bool IsSafeToInterrupt => gameState is null || log.Ask(() => gameState.IsSafeToInterrupt, false);

    public bool TryGetCampaign(string? campaignId, [NotNullWhen(true)] out CampaignRuntime? campaign)
    {
        campaign = campaignId is null ? null : campaigns.GetValueOrDefault(campaignId);
        return campaign is not null;
    }

    public bool TryGetInstance(string? instanceId, [NotNullWhen(true)] out ModuleInstance? instance)
    {
        instance = instanceId is null ? null : instances.GetValueOrDefault(instanceId);
        return instance is not null;
    }

    public async Task<bool> OpenAsync(string? targetId, string source, string? payload = null, CancellationToken cancellation = default)
    {
        if (!IsStarted || isDisposed || string.IsNullOrEmpty(targetId)) return false;
        ModuleInstance? instance;
        // The separator occurs in instance ids, so it tells them from campaign ids.
        if (targetId.Contains(ContractIds.InstanceSeparator)) TryGetInstance(targetId, out instance);
        else
        {
            if (!TryGetCampaign(targetId, out var campaign) || !campaign.IsPlayable) return Refuse("no running campaign");
            if (!IsSafeToInterrupt) return Refuse(Unsafe);
            if (CampaignHubOpener is { } hub) return await TryOpen(() => hub(campaign, source, cancellation));
            instance = FindEntryInstance(campaign);
        }
        if (instance is not { CanBeOpened: true }) return Refuse($"nothing to open ({instance?.State.ToString() ?? "unknown"})");
        // Already open counts as success, whatever the pause or the locks say by now.
        if (instance.IsOpen) return true;
        if (instance.Campaign.IsPaused) return Refuse("its campaign is paused");
        if (IsLocked(instance))
        {
            if (source != DebugSource) return Refuse("locked by the campaign's flow or the node's stage");
            // The hub has the same locks.
            instance.Campaign.Flow?.Unlocked.Add(instance.NodeId);
        }
        // Asked before anything comes up: an empty hub over a battle would be as bad.
        if (!IsSafeToInterrupt) return Refuse(Unsafe);
        // An instance with its own OpenServices goes past NodeOpener. When the opener declines or
        // throws, the module opens itself; when it says yes, the instance's own state decides the
        // result. The payload reaches just the module that opens itself.
        if (instance.OpenServices is null && NodeOpener is { } opener && await TryOpen(() => opener(instance, source, cancellation))) return instance.IsOpen;
        return await OpenItself(instance, source, payload, cancellation);

        bool Refuse(string why)
        {
            log.Info(Tag, $"open {targetId}: {why}");
            return false;
        }
    }

    public async Task<bool> OpenWithAsync(string instanceId, IReadOnlyDictionary<Type, object>? services, string source, string? payload = null, CancellationToken cancellation = default)
    {
        if (!TryGetInstance(instanceId, out var instance)) return false;
        // An open instance would make OpenAsync return true at once, without the module seeing the
        // new services.
        if (instance.IsOpen) Close(instance);
        instance.OpenServices = services;
        if (await OpenAsync(instanceId, source, payload, cancellation)) return true;
        // After a refusal the services must not linger, as they would keep later openings away
        // from NodeOpener.
        if (!instance.IsOpen) instance.OpenServices = null;
        return false;
    }

    public void Close(string? instanceId)
    {
        if (TryGetInstance(instanceId, out var instance)) Close(instance);
    }

    /// <summary>Who shows how a module of that kind has ended.</summary>
    public bool TryGetEndResultViewer(string? typeId, string? skin, [NotNullWhen(true)] out IEndResultViewer? viewer, out object? settings)
    {
        (viewer, settings) = (null, null);
        if (!catalog.TryGet(typeId, out var definition) || definition is not IEndResultViewer able) return false;
        (viewer, settings) = (able, log.Ask(() => catalog.GetSettings(definition, skin), null));
        return true;
    }

    async Task<bool> OpenItself(ModuleInstance instance, string source, string? payload, CancellationToken cancellation)
    {
        // Set before the module's code runs, so that if the view is closed again during the await,
        // the result below becomes false.
        instance.IsOpen = true;
        flow.ClearFlowHighlight(instance);
        bus.Publish(new ModuleOpenedEvent(instance.InstanceId));
        analytics.Track("module_open", instance, ("source", source));
        try
        {
            await instance.Module!.OpenAsync(new(source, payload), cancellation);
            return instance.IsOpen;
        }
        catch (OperationCanceledException)
        {
            // Giving up isn't a fault, so the module can be opened again.
            Close(instance);
        }
        catch (Exception fault)
        {
            Fault(instance, "open", fault);
        }
        return false;
    }

    /// <summary>
    /// A cancellation passes through to the caller; another exception is logged and counts as not
    /// opened.
    /// </summary>
    async Task<bool> TryOpen(Func<Task<bool>> open)
    {
        try
        {
            return await open();
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            log.Exception(Tag, fault);
            return false;
        }
    }

    static ModuleInstance? FindEntryInstance(CampaignRuntime campaign)
    {
        var open = campaign.Instances.Where(static one => one.HasUI && ModuleInstance.IsOpenableState(one.State)).ToArray();
        // With nodes a, b and c openable, the flow's entry c comes first; without such an entry it
        // is the first with a visible entry, say b; otherwise a.
        return open.FirstOrDefault(one => one.NodeId == campaign.Config.Flow?.Entry) ?? open.FirstOrDefault(static one => one.IsEntryVisible) ?? open.FirstOrDefault();
    }
}
