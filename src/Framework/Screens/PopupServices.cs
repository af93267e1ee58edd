namespace Halvane.Framework;

/// <summary>Explains something.</summary>
public interface IInfoPopupService
{
    /// <summary>Ends when the player has closed it.</summary>
    Task ShowInfoAsync(string title, string text, CancellationToken cancellation = default);
}

/// <summary>Shows what is in a chest, or may be.</summary>
public interface IItemListPopupService
{
    /// <summary>Says whether the player has seen and closed it.</summary>
    Task<bool> ShowItemsAsync(string title, IReadOnlyList<ItemAmount> items, string? skin, CancellationToken cancellation = default);
}

/// <summary>Sells the packs of a module.</summary>
public interface IPackListService
{
    /// <summary>Ends when the player has closed the list. While one is open, no other opens.</summary>
    Task ShowPacksAsync(PackListRequest? request, CancellationToken cancellation = default);
}

/// <summary>The packs that a module wants to sell.</summary>
public sealed record PackListRequest
{
    public string InstanceId { get; init; } = "";
    public string CampaignId { get; init; } = "";
    public string NodeId { get; init; } = "";
    public string? Skin { get; init; }
    public string? Title { get; init; }
    public PackShop? Shop { get; init; }

    /// <summary>Asked at each purchase.</summary>
    public Func<bool>? IsPlayable { get; init; }

    /// <summary>Items that the player lacks.</summary>
    public IReadOnlyList<string>? Wanted { get; init; }

    /// <summary>Shows what was bought.</summary>
    public Func<RewardReceipt, CancellationToken, Task>? Present { get; init; }
    public Action? Purchased { get; init; }
}
