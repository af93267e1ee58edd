namespace Halvane.Game;

/// <summary>The packs of the story's chapters.</summary>
public sealed class ChapterPackPurchaseRewardHandler : IPurchaseRewardHandler
{
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        // A chest of ship parts is what the pack is bought for.
        PackOf(transaction)?.rewards.OrderByDescending(static reward => reward.item is { } item && ItemInfo.IsShipShardChest(item.infoId)).Select(static reward => reward.ToSerializedData()).ToList();

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return false;
        DataManager.Instance.shopData.AddBoughtChapterPack(pack.chapter);
        return true;
    }

    static ChapterPackInfo? PackOf(InAppPurchaseTransaction transaction) => GameInformation.instance.GetChapterPackInfos().Find(pack => pack.FullPackId == transaction.ProductId);
}
