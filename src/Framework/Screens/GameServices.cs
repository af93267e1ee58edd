namespace Halvane.Framework;

/// <summary>Where the pictures of campaigns come from. All of them are asked for by name and may be missing.</summary>
public interface ISkinArtService
{
    string? Art(string? skin, string? address);

    string? ItemIcon(string? skin, string? itemId);

    string? Banner(string? bannerId);
}

/// <summary>How an item looks in a cell.</summary>
public sealed record RewardLook(Grade Grade, int Stars = 0, string? Badge = null);

/// <summary>Knows how rare the game's items are.</summary>
public interface IRewardLookService
{
    RewardLook? LookOf(ItemAmount item);
}

/// <summary>Tells more of an item to who taps it.</summary>
public interface IItemDetailService
{
    bool HasDetail(ItemAmount item);

    /// <param name="cell">What was tapped.</param>
    void ShowDetail(ItemAmount item, RectTransform cell);
}

/// <summary>A place of the game where items can be had.</summary>
public sealed record GameItemSource(string Id, string Title, IReadOnlyList<string> Items);

/// <summary>Knows those places, and leads there.</summary>
public interface IGameItemSources
{
    IReadOnlyList<GameItemSource>? Find(IReadOnlyList<string> itemIds);

    void Open(GameItemSource source);
}

/// <summary>Knows where in the game the player can do what campaigns count, and leads there.</summary>
public interface IGameDeeds
{
    bool HasPlaceFor(string signalId);

    void Open(string signalId);
}

/// <summary>An event of the game, as it stands among campaigns.</summary>
/// <param name="Banner">Makes it as large as those; smaller ones have a row.</param>
/// <param name="Slogan">What a row says of it, such as why it is closed.</param>
public sealed record GameEventEntry(GameEventState State, string Title, string? Icon, string? Banner, IReadOnlyList<RewardPreviewEntry>? RewardPreview = null, string Slogan = "");

public interface IGameEvents
{
    IReadOnlyList<GameEventEntry> Current { get; }

    /// <summary>Ends when the player has left the event; says whether he is back where the list of events belongs.</summary>
    Task<bool> OpenAsync(string eventId, CancellationToken cancellation = default);
}
