using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>What is kept of a campaign that the player has joined.</summary>
public sealed class CampaignSave
{
    public const int CurrentVersion = 1;

    [JsonProperty("v")] public int Version = CurrentVersion;
    [JsonProperty("revisionSeen")] public int RevisionSeen;
    [JsonProperty("joined")] public long JoinedAt;

    /// <summary>The name of the <see cref="ConfigOrigin"/> that it came from.</summary>
    [JsonProperty("origin")] public string? Origin;

    /// <summary>When it ended, if that was before its time.</summary>
    [JsonProperty("ended")] public long EndedAt;
    [JsonProperty("endReason")] public string? EndReason;

    /// <summary>The campaign's file, by which it goes on whatever becomes of the file.</summary>
    [JsonProperty("snapshot")] public JObject? Snapshot;

    /// <summary>What each module keeps for itself.</summary>
    [JsonProperty("nodes")] public Dictionary<string, JToken> Nodes = [];
    [JsonProperty("nodeStates")] public Dictionary<string, NodeStateSave> NodeStates = [];
    [JsonProperty("flow")] public JToken? Flow;
    [JsonProperty("pendingGrants")] public List<PendingGrant> PendingGrants = [];
    [JsonProperty("settled")] public bool IsSettlementDelivered;

    public NodeStateSave GetNodeState(string nodeId)
    {
        if (NodeStates.GetValueOrDefault(nodeId) is { } known) return known;
        return NodeStates[nodeId] = new();
    }

    public CampaignSave Normalize()
    {
        (Nodes, NodeStates, PendingGrants) = (Nodes ?? [], NodeStates ?? [], PendingGrants ?? []);
        PendingGrants.RemoveAll(static grant => grant is null);
        return this;
    }
}

public sealed class NodeStateSave
{
    /// <summary>When it first became active; 0 for never.</summary>
    [JsonProperty("activated")] public long ActivatedAt;
    [JsonProperty("completed")] public bool IsCompleted;
    [JsonProperty("result")] public string? ResultCode;
}

/// <summary>Rewards that the player has earned and not received yet.</summary>
public sealed class PendingGrant
{
    [JsonProperty("id")] public string Id = Guid.NewGuid().ToString("N");
    [JsonProperty("node")] public string NodeId = "";
    [JsonProperty("items")] public List<ItemAmount> Items = [];
    [JsonProperty("created")] public long CreatedAt;
    [JsonProperty("attempts")] public int Attempts;

    /// <summary>A show hands them over; if it doesn't, they come by themselves from then on.</summary>
    [JsonProperty("holdUntil")] public long HoldUntil;
}
