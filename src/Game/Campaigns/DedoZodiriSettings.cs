using Halvane.Framework;

namespace Halvane.Game;

/// <summary>How campaigns live in this game: <c>content/tables/campaigns.json</c>.</summary>
public sealed record DedoZodiriSettings
{
    /// <summary>Where they come from.</summary>
    public LiveOpsSettings LiveOps { get; init; } = new();

    /// <summary>What of the player's they may take.</summary>
    public List<string> SpendableItems { get; init; } = ["gold", "diamond"];

    /// <summary>Whose names the others on their boards have, who only seem to play.</summary>
    public BotNameCatalog BotNames { get; init; } = new();

    public List<string> BotAvatars { get; init; } = [];

    public int BotsWithoutAvatarPercent { get; init; } = 25;

    /// <summary>When their day begins, after midnight UTC.</summary>
    public long DayResetOffsetSeconds { get; init; } = 32400;

    /// <summary>So long they wait at the start for a time that is certain.</summary>
    public float TrustedTimeWaitSeconds { get; init; } = 10;

    /// <summary>Hosts, with all below them, from which pictures may come.</summary>
    public List<string> ImageHosts { get; init; } = [];

    public int ImageMaxKilobytes { get; init; } = 2048;
    public int ImageMaxPixels { get; init; } = 2048;
    public int ImageTimeoutSeconds { get; init; } = 15;
    public int ImageCacheMegabytes { get; init; } = 30;
}

public sealed partial class GameInformation
{
    public DedoZodiriSettings CampaignSettings => Table<DedoZodiriSettings>("campaigns");
}
