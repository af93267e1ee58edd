using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

/// <summary>What the player has of the blind box: where he stands, what he carries, and what he had from its shop.</summary>
public sealed partial class BlindBoxData
{
    /// <summary>He took part before the event was for those further on.</summary>
    public bool IsUnlockByOldCondition;

    /// <summary>Today's videos for tickets.</summary>
    public int TimesDailyWatchAds;

    /// <summary>Bombs since he has paid his way in.</summary>
    public int BombBoxOpenTimes;

    /// <summary>The packs that he has had: the free one, that of this event and that of today.</summary>
    public bool IsClaimedRewardFree, IsPurchasedPackLimit, IsPurchasedPackDailyLimit;

    /// <summary>He was there today.</summary>
    public bool HadFirstDailySessionOpenBlindBoxShop, HadFirstDailySessionOpenBlindBoxPanel;

    int _currentRound, _currentMap;

    /// <summary>His way through the rooms; null while he is on none.</summary>
    public BlindBoxSessionData? BlindBoxSessionData;

    static BlindBoxConfig Config => GameInformation.instance.BlindBox;

    public int CurrentRound => _currentRound;

    public int CurrentMap => _currentMap;

    /// <summary>The rounds that he has behind him.</summary>
    public int TotalRound => Config.mapRoundConfigs.Take(_currentMap).Sum() + _currentRound;

    /// <summary>What he has in the bag, and after the last room what waits behind it.</summary>
    public IEnumerable<WSRewardSerializeData> Won => BlindBoxSessionData is not { } session ? [] : session.HasReachedFinalMap ? session.Inventory.Append(session.FinalReward!) : session.Inventory;

    public void ResetDaily()
    {
        TimesDailyWatchAds = 0;
        IsPurchasedPackDailyLimit = HadFirstDailySessionOpenBlindBoxShop = HadFirstDailySessionOpenBlindBoxPanel = false;
    }

    /// <summary>He stands before the first room again, with nothing in his bag.</summary>
    public void ForgetWay() => (BlindBoxSessionData, _currentRound, _currentMap) = (null, 0, 0);

    /// <summary>The next event begins anew.</summary>
    public void ResetData()
    {
        ForgetWay();
        var player = DataManager.Instance.playerData;
        DataHelper.UpdateBalance(player, ItemID.EventBlindBoxTicket, -player.BlindBoxTicket);
        ResetDaily();
        BombBoxOpenTimes = 0;
        IsUnlockByOldCondition = IsClaimedRewardFree = IsPurchasedPackLimit = false;
        DataManager.ExecuteSave();
    }
}

/// <summary>A way through the rooms.</summary>
public sealed class BlindBoxSessionData
{
    /// <summary>How often the player has paid for a bomb.</summary>
    public int ReviveCount;

    /// <summary>He has come through the last room.</summary>
    public bool HasReachedFinalMap;

    /// <summary>A bomb ticks, and he has not said yet what to do.</summary>
    public bool IsOpenedBomb;

    /// <summary>What he carries. One bomb can cost him all of it.</summary>
    public List<WSRewardSerializeData> Inventory = [];

    /// <summary>What waits behind the last room; it stays the same although he comes further in the story.</summary>
    public WSRewardSerializeData? FinalReward;

    /// <summary>What is left in this room.</summary>
    public List<BlindBoxRewardInfo> CachePoolRewardInfoAtMap = [];

    /// <summary>The boxes on the table; none before they are first looked at.</summary>
    public List<WSRewardSerializeDataEventBlindBox> CacheRewardInCurrentRound = [];

    /// <summary>Puts something into the bag, to others of its kind.</summary>
    public void AddInventory(WSRewardSerializeData reward)
    {
        if (Inventory.Find(one => one.ItemID == reward.ItemID) is { } alike) alike.Quantity += reward.Quantity;
        else Inventory.Add(reward.Clone());
    }
}
