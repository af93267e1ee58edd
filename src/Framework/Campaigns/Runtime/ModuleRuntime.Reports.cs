/*
 * Turns what a module reports into saved state, bus events and analytics. Completion and values
 * count only in fitting states, and a completion is stored before it is announced. Closing may set
 * off an update of the campaign. RefreshEntry compares what a module requested with what was last
 * published, and tells the bus only of a difference.
 */
namespace Halvane.Framework;

// What modules tell the runtime, and what becomes of it.
public sealed partial class ModuleRuntime
{
    internal void ReportCompleted(ModuleInstance instance, string? resultCode)
    {
        if (instance.State != ModuleState.Active)
        {
            log.Warning(instance.InstanceId, $"ReportCompleted({resultCode}) ignored in state {instance.State}");
            return;
        }
        var node = instance.Campaign.Save?.NodeStates.GetValueOrDefault(instance.NodeId);
        // An ActivatedAt below 1 counts as not known and gives 0, as does a clock that went back:
        // activated at 1000, 1090 gives 90 and 990 gives 0.
        var duration = node is { ActivatedAt: >= 1 } ? Math.Max(0, clock.NowUnix - node.ActivatedAt) : 0;
        // A repeatable module stays Active and can report again. Without a saved node or a
        // definition the state stays too, but the event and the tracking below still follow.
        if (node is not null && instance.Definition is { IsRepeatable: false })
        {
            (node.ResultCode, node.IsCompleted) = (resultCode, true);
            writer.StoreCampaign(instance.Campaign);
            SetState(instance, ModuleState.Completed);
        }
        bus.Publish(new ModuleCompletedEvent(instance.InstanceId, instance.TypeId, resultCode));
        analytics.Track("module_complete", instance, ("result_code", resultCode ?? ""), ("duration_s", duration));
    }

    internal void ReportValue(ModuleInstance instance, string? valueId, long value, string? paidItemId)
    {
        // The id is checked before the state, so an undeclared one is logged as an error even when
        // the module isn't running. Values still count after completion.
        if (instance.Definition is IModuleDescription description && (valueId is null || !description.ValueOutputs.Contains(valueId)))
            log.Error(instance.InstanceId, $"ReportValue({valueId}): not one of the type's [ValueOutputs]");
        else if (instance.State is not (ModuleState.Active or ModuleState.Completed))
            log.Warning(instance.InstanceId, $"ReportValue({valueId}) ignored in state {instance.State}");
        else bus.Publish(new ModuleValueEvent(instance.CampaignId, instance.NodeId, instance.InstanceId, valueId!, value, paidItemId));
    }

    internal void Close(ModuleInstance instance)
    {
        if (!instance.IsOpen) return;
        // Cleared before the module's own Close runs, so that a call back into this method returns
        // at once. OpenServices stays until that has run.
        instance.IsOpen = false;
        log.Guard(() => instance.Module?.Close(), instance.InstanceId);
        instance.OpenServices = null;
        bus.Publish(new ModuleClosedEvent(instance.InstanceId));
        if (instance.Campaign is { HasPendingRevision: true } or { IsPaused: true } or { IsSettled: true }) RequestUpdate();
    }

    /// <summary>Decides how a module's button looks: what the module asks for counts only while the player may come in.</summary>
    internal void RefreshEntry(ModuleInstance instance)
    {
        var wanted = instance.Requested;
        var isShown = wanted.Visible && !instance.Campaign.IsPaused && instance.State is ModuleState.Active or ModuleState.Completed
            && (instance.HasUI || instance.Module is IModuleHomeRows) && !IsLocked(instance);
        // A hidden entry is the default one, so badge, icon and highlight go with it. Requested is
        // left alone and counts again at a later refresh.
        var entry = isShown ? wanted with { Highlight = wanted.Highlight || CampaignFlow.IsFlowHighlighted(instance) } : default;
        if (entry != instance.Published)
        {
            instance.Published = entry;
            bus.Publish(new ModuleEntryPointChangedEvent(instance.InstanceId, entry.Visible, entry.Badge, entry.IconKey, entry.Highlight));
            // Tracked once per instance, at the first visible entry; a module that only has home
            // rows isn't counted.
            if (entry.Visible && instance is { HasUI: true, IsImpressionTracked: false })
            {
                instance.IsImpressionTracked = true;
                analytics.Track("module_impression", instance);
            }
            MarkChanged();
        }
        RefreshCampaignEntry(instance.Campaign);
    }

    public bool IsLocked(ModuleInstance instance) => CampaignFlow.IsFlowLocked(instance) || IsStageLocked(instance);

    public bool IsStageLocked(ModuleInstance instance) => eligibility.IsStageLocked(instance);
}
