using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Where the game's campaigns come from.</summary>
public sealed class LiveOpsSettings
{
    public const string EnvDev = "dev", EnvStaging = "staging", EnvPreprod = "preprod", EnvProd = "prod";

    /// <summary>An address, or, for developers, a folder of this machine; empty for no feed.</summary>
    [JsonProperty("baseUrl")] public string? BaseUrl;
    [JsonProperty("gameId")] public string? GameId;
    [JsonProperty("env")] public string Env = EnvProd;
    [JsonProperty("requestTimeoutSeconds")] public int RequestTimeoutSeconds = 15;

    /// <summary>What each kind of module is told at first, for who begins a campaign.</summary>
    [JsonProperty("defaultConfigs")] public Dictionary<string, JObject> DefaultConfigs = [];

    /// <summary>Whether a developer has said where from. Then a folder will do, or a line that others can write on.</summary>
    [JsonIgnore] public bool IsOverridden;

    [JsonIgnore] public bool HasFeed => !string.IsNullOrWhiteSpace(BaseUrl) && !string.IsNullOrWhiteSpace(GameId) && !string.IsNullOrWhiteSpace(Env);
    [JsonIgnore] public bool IsRemoteFeed => IsRemoteUrl(BaseUrl);
    [JsonIgnore] public string FeedRoot => FeedRootOf(Env);

    public static bool IsRemoteUrl(string? address) => address?.Trim() is { } url
        && (url.StartsWith("https://", StringComparison.OrdinalIgnoreCase) || url.StartsWith("http://", StringComparison.OrdinalIgnoreCase));

    public static string EnvLabel(string env) => env switch { EnvDev => "Dev", EnvStaging => "Staging", EnvPreprod => "Pre-Production", EnvProd => "Production", _ => env };

    public string FeedRootOf(string env) => $"{(BaseUrl ?? "").Trim().TrimEnd('/')}/v1/{env}/{GameId}/";
}
