using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What the player has saved in the piggy bank.</summary>
public sealed class PiggyBankPurchaseRewardHandler : IPurchaseRewardHandler
{
    public IEnumerable<ProductPackage> Products =>
    [
        new(Constant.kIAPPiggyBank_lv1a, "1.99") { Term = "Item/IAP_PACKAGE_PIGGY_BANK_1" },
        new(Constant.kIAPPiggyBank_lv2a, "4.99") { Term = "Item/IAP_PACKAGE_PIGGY_BANK_2" },
        new(Constant.kIAPPiggyBank_lv3a, "9.99") { Term = "Item/IAP_PACKAGE_PIGGY_BANK_3" },
    ];

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (!Constant.IsPiggyBankPackId(transaction.ProductId)) return null;
        var player = DataManager.Instance.playerData;
        // Nobody knows any more what a bank has held that was paid for and has gone since. A full one is never too little.
        var isGone = transaction.IsOwed && (player.WholePiggyDiamonds == 0 || !IsForCurrent(transaction));
        List<WSRewardSerializeData> rewards = [WSRewardSerializeData.CreateItemReward(diamond, isGone ? MetaEvent_20_Data.LimitOf(transaction.ProductId) : player.WholePiggyDiamonds)];
        if (MetaEvent_20_Data.Current is { IsEventRunning: true } bank && player.piggyLevelIndex < bank.MaxPiggyLevel)
            rewards.Add(WSRewardSerializeData.CreateItemReward(vipPoint, MetaEvent_20_Data.GetVipPointPiggyBank(player.piggyLevelIndex)));
        return rewards;
    }

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (!Constant.IsPiggyBankPackId(transaction.ProductId)) return false;
        // One that is paid late must not break the bank that has followed it meanwhile.
        if (IsForCurrent(transaction))
        {
            var player = DataManager.Instance.playerData;
            // What was saved while the store made up its mind falls out with the rest.
            if (transaction.Rewards?.FirstOrDefault(static reward => reward.ItemID == diamond)?.Quantity < player.WholePiggyDiamonds)
                transaction.UpdateRewards(TryGenerateSerializedRewards(transaction));
            player.OnPurchasePiggyBankSuccess();
        }
        DataManager.ExecuteSave();
        return true;
    }

    /// <summary>Each month has a bank of the same name.</summary>
    static bool IsForCurrent(InAppPurchaseTransaction transaction) =>
        MetaEvent_20_Data.Current is { } bank && bank.timeToActive <= DateTimeHelper.Instance.GetServerDateTime(transaction.Begun)
        && bank.IAPPackId(DataManager.Instance.playerData.piggyLevelIndex) is var current && (current == "" || current == transaction.ProductId);

    public void OnRewarded() => MessageBroker.Default.Publish(new MsgPiggyBankRefresh());
}
