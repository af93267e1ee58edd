namespace Halvane.Framework;

// What must be true of a campaign before anybody plays it. All that is wrong is told at once.
public static partial class CampaignParser
{
    static void Check(CampaignConfig campaign, Faults errors)
    {
        if (!ContractIds.IsValidId(campaign.CampaignId)) errors.Add($"campaignId '{campaign.CampaignId}' must use [a-z0-9_-]", "campaignId");
        if (campaign.Revision < 0) errors.Add("revision must not be negative", "revision");
        if (string.IsNullOrEmpty(campaign.Status)) campaign.Status = CampaignConfig.StatusLive;
        if (campaign.Status is not (CampaignConfig.StatusLive or CampaignConfig.StatusCancelled)) errors.Add($"unknown status '{campaign.Status}'", "status");
        CheckSchedule(campaign, errors);
        CheckItems(campaign.Items, errors);
        CheckNodes(campaign.Nodes, errors);
        CheckFlow(campaign, errors);
        if (errors.Count == 0) FlowGraph.Check(campaign, errors);
    }

    static void CheckSchedule(CampaignConfig campaign, Faults errors)
    {
        if (campaign.Schedule is not { } schedule)
        {
            errors.Add("missing schedule");
            return;
        }
        var (knowsStart, knowsEnd) = (TryParseTime(schedule.StartUtc, out campaign.StartUtc), TryParseTime(schedule.EndUtc, out campaign.EndUtc));
        if (!knowsStart) errors.Add($"schedule.startUtc '{schedule.StartUtc}' is not a time", "schedule");
        if (!knowsEnd) errors.Add($"schedule.endUtc '{schedule.EndUtc}' is not a time", "schedule");
        if (knowsStart && knowsEnd && campaign.EndUtc <= campaign.StartUtc) errors.Add($"schedule.endUtc, read as {CampaignFiles.Format(campaign.EndUtc)}, must be after startUtc", "schedule");
        if (schedule.ClaimGraceHours is not (>= 0 and <= MaxClaimGraceHours)) errors.Add($"schedule.claimGraceHours must be within 0..{MaxClaimGraceHours}", "schedule.claimGraceHours");
        campaign.ClaimGrace = TimeSpan.FromHours(double.IsNaN(schedule.ClaimGraceHours) ? 0 : Math.Clamp(schedule.ClaimGraceHours, 0, MaxClaimGraceHours));
    }

    static void CheckItems(List<CampaignItemConfig> items, Faults errors)
    {
        HashSet<string> known = [];
        foreach (var (i, item) in items.Index())
        {
            if (!IsValidItemId(item?.ItemId))
            {
                errors.Add($"item id '{item?.ItemId}' is not valid", $"items[{i}]");
                continue;
            }
            if (!known.Add(item!.ItemId)) errors.Add($"item '{item.ItemId}' is declared twice", $"items[{i}]");
            var expiry = item.OnExpire ??= new() { Remove = true };
            var converts = !string.IsNullOrEmpty(expiry.ConvertTo);
            if (expiry.Remove == converts) errors.Add($"item '{item.ItemId}': onExpire needs either convertTo + rate or remove", $"items[{i}]");
            else if (converts && expiry.Rate <= 0) errors.Add($"item '{item.ItemId}': onExpire.rate must be positive", $"items[{i}]");
        }
        foreach (var (i, item) in items.Index())
        {
            if (item?.OnExpire?.ConvertTo is not { Length: > 0 } target) continue;
            if (known.Contains(target)) errors.Add($"item '{target}' is the campaign's own, and can't be what '{item.ItemId}' turns into at the end", $"items[{items.FindIndex(one => one?.ItemId == target)}]");
            else if (!IsValidItemId(target)) errors.Add($"item '{item.ItemId}': onExpire.convertTo '{target}' is not valid", $"items[{i}]");
        }
    }

    static void CheckNodes(List<NodeConfig> nodes, Faults errors)
    {
        if (nodes.Count == 0) errors.Add("no node");
        HashSet<string> known = [];
        foreach (var (i, node) in nodes.Index())
        {
            if (node is null)
            {
                errors.Add("null node", $"nodes[{i}]");
                continue;
            }
            if (!ContractIds.IsValidId(node.NodeId)) errors.Add($"nodeId '{node.NodeId}' must use [a-z0-9_-]", $"nodes[{i}]");
            else if (!known.Add(node.NodeId)) errors.Add($"node '{node.NodeId}' is declared twice", $"nodes[{i}]");
            if (string.IsNullOrWhiteSpace(node.TypeId)) errors.Add($"node '{node.NodeId}': missing typeId", $"nodes[{i}]");
            if (node.SchemaVersion < 1) errors.Add($"node '{node.NodeId}': schemaVersion must be at least 1", $"nodes[{i}]");
            if (!string.IsNullOrEmpty(node.MinModuleVersion) && !ModuleVersion.TryParse(node.MinModuleVersion, out _))
                errors.Add($"node '{node.NodeId}': minModuleVersion '{node.MinModuleVersion}' is not a version", $"nodes[{i}]");
        }
    }

    static void CheckFlow(CampaignConfig campaign, Faults errors)
    {
        if (campaign.Flow is not { } flow) return;
        if (!string.IsNullOrEmpty(flow.Entry) && !Knows(flow.Entry)) errors.Add($"flow.entry '{flow.Entry}' is not a node", "flow.entry");
        foreach (var (i, edge) in flow.Edges.Index())
        {
            if (edge is null)
            {
                errors.Add("null flow edge", $"flow.edges[{i}]");
                continue;
            }
            var name = $"flow edge {edge.From}->{edge.To}";
            if (!Knows(edge.From)) errors.Add($"{name}: from is not a node", $"flow.edges[{i}]");
            if (!Knows(edge.To)) errors.Add($"{name}: to is not a node", $"flow.edges[{i}]");
            if (edge.When is not { IsValid: true }) errors.Add($"{name}: 'when' needs exactly one of itemGranted, moduleCompleted, signal", $"flow.edges[{i}]");
            if (string.IsNullOrEmpty(edge.Then)) edge.Then = FlowEdgeConfig.ThenNone;
            if (edge.Then is not (FlowEdgeConfig.ThenNone or FlowEdgeConfig.ThenHighlight or FlowEdgeConfig.ThenToast or FlowEdgeConfig.ThenAutoOpen))
                errors.Add($"{name}: unknown action '{edge.Then}'", $"flow.edges[{i}]");
        }

        bool Knows(string? nodeId) => campaign.Nodes.Exists(node => node?.NodeId == nodeId);
    }
}
