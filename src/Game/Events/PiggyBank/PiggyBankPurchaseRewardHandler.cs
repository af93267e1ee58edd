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
        List<WSRewardSerializeData> rewards = [WSRewardSerializeData.CreateItemReward(diamond, player.WholePiggyDiamonds)];
        if (MetaEvent_20_Data.Current is { IsEventRunning: true } bank && player.piggyLevelIndex < bank.MaxPiggyLevel)
            rewards.Add(WSRewardSerializeData.CreateItemReward(vipPoint, MetaEvent_20_Data.GetVipPointPiggyBank(player.piggyLevelIndex)));
        return rewards;
    }

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (!Constant.IsPiggyBankPackId(transaction.ProductId)) return false;
        // One that is paid late must not break the bank that has followed it meanwhile.
        var player = DataManager.Instance.playerData;
        if (MetaEvent_20_Data.Current?.IAPPackId(player.piggyLevelIndex) is { } current && (current == "" || current == transaction.ProductId)) player.OnPurchasePiggyBankSuccess();
        DataManager.ExecuteSave();
        return true;
    }

    public void OnRewarded() => MessageBroker.Default.Publish(new MsgPiggyBankRefresh());
}
