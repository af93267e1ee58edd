/*
 * Finds the card by product id, gives its VIP points as the reward, and lets VerifyBeforeClaim
 * enter the card itself in the player's data. OnRewarded then tells listeners to refresh. A
 * product without a card gives null or false.
 */
namespace Halvane.Game;

/// <summary>No adverts, for a while or for good.</summary>
public sealed class RemoveAdPurchaseRewardHandler : IPurchaseRewardHandler
{
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        CardOf(transaction) is { } card ? [WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, card.VipPoint)] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (CardOf(transaction) is not { } card) return false;
        DataHelper.ValidateRemoveAdData(DataManager.Instance, card);
        return true;
    }

    public void OnRewarded() => MessageBroker.Default.Publish(new MsgRefreshFreeAd());

    static RemoveAdsCardInfo? CardOf(InAppPurchaseTransaction transaction) => GameInformation.instance.RemoveAdsConfig.Find(card => card.IAPPackId == transaction.ProductId);
}
