namespace Halvane.Game;

/// <summary>The player's lucky wheel: what stands on it, and how often it still turns today.</summary>
public sealed partial class LuckyWheelData : IDaily, IFeatureAnalyticStorage
{
    const string FeatureName = "lucky_wheel";
    const int BattlesAfterVisit = 2;

    public int spinLeft;
    FeatureAnalyticSerializableData? _featureAnalytic;

    /// <summary>What can be won, place by place.</summary>
    public List<StackableItemData>? rewards;
    public List<int>? listSlotIndex;

    /// <summary>From then on filling it anew costs nothing.</summary>
    public DateTime refreshTime;
    public int refreshPrice, numberOfFreeRoll, numberOfAdsWatched;
    public bool dontShowAgainToday;
    public DateTime lastWatchAdsTime;
    public int currentSelectedPosition, countRefreshInDay, freeAdUsed;

    /// <summary>Battles until two are over since the last visit. It is only kept: the home screen marks what can be taken.</summary>
    public int gameCountLeft;

    static LuckyWheelInfo myInfo => GameInformation.instance.luckyWheelInfo;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    /// <summary>What a place brings now. A wheel may stand for weeks: its gold keeps up with the story.</summary>
    public StackableItemData Prize(int place) =>
        rewards![place] is { infoId: ItemInfo.ItemID.gold } gold && myInfo.listSlot[listSlotIndex![place]].poolItem.Find(static item => item.myType == ItemLuckyWheelInfo.Type.Gold) is { } item
            ? new(gold.infoId, Math.Max(gold.quantity, item.finalQuantity)) : rewards[place];

    public float refreshTimeLeft { set => refreshTime = Now.AddSeconds(value); }

    public bool CanRefreshFree => refreshTime <= Now;

    /// <summary>Sets it up for a new player.</summary>
    public void InitData()
    {
        (numberOfFreeRoll, numberOfAdsWatched, refreshTime, refreshPrice) = (myInfo.numberOfFreeRollPerDay, 0, Now, myInfo.refreshPrice);
        Fill();
    }

    /// <summary>The player has seen it and left what there was: it doesn't ask again at once.</summary>
    public void WasVisited() => gameCountLeft = BattlesAfterVisit;

    public void ValidateData()
    {
        if (listSlotIndex?.Count != myInfo.listSlot.Count || rewards?.Count != listSlotIndex.Count) InitData();
        // A clock that was ahead must not keep anybody waiting.
        if (refreshTime > Now.AddSeconds(myInfo.refreshTimeLeft)) refreshTimeLeft = myInfo.refreshTimeLeft;
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => ResetOnNewDay();

    public void ResetOnNewDay()
    {
        (numberOfAdsWatched, numberOfFreeRoll) = (0, myInfo.numberOfFreeRollPerDay);
        (dontShowAgainToday, freeAdUsed, lastWatchAdsTime, currentSelectedPosition, gameCountLeft) = (false, 0, default, 0, 0);
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = FeatureName;
        return _featureAnalytic ??= new();
    }
}
