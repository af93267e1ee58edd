namespace Halvane.Framework;

/// <summary>The table of contents of a feed: every campaign that is live for one game.</summary>
public sealed record FeedIndex(
    int FeedVersion, string? GameId, string? Env, string? GeneratedAtUtc, int PollSeconds, FeedSettings Settings, FeedLocalization? Localization, IReadOnlyList<FeedEntry> Campaigns);

/// <param name="Bytes">0 where nobody says how large it is.</param>
/// <param name="Paused">Hidden from players, until it goes on.</param>
public sealed record FeedEntry(string CampaignId, int Revision, string? Status, string? StartUtc, string? EndUtc, string File, string Sha256, long Bytes, bool Paused);

/// <summary>How campaigns are shown.</summary>
/// <param name="EntryMode">See <see cref="HudEntry"/>.</param>
/// <param name="HubUnlockStage">How far the player must have come to see any.</param>
/// <param name="ListOrder">Campaigns that stand before the others.</param>
public sealed record FeedSettings(string? EntryMode, int HubUnlockStage, IReadOnlyList<string> ListOrder)
{
    public static readonly FeedSettings Empty = new(null, 0, []);
}

/// <summary>The languages that campaigns speak.</summary>
public sealed record FeedLocalization(string DefaultLanguage, IReadOnlyList<FeedLanguage> Languages)
{
    public const string English = "en-US";

    public FeedLanguage? Find(string? language) => string.IsNullOrEmpty(language) ? null : Languages.FirstOrDefault(one => one.Language.Equals(language, StringComparison.OrdinalIgnoreCase));
}

public sealed record FeedLanguage(string Language, int Revision, string File, string Sha256, long Bytes);
