namespace Halvane.Framework;

/// <summary>How a price is shown.</summary>
public enum PackPriceKind { Items, SingleItem, Free, Store, Ads }

/// <summary>Why something can't be done now.</summary>
public enum BlockReason { None, NotAvailable, DailyLimit, WeeklyLimit, MonthlyLimit, SoldOut, NotInStore, NoAttempts, Nothing }

/// <summary>What the card of a pack shows.</summary>
/// <param name="Remaining">-1 for one that never runs out.</param>
/// <param name="SkipsAds">The player gets what videos pay for without watching them.</param>
public readonly record struct PackCardState(
    IPack? Pack, bool IsSoldOut, int Remaining, PackPriceKind Price, bool IsInStore, bool CanBuy, bool ShowsOldPrice, BlockReason BlockReason, int AdsWatched, bool SkipsAds)
{
    /// <summary>The player has too little of what it costs. Who tries to buy it all the same learns where to get more.</summary>
    public bool IsTooDear { get; init; }

    public ItemAmount SinglePrice => Price == PackPriceKind.SingleItem ? Pack!.Cost[0] : default;

    public int AdsCount => Pack?.Ads is { } ads ? Math.Max(1, ads.Count) : 0;
}

/// <summary>What came of an attempt to buy a pack; it tells of items, the store or a video, whichever took part.</summary>
public readonly record struct PackPurchase(TransactionResult? Items = null, StorePurchaseOutcome? Store = null, AdOutcome? Ad = null, int AdsWatched = 0)
{
    public bool IsSuccess => Store is { } store ? store == StorePurchaseOutcome.Succeeded : Items is { IsSuccess: true };

    public RewardReceipt? Receipt => Items is { IsSuccess: true } items ? items.Receipt : null;
}

/// <summary>A module that sells packs.</summary>
public interface IPackSeller
{
    IReadOnlyList<IPack> Packs { get; }

    /// <summary>The player is in the store, or watches a video for one of them.</summary>
    bool IsBuying { get; }

    /// <summary>Hands over a pack that was paid for in the store.</summary>
    TransactionResult GrantPaid(string packId);
}

/// <summary>A module that sells packs beside what it is there for, and can be asked for them when an item is missing.</summary>
public interface IItemPackSource
{
    bool SellsAny(IReadOnlyList<string>? itemIds);

    /// <param name="wanted">What is missing; packs that give it come first.</param>
    Task ShowPacksAsync(IReadOnlyList<string>? wanted, string? title, CancellationToken cancellation = default);
}

/// <summary>A module that helps by itself who lacks an item in it.</summary>
public interface IItemShortageHandler
{
    /// <summary>Says whether it has; else the player is shown where to get more.</summary>
    bool TryHandleShortage(IReadOnlyList<ItemAmount> missing);
}

/// <summary>A module that turns what others count into items.</summary>
public interface IValueConverter
{
    /// <summary>How near the next one of an item is; null for one that it doesn't give.</summary>
    ConverterProgress? ProgressTo(string itemId);
}

/// <param name="Gathered">Of what is counted, towards the next payout.</param>
/// <param name="DailyLimit">0 for none.</param>
public sealed record ConverterProgress(long Gathered, int Every, int PaidToday, int DailyLimit)
{
    public bool IsDoneToday => DailyLimit > 0 && PaidToday >= DailyLimit;
}
