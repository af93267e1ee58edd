using Newtonsoft.Json;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>A card that gives something every day for as long as it lasts.</summary>
public sealed record PremiumCardInfo
{
    public string CardId { get; init; } = "";

    public string NameTerm { get; init; } = "";

    public int ActiveDays { get; init; }

    /// <summary>The store's name for it.</summary>
    public string IapPackId { get; init; } = "";

    public List<WSItemNum> Rewards { get; init; } = [];

    /// <summary>What the sale leaves of the old price: 0.25 for a quarter.</summary>
    public float SaleOff { get; init; }

    public int totalDiamondsWorth { get; init; }
}

/// <summary>What the remote configuration changes in a card.</summary>
public sealed record PremiumCardInfoDiamond
{
    public string CardId { get; init; } = "";
    public int dailyDiamond { get; init; }
    public int instantDiamond { get; init; }
    public int freeAdsLuckyWheelPerDay { get; init; }
    public int freeAdsRevivePerDay { get; init; }
    public int bonusMaxFuel { get; init; }
    public float SaleOff { get; init; }

    /// <summary>What a card gives now.</summary>
    public static PremiumCardInfoDiamond Of(PremiumCardInfo card)
    {
        var (rules, isSuper) = (GameInformation.instance, card.CardId == PremiumCardData.Super);
        return new()
        {
            CardId = card.CardId, instantDiamond = Many(diamond), dailyDiamond = Many(DailyDiamond), bonusMaxFuel = Many(BonusMaxFuel),
            freeAdsLuckyWheelPerDay = isSuper ? rules.freeAdsLuckyWheelPerDay : 0, freeAdsRevivePerDay = isSuper ? rules.freeAdsRevivePerDay : 0,
        };

        int Many(ItemInfo.ItemID item) => card.Rewards.Find(reward => reward.itemId == item)?.quantity ?? 0;
    }

    /// <summary>Changes what the card gives already, and adds nothing to it.</summary>
    public PremiumCardInfo LaidOver(PremiumCardInfo card) => card with
    {
        Rewards = [.. card.Rewards.Select(reward => reward.itemId switch
        {
            diamond => new(diamond, instantDiamond),
            DailyDiamond => new(DailyDiamond, dailyDiamond),
            BonusMaxFuel => new(BonusMaxFuel, bonusMaxFuel),
            _ => reward,
        })],
    };
}

public sealed partial class GameInformation
{
    Overlay<PremiumCardInfoDiamond[]> CardChanges => field ??= new(
        RemoteConfigKey.kPremiumCardDiamondConfig, remote => JsonConvert.DeserializeObject<PremiumCardInfoDiamond[]>(remote)!, () => []);

    PremiumCardInfoDiamond? SuperCardChanges => CardChanges.Value.LastOrDefault(change => change.CardId == PremiumCardData.Super);

    public List<PremiumCardInfo> CardInfos =>
        [.. Table<List<PremiumCardInfo>>("premium-cards").Select(card => CardChanges.Value.LastOrDefault(change => change.CardId == card.CardId)?.LaidOver(card) ?? card)];

    public PremiumCardInfo? GetCardInfo(string cardId) => CardInfos.Find(card => card.CardId == cardId);

    // The super card's owners may spin and revive so often a day without an advert.
    public int freeAdsLuckyWheelPerDay
    {
        get => SuperCardChanges is { freeAdsLuckyWheelPerDay: > 0 and var remote } ? remote : field;
        init;
    } = 3;

    public int freeAdsRevivePerDay
    {
        get => SuperCardChanges is { freeAdsRevivePerDay: > 0 and var remote } ? remote : field;
        init;
    } = 2;
}
