namespace Halvane.Framework;

/// <summary>Where a configuration came from.</summary>
public enum ConfigOrigin { None, Feed, RemoteConfig, Local, Debug }

/// <summary>The campaigns as they stood at one moment.</summary>
/// <param name="Campaigns">The JSON text of each campaign file.</param>
/// <param name="EndsMissingCampaigns">Campaigns of the same origin that are not in it have ended.</param>
/// <param name="Version">Tells one content from another.</param>
public sealed record ConfigSnapshot(ConfigOrigin Origin, IReadOnlyList<string> Campaigns, bool EndsMissingCampaigns, string Version)
{
    public static readonly ConfigSnapshot Empty = new(ConfigOrigin.None, [], false, "");

    public IReadOnlySet<string> PausedCampaigns { get; init; } = new HashSet<string>();

    public bool IsPaused(string? campaignId) => campaignId is not null && PausedCampaigns.Contains(campaignId);
}
