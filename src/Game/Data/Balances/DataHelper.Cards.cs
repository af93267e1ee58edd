using static Halvane.Game.RemoveAdsCardInfo;

namespace Halvane.Game;

// Cards and packs that last for a while, and what they spare their owner.
public static partial class DataHelper
{
    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    public static bool IsPurchasedCardAndAvailable(DataManager player, string cardId) => player.PremiumCardData.GetCard(cardId) is { } card && card.Expires > Now;

    /// <summary>Whether the player owns the super card, which gives rewards without their videos.</summary>
    public static bool ShouldRemoveRewardVideoAd(DataManager player) => IsPurchasedCardAndAvailable(player, PremiumCardData.Super);

    public static bool IsActiveRemoveAdsPack(DataManager player) => player.RemoveAdsData is { } bought && (bought.IsBuyRemoveAdsPermanent || !bought.IsExpired);

    public static bool HasMonthlyCard(DataManager player) => player.MonthlyCardData is { IsExpired: false };

    public static bool CanSkipBannerAd(DataManager player) => HasCard(player) || player.RemoveAdsData is { IsFreeBannerAdsPermanent: true };

    public static bool CanSkipInterstitialAd(DataManager player) => HasCard(player) || player.RemoveAdsData is { IsFreeInterstitialAdsPermanent: true };

    /// <summary>Whether the player has paid for anything that keeps adverts away for now.</summary>
    static bool HasCard(DataManager player) =>
        IsActiveRemoveAdsPack(player) || HasMonthlyCard(player) || ShouldRemoveRewardVideoAd(player) || IsPurchasedCardAndAvailable(player, PremiumCardData.Premium);

    /// <summary>Speed-ups of the patrol that the player's cards add to each day.</summary>
    public static int GetAllQuickClaimPatrolBonus(DataManager? player) =>
        player is null ? 0
        : player.PremiumCardData.PurchasedCards.Where(static card => card.Expires > Now).Sum(static card => card.QuickClaimPatrolBonus)
            + (HasMonthlyCard(player) ? QuickClaimsOf(GameInformation.instance.MonthlyCardNewConfig[0]) : 0);

    static int QuickClaimsOf(PremiumCardInfo card) => card.Rewards.Find(static reward => reward.itemId == ItemInfo.ItemID.SPEED_UP_PATROL_LIMIT)?.quantity ?? 0;

    /// <summary>A premium card was paid. One that still runs lasts longer.</summary>
    public static void PurchasePremiumCard(DataManager player, string cardId)
    {
        var (clock, cards, info) = (DateTimeHelper.Instance, player.PremiumCardData, GameInformation.instance.GetCardInfo(cardId)!);
        // Today counts as a whole day.
        var today = clock.FromSanFranciscoToServerTime(clock.NextResetDaySanFranciscoTime.AddDays(-1));
        var running = cards.GetCard(cardId) is { } known && known.Expires > Now ? known : null;
        cards.PurchasedCards.RemoveAll(card => card.cardId == cardId);
        cards.PurchasedCards.Add(new()
        {
            cardId = cardId, PurchaseDate = Now, ExpiredTimeForSanFrancisco = (running?.Expires ?? today).AddDays(info.ActiveDays),
            QuickClaimPatrolBonus = QuickClaimsOf(info),
        });
        cards.AddCounter(cardId);
        // Who has collected today's diamonds does not get them again.
        if (cardId == PremiumCardData.Super) player.CanReceiveSuperDailyDiamond |= running is null;
        else player.CanReceiveDailyDiamond |= running is null;
        player.playerData.reCaculateStamina();
        DataManager.ExecuteSave();
    }

    public static void ValidateNewMonthlyCardData(DataManager player, PremiumCardInfo card)
    {
        var owned = player.MonthlyCardData ??= new() { CanReceiveDailyDiamond = true };
        owned.ExpireTime = Later(owned.ExpireTime).AddDays(card.ActiveDays);
        player.playerData.reCaculateStamina();
    }

    public static void ValidateRemoveAdData(DataManager player, RemoveAdsCardInfo card)
    {
        var owned = player.RemoveAdsData ??= new();
        (owned.IsFreeBannerAdsPermanent, owned.IsFreeInterstitialAdsPermanent) = (card.BannerAdsTimeType == TimeType.LifeTime, card.InterstitialAdsTimeType == TimeType.LifeTime);
        if (card.DurationTimeType == TimeType.LifeTime) owned.IsBuyRemoveAdsPermanent = true;
        else owned.ExpireTime = Later(owned.ExpireTime).AddDays(card.Duration);
    }

    static DateTime Later(DateTime end) => end > Now ? end : Now;
}
