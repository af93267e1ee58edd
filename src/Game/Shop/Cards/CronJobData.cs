namespace Halvane.Game;

/// <summary>A reward that comes again and again. Saves of old versions have them for the cards that were bought then.</summary>
public sealed class CronJobData
{
    public string JobId = "";
    public ExcuteType ExcuteType;
    public DateTime StartDate, ExpiredDate, NextTask;
    public bool IsActive;
    public List<WSItemNum> listRewards = [];

    /// <summary>The card that brings it.</summary>
    public string ExtentData = "";
}

public enum ExcuteType { None, ResetOnNewDay, ResetOnNewDayLocalTime, SpecificTime }

public sealed partial class DataManager
{
    /// <summary>The card as its owner was promised it: with the diamonds a day of its time, if it is an old one.</summary>
    public PremiumCardInfo CardAsBought(PremiumCardInfo card)
    {
        var promised = _listCronJobs?.FindLast(job => job.ExtentData == card.CardId && job.ExcuteType is ExcuteType.ResetOnNewDay or ExcuteType.ResetOnNewDayLocalTime)
            ?.listRewards.Find(static reward => reward.itemId == ItemInfo.ItemID.diamond);
        return promised is null ? card : card with { Rewards = [.. card.Rewards.Select(reward => reward.itemId == ItemInfo.ItemID.DailyDiamond ? new(reward.itemId, promised.quantity) : reward)] };
    }

    /// <summary>The card is over, and with it what it promised.</summary>
    public void RemovePremiumCard(PremiumCardDataElement card)
    {
        PremiumCardData.PurchasedCards.Remove(card);
        _listCronJobs?.RemoveAll(job => job.ExtentData == card.cardId);
    }
}
