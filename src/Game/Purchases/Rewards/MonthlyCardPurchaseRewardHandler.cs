/*
 * Sells three card products and splits what a card holds by IsPerk. CardOf turns a product id into
 * its card, and null there makes the public methods answer null or false. Things to receive become
 * the serialized rewards, while perks are given directly in VerifyBeforeClaim, which also enters
 * the card in the player's data. DailyDiamond goes neither way: ToCome announces it as diamonds
 * per day for the card's active days.
 */
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>The monthly card and the premium cards.</summary>
public sealed class MonthlyCardPurchaseRewardHandler : IPurchaseRewardHandler
{
    // What a card lets its owner do as long as it lasts. It is nothing to receive.
    static bool IsPerk(WSItemNum reward) => reward.itemId is RemoveAds or SPEED_UP_PATROL_LIMIT or REMOVE_RV_ADS or DailyDiamond or BonusMaxFuel;

    /// <summary>
    /// Null if the product is no card or the card holds nothing. A card of perks alone gives an
    /// empty list instead. One with RemoveAds, DailyDiamond and 300 of another item gives a single
    /// entry, of 300.
    /// </summary>
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        CardOf(transaction.ProductId) is { Rewards.Count: > 0 } card
            ? [.. card.Rewards.Where(static reward => !IsPerk(reward)).Select(static reward => WSRewardSerializeData.CreateItemReward(reward.itemId, reward.quantity))] : null;

    public GoodsToCome? ToCome(string productId) => CardOf(productId) is { } card && card.Rewards.Find(static reward => reward.itemId == DailyDiamond) is { } daily
        ? new(Texts.Get("Till/DayByDay", card.ActiveDays), [new(diamond, daily.quantity)]) : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (CardOf(transaction.ProductId) is not { } card) return false;
        // False is for products that are no card; a known card that holds nothing throws instead,
        // before the player's data are touched.
        if (card.Rewards.Count == 0) throw new InAppPurchaseFailureException(transaction, "The card is empty");
        var player = DataManager.Instance;
        if (transaction.ProductId == Constant.kIAPMonthlyCardNew) DataHelper.ValidateNewMonthlyCardData(player, card);
        else DataHelper.PurchasePremiumCard(player, card.CardId);
        // The day's diamonds are collected where the card is shown.
        Rewards.Give(card.Rewards.Where(static perk => IsPerk(perk) && perk.itemId != DailyDiamond).Select(static perk => new WSRewardData(perk.itemId, perk.quantity)), "a card");
        var name = transaction.ProductId == Constant.kIAPMonthlySuperCard ? "super_monthly_card_purchased" : "monthly_card_purchased";
        ExceptionLogger.Guard(() => AnalyticEventManager.LogEvent(name, new Dictionary<string, string>
        {
            ["prompted"] = transaction.IsPrompted ? "1" : "0", ["player_lv"] = $"{player.playerData.level}", ["chapter_id"] = $"{player.storyModeData.currentStage}",
            ["count"] = $"{player.PremiumCardData.GetCounter(card.CardId)}",
        }));
        return true;
    }

    static PremiumCardInfo? CardOf(string productId) => productId switch
    {
        Constant.kIAPMonthlyCardNew => GameInformation.instance.MonthlyCardNewConfig.Find(static card => card.IapPackId == Constant.kIAPMonthlyCardNew),
        Constant.kIAPMonthlyCard => GameInformation.instance.GetCardInfo(PremiumCardData.Premium),
        Constant.kIAPMonthlySuperCard => GameInformation.instance.GetCardInfo(PremiumCardData.Super),
        _ => null,
    };
}
