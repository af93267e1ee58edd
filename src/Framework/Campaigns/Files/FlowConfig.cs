namespace Halvane.Framework;

/// <summary>In which order a campaign's modules open.</summary>
public sealed class FlowConfig
{
    [JsonProperty("entry")] public string? Entry;
    [JsonProperty("edges")] public List<FlowEdgeConfig> Edges = [];
}

/// <summary>What has to happen at one module to open another.</summary>
public sealed class FlowEdgeConfig
{
    public const string ThenNone = "none", ThenHighlight = "highlight", ThenToast = "toast", ThenAutoOpen = "autoOpen";

    [JsonProperty("from")] public string From = "";
    [JsonProperty("to")] public string To = "";
    [JsonProperty("when")] public FlowTrigger? When;
    [JsonProperty("then")] public string? Then = ThenNone;
    [JsonProperty("repeatable")] public bool Repeatable;
}

/// <summary>One of the three.</summary>
public sealed class FlowTrigger
{
    [JsonProperty("itemGranted")] public string? ItemGranted;
    [JsonProperty("moduleCompleted")] public string? ModuleCompleted;
    [JsonProperty("signal")] public string? Signal;

    [JsonIgnore] public bool IsValid => new[] { ItemGranted, ModuleCompleted, Signal }.Count(static one => !string.IsNullOrEmpty(one)) == 1;
}
