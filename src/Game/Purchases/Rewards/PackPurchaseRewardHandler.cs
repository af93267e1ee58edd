/*
 * Looks the pack up by product id, lists its rewards, and on VerifyBeforeClaim notes the purchase
 * in the player's shop data. An unknown product gives null or false.
 */
namespace Halvane.Game;

/// <summary>The packs for new players.</summary>
public sealed class PackPurchaseRewardHandler : IPurchaseRewardHandler
{
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        PackOf(transaction)?.AllRewards().Select(static reward => reward.ToSerializedData()).ToList();

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return false;
        var shop = DataManager.Instance.shopData;
        // The first configured pack has its own record; any other pack goes to the second, made
        // with index 1 if absent.
        if (pack == GameInformation.instance.starterPackInfos[0]) (shop.starterPackData ??= new()).OnBuyPackSuccess();
        else (shop.starterPackData_2 ??= new() { starterIndex = 1 }).OnBuyPackSuccess();
        return true;
    }

    static StarterPackInfo? PackOf(InAppPurchaseTransaction transaction) => GameInformation.instance.GetStarterPackInfoByProductId(transaction.ProductId);
}
