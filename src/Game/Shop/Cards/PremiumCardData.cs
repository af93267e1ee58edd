namespace Halvane.Game;

/// <summary>The premium cards that the player has, and how often he has bought each.</summary>
public sealed class PremiumCardData : IDaily
{
    public const string Premium = "monthly.premium.card", Super = "monthly.premium.card.super";

    public List<PremiumCardDataElement> PurchasedCards = [];
    public List<PremiumCardBoughtCounter>? PurchasedCardsCounter;

    /// <summary>Whether the super card was bought when it gave something else.</summary>
    public bool HadReceiveSuperCardVariant;

    public PremiumCardDataElement? GetCard(string cardId) => PurchasedCards.Find(card => card.cardId == cardId);

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        ResetData();
        MessageBroker.Default.Publish(new MsgRefreshMonthlyCardView());
    }

    /// <summary>A new day: cards that are surely over go, the others bring their diamonds again.</summary>
    public void ResetData()
    {
        var player = DataManager.Instance;
        var over = TrustedTime.Current.MaySettlePaid ? PurchasedCards.FindAll(static card => !card.IsSubscription && card.Expires != default && card.RemainedTimeSpan <= TimeSpan.Zero) : [];
        foreach (var card in over) player.RemovePremiumCard(card);
        player.CanReceiveFreeDailyDiamond = true;
        player.CanReceiveDailyDiamond |= DataHelper.IsPurchasedCardAndAvailable(player, Premium);
        player.CanReceiveSuperDailyDiamond |= DataHelper.IsPurchasedCardAndAvailable(player, Super);
        if (over.Count == 0) return;
        HadReceiveSuperCardVariant = false;
        MessageBroker.Default.Publish(new MsgRefreshFreeAd());
    }

    public void AddCounter(string cardId)
    {
        var counters = PurchasedCardsCounter ??= [];
        if (counters.Find(one => one.cardId == cardId) is not { } counter) counters.Add(counter = new() { cardId = cardId });
        counter.count++;
    }

    public int GetCounter(string cardId) => PurchasedCardsCounter?.Find(one => one.cardId == cardId)?.count ?? 0;
}

/// <summary>A card that the player has.</summary>
public sealed class PremiumCardDataElement
{
    public DateTime PurchaseDate;

    /// <summary>Only cards of old saves have it; it is their end then.</summary>
    public DateTime ExpiredDate;

    /// <summary>The end: when a day begins.</summary>
    public DateTime ExpiredTimeForSanFrancisco;
    public string cardId = "";
    public int QuickClaimPatrolBonus;
    public string ExtentData = "";
    public bool IsSubscription;
    public DateTime SubcriptionExpireDate;

    public DateTime Expires => IsSubscription ? SubcriptionExpireDate : ExpiredDate != default ? ExpiredDate : ExpiredTimeForSanFrancisco;

    public TimeSpan RemainedTimeSpan => Expires - DateTimeHelper.Instance.GetTimeNow();
}

public sealed class PremiumCardBoughtCounter
{
    public string cardId = "";
    public int count;
}
