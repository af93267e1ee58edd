/*
 * Holds the ledger of one module's packs and works out how each pack looks on its card and whether
 * it can be bought. CardState brings together the ledger's counts, the store, the ad service and
 * the player's items; BlockReasonOf explains a card that can't be bought. These methods change
 * nothing: buying is in the other part of the class, which sets IsBuying, and CardState reads it.
 */
namespace Halvane.Framework;

/// <summary>Sells the packs of one module.</summary>
public sealed partial class PackShop(IReadOnlyList<IPack>? packs, PackSave? save, IModuleItems items)
{
    public const string AdPlacement = "liveops_pack";

    /// <summary>
    /// Packs and save may be null, since PackLedger puts empty ones in their place; items may not.
    /// </summary>
    readonly IModuleItems items = items ?? throw new ArgumentNullException(nameof(items));

    /// <summary>
    /// Counts in the save object that was passed in, so its owner sees each purchase there.
    /// </summary>
    public PackLedger Ledger { get; } = new(packs, save);

    /// <summary>The store or a video is at it; nothing else can be bought meanwhile.</summary>
    public bool IsBuying { get; set; }

    public static bool IsInStore(IPack? pack, IStoreService? store) => pack?.Iap is { } iap && store?.IsAvailable(iap.ProductId) is true;

    public static bool HasAds(IAdService? ads) => ads is { IsAvailable: true };

    /// <summary>Whether a pack gives one of some items.</summary>
    public static bool Gives(IPack? pack, IReadOnlyCollection<string>? itemIds) => itemIds is { Count: > 0 } && pack?.Rewards?.Any(reward => itemIds.Contains(reward.ItemId)) is true;

    /// <param name="isPlayable">Whether the module may sell now.</param>
    public bool CanTryBuy(IPack? pack, bool isPlayable) => pack is not null && isPlayable && !Ledger.IsSoldOut(pack);

    /// <param name="canShowIcon">The card can show a price of one item by its picture.</param>
    public PackCardState CardState(IPack? pack, bool isPlayable, IStoreService? store, bool canShowIcon, IAdService? ads = null)
    {
        var (isSoldOut, isInStore) = (Ledger.IsSoldOut(pack), IsInStore(pack, store));
        // The first match wins, so the last two kinds are left for item prices. SingleItem needs
        // exactly one cost line, because SinglePrice reads Cost[0].
        var price = pack.IsIap() ? PackPriceKind.Store
            : pack.IsAds() ? PackPriceKind.Ads
            : pack.IsFree() ? PackPriceKind.Free
            : !isSoldOut && canShowIcon && pack?.Cost is { Count: 1 } ? PackPriceKind.SingleItem : PackPriceKind.Items;
        // Too few items don't block a purchase: with 40 of 100 gold, CanBuy is true, the reason is
        // None and IsTooDear is true.
        var canBuy = !IsBuying && CanTryBuy(pack, isPlayable) && (!pack.IsIap() || isInStore) && (!pack.IsAds() || HasAds(ads));
        return new(pack, isSoldOut, Ledger.GetRemaining(pack), price, isInStore, canBuy,
            ShowsOldPrice: isInStore && !isSoldOut && pack!.Iap!.DiscountPercent > 0,
            canBuy ? BlockReason.None : BlockReasonOf(pack, isPlayable, store, ads),
            pack.IsAds() ? Ledger.GetWatched(pack) : 0,
            SkipsAds: pack.IsAds() && HasAds(ads) && ads!.SkipsAds)
                { IsTooDear = canBuy && price is PackPriceKind.SingleItem or PackPriceKind.Items && !CanAfford(pack) };
    }

    /// <summary>
    /// The first true case wins, so a sold-out pack that is also missing in the store says SoldOut.
    /// The last case covers a null pack and one that waits for another purchase to end.
    /// </summary>
    public BlockReason BlockReasonOf(IPack? pack, bool isPlayable, IStoreService? store, IAdService? ads) => 0 switch
    {
        _ when !isPlayable => BlockReason.NotAvailable,
        _ when Ledger.IsSoldOut(pack) => BlockReason.SoldOut,
        _ when pack.IsIap() && !IsInStore(pack, store) || pack.IsAds() && !HasAds(ads) => BlockReason.NotInStore,
        _ => BlockReason.NotAvailable,
    };

    /// <summary>All packs, those that give what the player lacks first.</summary>
    public List<IPack> OrderFor(IReadOnlyCollection<string>? itemIds) => [.. Ledger.Packs.Where(static pack => pack is not null).OrderBy(pack => !Gives(pack, itemIds))];

    /// <summary>
    /// Amounts don't matter: a pack that gives 1 of an item counts even if 50 are missing.
    /// </summary>
    public bool AnyGives(IReadOnlyList<ItemAmount>? missing) => missing is not null && Ledger.Packs.Any(pack => Gives(pack, [.. missing.Select(static line => line.ItemId)]));

    public bool CanAfford(IPack? pack) => pack is not null && !pack.IsIap() && (pack.IsFree() || items.CanAfford(pack.Cost));
}
