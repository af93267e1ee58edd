/*
 * Hands over packs for items or nothing, for money, or for watched videos. PurchaseAsync picks the
 * way by the pack's price and fills the matching part of PackPurchase. The way by money has two
 * halves: StartIapAsync ends with the store's answer, and GrantPaid gives the pack in a call of
 * its own. While the store or a video runs, IsBuying is set and PurchaseAsync refuses another
 * attempt, but GrantPaid still works.
 */
namespace Halvane.Framework;

// The ways to a pack. Each counts it in the same step that gives it.
public sealed partial class PackShop
{
    static readonly TransactionResult Refused = new(TransactionOutcome.NotActive, null);

    /// <summary>For items, or for nothing.</summary>
    public TransactionResult Buy(string packId, bool isPlayable) =>
        !isPlayable || Ledger.CheckPurchase(packId, out var pack) is not null || pack.IsIap() || pack.IsAds()
            ? Refused
            : items.Transact(pack!.Cost, pack.Rewards, () => Ledger.RecordPurchase(pack));

    /// <summary>What was paid for is given, whether it is sold out or not.</summary>
    public TransactionResult GrantPaid(string packId) => Ledger.Find(packId) is { } pack ? Give(pack) : Refused;

    public TransactionResult GiveAdsPack(IPack pack) => Give(pack);

    /// <summary>Only begins the purchase: the pack comes by <see cref="GrantPaid"/>, when the store says that it is paid.</summary>
    public async Task<StorePurchaseOutcome> StartIapAsync(string packId, bool isPlayable, string campaignId, string nodeId, IStoreService? store, CancellationToken cancellation = default)
    {
        // Being sold out stops a new payment here, before the store is asked; GrantPaid leaves
        // that check out for one already made.
        if (!isPlayable || Ledger.CheckPurchase(packId, out var pack) is not null || !pack.IsIap()) return StorePurchaseOutcome.Failed;
        return IsInStore(pack, store) ? await store!.PurchaseAsync(pack.Iap!.ProductId, new(campaignId, nodeId, packId), cancellation) : StorePurchaseOutcome.Unavailable;
    }

    public async Task<PackPurchase> PurchaseAsync(
        string packId, bool isPlayable, string campaignId, string nodeId, IStoreService? store, IAdService? ads = null, CancellationToken cancellation = default)
    {
        if (IsBuying) return new(Items: Refused);
        var pack = Ledger.Find(packId);
        if (pack.IsAds()) return await WatchAdAsync(packId, isPlayable, ads, cancellation);
        return pack.IsIap() ? new(Store: await WhileBuying(() => StartIapAsync(packId, isPlayable, campaignId, nodeId, store, cancellation))) : new(Items: Buy(packId, isPlayable));
    }

    public async Task<PackPurchase> WatchAdAsync(string packId, bool isPlayable, IAdService? ads, CancellationToken cancellation = default)
    {
        if (!isPlayable || !HasAds(ads) || Ledger.CheckPurchase(packId, out var pack) is not null || !pack.IsAds()) return new(Items: Refused);
        var needed = Math.Max(1, pack.Ads!.Count);
        // Reached when a campaign lowers the count: with 3 of 5 videos watched and now 3 needed,
        // the pack is given without another one.
        if (Ledger.GetWatched(pack) >= needed) return new(Items: GiveAdsPack(pack));

        var outcome = await WhileBuying(() => ads!.ShowRewardedAsync(AdPlacement, cancellation));
        if (outcome != AdOutcome.Rewarded) return new(Ad: outcome, AdsWatched: Ledger.GetWatched(pack));
        // The campaign may have changed while the video ran.
        if (Ledger.CheckPurchase(packId, out pack) is not null || !pack.IsAds()) return new(Items: Refused, Ad: outcome);
        // This video isn't in the ledger yet, hence the + 1: with 2 watched and 3 needed, it gives
        // the pack, and RecordPurchase clears the count.
        if (ads!.SkipsAds || Ledger.GetWatched(pack) + 1 >= needed) return new(Items: GiveAdsPack(pack), Ad: outcome);
        var counted = items.Transact([], [], () => Ledger.RecordAdWatched(pack));
        // Items stays null for a video that was merely counted, so IsSuccess is false until the
        // pack itself is given.
        return new(counted.IsSuccess ? null : counted, Ad: outcome, AdsWatched: Ledger.GetWatched(pack));
    }

    TransactionResult Give(IPack pack) => items.Transact([], pack.Rewards, () => Ledger.RecordPurchase(pack));

    /// <summary>
    /// The finally frees the shop also when the store or the video throws or is cancelled;
    /// otherwise PurchaseAsync would refuse from then on.
    /// </summary>
    async Task<T> WhileBuying<T>(Func<Task<T>> buy)
    {
        IsBuying = true;
        try
        {
            return await buy();
        }
        finally
        {
            IsBuying = false;
        }
    }
}
