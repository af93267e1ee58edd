using Halvane.Framework;
using Newtonsoft.Json;

namespace Halvane.Game.Debug.Sandbox;

/// <summary>With what the sandbox begins: <c>Quellmark/sandbox.json</c> in the folder that <c>--data</c> names. What it doesn't say is as usual.</summary>
public sealed class SandboxSettings
{
    const string FileName = "Quellmark/sandbox.json";

    /// <summary>Campaign files in place of those that ship with the game.</summary>
    [JsonProperty("campaignFiles")] public List<string> CampaignFiles = [];

    /// <summary>Whether all of them have begun a minute ago; else each has its own dates.</summary>
    [JsonProperty("startCampaignsNow")] public bool StartCampaignsNow = true;

    /// <summary>Whether everything begins afresh each time.</summary>
    [JsonProperty("resetSaveOnPlay")] public bool ResetSaveOnPlay = true;

    /// <summary>For a purse that is empty.</summary>
    [JsonProperty("startingItems", ObjectCreationHandling = ObjectCreationHandling.Replace)] public List<ItemAmount> StartingItems = [new("gold", 1000)];

    /// <summary>What campaigns ask of the player, such as <c>LastPlayingDate</c>.</summary>
    [JsonProperty("playerFields")] public Dictionary<string, long> PlayerFields = [];

    public static SandboxSettings Read() => DataFolder.PathOf(FileName) is var path && File.Exists(path) ? QuellmarkJson.Deserialize<SandboxSettings>(File.ReadAllText(path)) ?? new() : new();

    public IEnumerable<(string Name, string Text)> Campaigns =>
        (CampaignFiles.Count == 0 ? HvCampaignFiles.Shipped : CampaignFiles.Where(IsThere).Select(static path => (path, File.ReadAllText(path))))
        .Append((nameof(SampleClickerDefinition), SampleClickerDefinition.Campaign));

    /// <summary>The others are played all the same.</summary>
    static bool IsThere(string path)
    {
        if (File.Exists(path)) return true;
        Log.Error($"[Sandbox] There is no file {Path.GetFullPath(path)}");
        return false;
    }

    public SimplePlayerFieldService Player
    {
        get
        {
            var player = new SimplePlayerFieldService();
            foreach (var (name, value) in PlayerFields)
                if (!string.IsNullOrWhiteSpace(name)) player.Values[name.Trim()] = value;
            return player;
        }
    }
}
