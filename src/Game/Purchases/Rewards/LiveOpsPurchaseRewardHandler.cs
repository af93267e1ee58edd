using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Gives what the live-ops modules have put into their packs.</summary>
public interface ILiveOpsPacks
{
    /// <summary>Whether somebody has begun to buy a pack by this product.</summary>
    bool HasPending(string productId);

    /// <summary>What is in it.</summary>
    IReadOnlyList<ItemAmount> ContentsOf(string productId);

    /// <summary>Null if it can't be given now; it is given later then.</summary>
    Task<RewardReceipt?> GrantPaidAsync(string productId, CancellationToken cancel);
}

/// <summary>Packs and passes of the live-ops modules.</summary>
public sealed class LiveOpsPurchaseRewardHandler : IPurchaseRewardGranter
{
    public const string ScreenLabel = "liveops";

    RewardReceipt? given;

    public IEnumerable<ProductPackage> Products => LiveOpsIapProducts.All;

    // Their screens may sell what others know by name.
    public bool IsAskedFirst => true;

    /// <summary>What is in the pack that somebody is about to buy, the campaign's own items with it.</summary>
    public static Part[] PicturesOf(string productId, float side) => KitParts.ItemCells(Packs?.ContentsOf(productId), skin: null, side);

    static ILiveOpsPacks? Packs => ServiceLocator.TryGet<ILiveOpsPacks>(out var packs) ? packs : null;

    // As long as no module runs there is nothing to give, and so nothing is to be paid.
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) => Packs is not null && Claims(transaction) ? [] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction) => Claims(transaction);

    public async Task<bool> TaskGrantRewards(InAppPurchaseTransaction transaction, CancellationToken cancel)
    {
        given = Packs is { } packs ? await packs.GrantPaidAsync(transaction.ProductId, cancel) : null;
        if (given is null) MessageBroker.Default.Publish(new MsgPurchaseFailed(transaction.ProductId, PurchaseFailureReason.Unknown));
        return given is not null;
    }

    public async Task<bool> TaskPresentRewards(CancellationToken cancel)
    {
        var receipt = given;
        given = null;
        if (receipt is not { Items.Count: > 0 } || !ServiceLocator.TryGet<IRewardService>(out var rewards)) return false;
        await rewards.PresentAsync(receipt, cancel);
        return true;
    }

    /// <summary>A screen that names itself sells its own products; of the others these are known by their names.</summary>
    static bool Claims(InAppPurchaseTransaction transaction) => transaction.ScreenLabel switch
    {
        ScreenLabel => true,
        "" => LiveOpsIapProducts.IsLiveOpsProduct(transaction.ProductId) || (Packs?.HasPending(transaction.ProductId) ?? false),
        _ => false,
    };
}
