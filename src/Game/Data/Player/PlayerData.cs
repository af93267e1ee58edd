namespace Halvane.Game;

/// <summary>Who the player is, and what of his belongs to no ship, no pet and no bag: money, level, stamina, daily allowances.</summary>
public sealed partial class PlayerData : IDisposable
{
    /// <summary>The id of the player's social account, or that of the device as long as there is none.</summary>
    public string UserId => string.IsNullOrEmpty(socialId) ? "device" : socialId;

    public bool HasCreatedAccount => !string.IsNullOrEmpty(name);

    public bool IsLoggedOnGoogle => false;

    public bool IsGuest => true;

    public string SupportDateSend => "";

    /// <summary>Diamonds. Some of what is spent goes into the piggy bank.</summary>
    public int Diamond { get => diamond; set => diamond = value; }

    public int BlindBoxTicket { get => blindBoxTicket; set => blindBoxTicket = value; }

    public int DailySessionCount { get => _dailySessionCount; set => _dailySessionCount = value; }

    public bool IsAnyFreeOpenChest => false;

    public float GetBonusGold => hasGoldSeasonPerk ? 0.3f : 0;

    public int GetBonusRevive => hasReviveSeasonPerk ? 1 : 0;

    /// <summary>Sets a new player up.</summary>
    public void InitData()
    {
        level = 1;
        exp = 50;
    }

    /// <summary>Brings the profile up to date after it was loaded.</summary>
    public void ValidateData() => stackableItemNums ??= [];

    public void Dispose()
    {
    }

    /// <summary>Adds experience, and the levels that it is enough for.</summary>
    public void AddExp(int exp) => this.exp += exp;

    public bool IsPurchaseFromVersionOnwards(string versionCode) => false;
}

/// <summary>How many the player has of an item that has no field of its own.</summary>
public sealed class StackableItemNum
{
    public int quantity;
}

/// <summary>Tokens that were left when an event ended.</summary>
public sealed class TokenRemainEventData
{
    public List<StackableItemNum>? remainData;
    public string eventId = "", eventHash = "";
    public int eventType;
    public DateTime endTime, realClientTime;
    public string extentData = "";
}

/// <summary>A product that the player has bought.</summary>
public sealed class IAPTracker
{
    public string iapId = "";
    public DateTime purchasedDate;
    public string version = "", orderId = "";
}
