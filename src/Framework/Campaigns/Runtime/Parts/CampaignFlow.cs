/*
 * Runs the graph of edges in a campaign's file. Granted items, completed modules and signals are
 * matched against the edges' conditions; an edge that matches goes through Fire, which unlocks its
 * target, stores the state, tells the others, and then may show a message or open the module. The
 * state is campaign.Flow, which StoreFlow writes into the campaign's save. LoadFlow has to run
 * first, because a campaign whose Flow is null doesn't react to events.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>A campaign's flow: what happens at one module opens another.</summary>
sealed class CampaignFlow(ModuleRuntime whose) : RuntimePart(whose)
{
    const string FlowUnlockedKey = "zovozivav.flow.unlocked";

    /// <summary>Modules that open as soon as the player has left another. They are forgotten with the program.</summary>
    readonly List<(string After, string Open)> pendingAutoOpens = [];

    /// <summary>
    /// A campaign without a flow locks nothing. Where there is a flow but no loaded state yet, the
    /// file's own starting nodes decide.
    /// </summary>
    public static bool IsFlowLocked(ModuleInstance? instance) => instance is { Campaign.Config.Flow: not null }
        && !(instance.Campaign.Flow?.Unlocked.Contains(instance.NodeId) ?? FlowGraph.IsInitiallyUnlocked(instance.Campaign.Config, instance.Node));

    public static bool IsFlowHighlighted(ModuleInstance instance) => instance.Campaign.Flow?.Highlighted.Contains(instance.NodeId) is true;

    public override void OnStart()
    {
        runtime.Listen<ItemGrantedEvent>(OnFlowItemGranted);
        runtime.Listen<ModuleCompletedEvent>(OnFlowModuleCompleted);
        runtime.Listen<SignalEvent>(OnFlowSignal);
        runtime.Listen<ModuleClosedEvent>(closed => OnFlowModuleClosed(closed.InstanceId));
    }

    public void LoadFlow(CampaignRuntime campaign)
    {
        // Cleared first, so that a campaign without a save or a flow is left with no old state to
        // react with.
        campaign.Flow = null;
        if (campaign.Save is not { } kept || campaign.Config.Flow is null) return;
        var flow = new FlowSave();
        try
        {
            flow = QuellmarkJson.ToObject<FlowSave>(kept.Flow) ?? flow;
        }
        catch (Exception fault)
        {
            log.Warning(Tag, $"{campaign.CampaignId}: flow state unreadable, starting again ({fault.Message})");
        }
        flow.Normalize();
        // A newer file may have brought more that is open from the start.
        flow.Unlocked.UnionWith(campaign.Config.Nodes.Where(node => FlowGraph.IsInitiallyUnlocked(campaign.Config, node)).Select(static node => node.NodeId));
        campaign.Flow = flow;
        // Stored at once, so the save also holds the nodes that were just added.
        StoreFlow(campaign);
    }

    /// <summary>The player has found what was pointed at.</summary>
    public void ClearFlowHighlight(ModuleInstance instance)
    {
        if (instance.Campaign.Flow?.Highlighted.Remove(instance.NodeId) is not true) return;
        StoreFlow(instance.Campaign);
        runtime.RefreshEntry(instance);
    }

    void StoreFlow(CampaignRuntime campaign)
    {
        if (campaign is not { Save: { } kept, Flow: { } flow }) return;
        kept.Flow = JToken.FromObject(flow, QuellmarkJson.Serializer);
        runtime.writer.StoreCampaign(campaign);
    }

    CampaignRuntime? ReactingCampaign(string campaignId) => runtime.TryGetCampaign(campaignId, out var campaign) && campaign is { Flow: not null, State: CampaignState.Active } ? campaign : null;

    void OnFlowItemGranted(ItemGrantedEvent granted)
    {
        // Both the item and its giver must fit: the same item from another module or from
        // elsewhere doesn't fire the edge.
        if (ContractIds.TrySplitCampaignItemId(granted.ItemId, out var campaignId, out var itemId) && ReactingCampaign(campaignId) is { } campaign)
            FireEdges(campaign, "itemGranted", edge => edge.When!.ItemGranted == itemId && granted.Source == ContractIds.InstanceId(campaignId, edge.From));
    }

    void OnFlowModuleCompleted(ModuleCompletedEvent completed)
    {
        // A completion without a result code fires nothing, even if the edge starts at that
        // module.
        if (completed.ResultCode is { Length: > 0 } && ContractIds.TrySplitInstanceId(completed.InstanceId, out var campaignId, out var nodeId) && ReactingCampaign(campaignId) is { } campaign)
            FireEdges(campaign, "moduleCompleted", edge => edge.From == nodeId && edge.When!.ModuleCompleted == completed.ResultCode);
    }

    void OnFlowSignal(SignalEvent signal)
    {
        if (string.IsNullOrEmpty(signal.SignalId)) return;
        // A signal names no campaign, so each active one with a flow is asked. One from the game
        // fits edges from any node; one from a module fits only the edges that start there. Upper
        // and lower case count as the same.
        foreach (var campaign in runtime.Campaigns.Where(static one => one is { Flow: not null, State: CampaignState.Active }).ToArray())
            FireEdges(campaign, "signal", edge => signal.SignalId.Equals(edge.When!.Signal, StringComparison.OrdinalIgnoreCase)
                && (signal.Source == SignalEvent.GameSource || signal.Source == ContractIds.InstanceId(campaign.CampaignId, edge.From)));
    }

    void OnFlowModuleClosed(string instanceId)
    {
        // The latest entry goes first: if B and then C wait for A, closing A asks for C and then
        // B. The copy lets the list change while modules are being opened.
        foreach (var waiting in pendingAutoOpens.Where(one => one.After == instanceId).Reverse().ToArray())
        {
            pendingAutoOpens.Remove(waiting);
            OpenByFlow(waiting.Open);
        }
    }

    void FireEdges(CampaignRuntime campaign, string trigger, Func<FlowEdgeConfig, bool> matches)
    {
        var edges = campaign.Config.Flow!.Edges;
        // Edges without a condition are passed over here, which is why the matching functions may
        // use When without asking. The index is handed on because it is part of the key under
        // which a fired edge is remembered.
        for (var i = 0; i < edges.Count; i++)
            if (edges[i] is { When: not null } edge && matches(edge)) Fire(campaign, i, edge, trigger);
    }

    void Fire(CampaignRuntime campaign, int index, FlowEdgeConfig edge, string trigger)
    {
        var (flow, action, to) = (campaign.Flow!, FlowGraph.ActionOf(edge), ContractIds.InstanceId(campaign.CampaignId, edge.To));
        // Add returns false the second time, so a single-use edge stops here. A repeatable one
        // isn't recorded and runs through each time.
        if (!edge.Repeatable && !flow.Fired.Add(FlowGraph.EdgeKey(index, edge))) return;
        flow.Unlocked.Add(edge.To);
        if (action == FlowAction.Highlight) flow.Highlighted.Add(edge.To);
        // Stored before the event goes out, so that whoever hears it finds the node already
        // unlocked.
        StoreFlow(campaign);
        bus.Publish(new FlowNodeUnlockedEvent(campaign.CampaignId, to, action));
        runtime.analytics.SafeTrack("flow_step", new() { ["campaign_id"] = campaign.CampaignId, ["from"] = edge.From, ["to"] = edge.To, ["trigger"] = trigger });
        // The target may have no instance at the moment. It is unlocked all the same, because the
        // state goes by node and not by instance.
        if (campaign.FindInstance(edge.To) is { } opened)
        {
            runtime.RefreshEntry(opened);
            runtime.MarkChanged();
        }
        if (action == FlowAction.Toast) ShowFlowToast(campaign.FindInstance(edge.To));
        else if (action == FlowAction.AutoOpen)
        {
            // While the module it comes from is still open, the next one waits for that to close;
            // otherwise it is opened right away.
            if (campaign.FindInstance(edge.From) is { IsOpen: true } from) pendingAutoOpens.Add((from.InstanceId, to));
            else OpenByFlow(to);
        }
        runtime.RaiseChangedIfNeeded();
    }

    /// <summary>
    /// Nobody waits for the opening. It is tied to the runtime's lifetime, not to the event that
    /// caused it.
    /// </summary>
    void OpenByFlow(string instanceId) => runtime.OpenAsync(instanceId, OpenModuleRequest.SourceFlow, null, runtime.Lifetime).Forget();

    void ShowFlowToast(ModuleInstance? instance)
    {
        if (instance is null || options.ShowMessage is not { } show) return;
        // The text is put together inside the guard too, because a translation with a broken
        // placeholder makes string.Format throw.
        log.Guard(() => show(string.Format(CultureInfo.InvariantCulture, runtime.Localized(FlowUnlockedKey) ?? "{0} unlocked", UIText.NodeTitle(instance))));
    }
}
