namespace Halvane.Game;

/// <summary>The packs that can be had once in their time.</summary>
public sealed class SpecialPackPurchaseRewardHandler : IPurchaseRewardHandler
{
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        PackOf(transaction)?.RewardsNow.Select(static reward => reward.ToSerializedData()).ToList();

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return false;
        DataManager.Instance.cashShopData.FinishBoughtSpecialPack(pack.packageId);
        return true;
    }

    static WeeklyPackInfo? PackOf(InAppPurchaseTransaction transaction) => GameInformation.instance.cashShopInfo.weeklyPacks.Find(pack => pack.packageId == transaction.ProductId);
}
