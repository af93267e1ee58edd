namespace Halvane.Framework;

/// <summary>How far the player has come in a campaign's flow.</summary>
public sealed class FlowSave
{
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("unlocked")] public HashSet<string> Unlocked = [];

    /// <summary>Steps that happen once, and have.</summary>
    [JsonProperty("fired")] public HashSet<string> Fired = [];

    /// <summary>Modules to be pointed at until they are opened.</summary>
    [JsonProperty("highlighted")] public HashSet<string> Highlighted = [];

    public FlowSave Normalize()
    {
        (Unlocked, Fired, Highlighted) = (Unlocked ?? [], Fired ?? [], Highlighted ?? []);
        return this;
    }
}
