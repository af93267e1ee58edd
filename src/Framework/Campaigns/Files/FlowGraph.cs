namespace Halvane.Framework;

/// <summary>The rules of a campaign's flow, as far as they don't depend on who plays.</summary>
public static class FlowGraph
{
    /// <summary>Whether a module is open before anything has happened.</summary>
    public static bool IsInitiallyUnlocked(CampaignConfig campaign, NodeConfig node) =>
        campaign.Flow is not { } flow || node.Unlocked || node.NodeId == flow.Entry || !flow.Edges.Exists(edge => edge?.To == node.NodeId);

    /// <summary>Names an edge in saves. Edges in another order are others.</summary>
    public static string EdgeKey(int index, FlowEdgeConfig edge) => $"{index}:{edge.From}>{edge.To}";

    public static FlowAction ActionOf(FlowEdgeConfig? edge) => edge?.Then switch
    {
        FlowEdgeConfig.ThenHighlight => FlowAction.Highlight,
        FlowEdgeConfig.ThenToast => FlowAction.Toast,
        FlowEdgeConfig.ThenAutoOpen => FlowAction.AutoOpen,
        _ => FlowAction.None,
    };

    public static void Check(CampaignConfig campaign, ICollection<string> errors)
    {
        if (campaign.Flow is not { } flow) return;
        foreach (var edge in flow.Edges)
            if (edge.When?.ItemGranted is { Length: > 0 } item && campaign.FindItem(item) is null)
                errors.Add($"flow edge {edge.From}->{edge.To}: itemGranted '{item}' is not one of the campaign's items");

        // A loop that runs once only would close behind the player.
        var successors = flow.Edges.Where(static edge => !edge.Repeatable)
            .GroupBy(static edge => edge.From, static edge => edge.To)
            .ToDictionary(static from => from.Key, static from => from.ToList());
        Dictionary<string, bool> visited = [];
        if (successors.Keys.FirstOrDefault(node => HasCycle(node, successors, visited)) is { } through)
            errors.Add($"flow: a cycle through '{through}' needs an edge marked repeatable");
    }

    /// <param name="visited">True for a node that the search is still in.</param>
    public static bool HasCycle(string node, IReadOnlyDictionary<string, List<string>> successors, Dictionary<string, bool> visited)
    {
        if (visited.TryGetValue(node, out var isInProgress)) return isInProgress;
        visited[node] = true;
        if (successors.TryGetValue(node, out var next) && next.Exists(one => HasCycle(one, successors, visited))) return true;
        return visited[node] = false;
    }
}
