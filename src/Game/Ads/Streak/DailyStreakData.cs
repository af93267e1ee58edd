using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>When there is a scarf of the day.</summary>
public sealed class DailyStreakConfiguration
{
    /// <summary>The map of the story from which on there is one.</summary>
    public int StageUnlock = 26;

    /// <summary>Battles of the day that come before it.</summary>
    public int AmountPlayRequest = 1;

    /// <summary>Seconds from the game's start.</summary>
    public float DelayTimeWhenStart;

    /// <summary>Seconds between two films.</summary>
    public float DelayEachAds = 5;
}

/// <summary>The scarf of the day: four presents that the player has chosen, one for each film that he watches.</summary>
public sealed class DailyStreakData : IDaily, IFeatureAnalyticStorage
{
    public const int MAX_STEP = 4;

    /// <summary>How the analytics know who sells the four.</summary>
    public const string IAP_PURCHASE_UI = "daily_streak";

    const string RewardedAdPlacement = "custom_daily_streak";

    /// <summary>Cards that spare others don't spare these.</summary>
    public static RequestAdData Film => new(ForceShow: true, IsNewMonthlyCardActive: false, RewardedAdPlacement);

    public static readonly string PackId = $"{Constant.packageId}.ad.streak";

    public bool IsPlayedTutorial;

    /// <summary>Tells one day from another.</summary>
    public string ID = $"{Guid.NewGuid()}";

    /// <summary>The day on which the player last began to buy all four.</summary>
    public string? _cachedIdBeforePurchase;

    /// <summary>For each stripe, what he may choose among.</summary>
    public List<List<WSRewardSerializeData>>? AvailableRewards;

    public List<WSRewardSerializeData>? SelectedRewards;
    public bool HasShownPopupToday;

    /// <summary>The stripe that the next film brings.</summary>
    public int CurrentStep;

    public FeatureAnalyticSerializableData? _featureAnalytic;

    /// <summary>As it was when the player first came: nobody's scarf is taken away again.</summary>
    public DailyStreakConfiguration? _configuration;

    static DataManager Player => DataManager.Instance;

    static int CurrentMap => Player.storyModeData.currentMap;

    public DailyStreakConfiguration Configuration
    {
        get
        {
            if (_configuration is not null) return _configuration;
            ExceptionLogger.Guard(() => _configuration = JsonConvert.DeserializeObject<DailyStreakConfiguration>(BackendServices.GetValueRemoteConfig(RemoteConfigKey.kDailyStreakConfig)));
            return _configuration ??= new();
        }
    }

    public bool IsUnlocked => CurrentMap >= Configuration.StageUnlock && (HasShownPopupToday
        || Player.PlayerSessionData.PlayCount >= Configuration.AmountPlayRequest
        && DateTimeHelper.Instance.GetTotalsSecondNow() - DateTimeHelper.Instance.StartGameTimestamp >= Configuration.DelayTimeWhenStart);

    public bool IsNotify => IsUnlocked && !HasShownPopupToday;

    public bool IsClaimedAllRewards => SelectedRewards is { } chosen && CurrentStep >= chosen.Count;

    /// <summary>Whether what is paid now was begun on the day of this scarf.</summary>
    public bool IsMatchCachedId => _cachedIdBeforePurchase == ID;

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => ResetOnNewDay();

    public void ResetOnNewDay() => (ID, HasShownPopupToday, AvailableRewards, SelectedRewards, CurrentStep) = ($"{Guid.NewGuid()}", false, null, null, 0);

    public List<List<WSRewardSerializeData>> GetAvailableReward()
    {
        if (AvailableRewards is not null) return AvailableRewards;
        var pools = GameInformation.instance.DailyStreakConfiguration;
        var pool = pools.FindLast(static pool => CurrentMap >= pool.RequiredMapIndex) ?? pools[0];
        SelectedRewards = null;
        return AvailableRewards = pool.StreakTiers.ConvertAll(static tier => tier.ConvertAll(static choice => choice.GetReward(CurrentMap)));
    }

    /// <param name="id">The day for which he has chosen. If another has begun meanwhile, he must choose again.</param>
    public bool AssignSelectedReward(string id, List<WSRewardSerializeData> rewards)
    {
        if (id != ID) return false;
        SelectedRewards = rewards;
        DataManager.ExecuteSave();
        return true;
    }

    /// <summary>Shows a film and gives the next present for it.</summary>
    /// <param name="onClaimed">Hears what the player got.</param>
    public void ProcessClaimRewardThroughAds(Action<List<WSRewardData>> onClaimed)
    {
        if (SelectedRewards is not { } chosen || IsClaimedAllRewards) return;
        var (day, reward) = (ID, chosen[CurrentStep]);
        RewardAdHelper.TaskShowAds(Film, onAdRewarded: () =>
        {
            // A film that ends on the next day still brings what it was watched for.
            if (day == ID) CurrentStep++;
            var received = Rewards.Give([reward.ToWSRewardData()], "the scarf of the day");
            DataManager.ExecuteSave();
            onClaimed(received);
        }).Forget();
    }

    /// <summary>All four at once, for money.</summary>
    public Task TaskProcessRewardPurchased()
    {
        _cachedIdBeforePurchase = ID;
        return PurchaseManager.Instance.TaskInitiatePurchase(new(PackId) { ScreenLabel = IAP_PURCHASE_UI });
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = "ads_daily_streak";
        return _featureAnalytic ??= new();
    }
}

/// <summary>The whole scarf, sold at once.</summary>
public sealed class DailyStreakPurchaseRewardHandler : IPurchaseRewardHandler
{
    static DailyStreakData Streak => DataManager.Instance.DailyStreakData;

    public IEnumerable<ProductPackage> Products => [new(DailyStreakData.PackId, "0.99") { Term = "Scarf/Pack" }];

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (transaction.ProductId != DailyStreakData.PackId) return null;
        var chosen = Streak.SelectedRewards;
        // What comes by mail brings something also to those who have chosen nothing today, or have got it all.
        if (transaction.IsOwed) chosen ??= Streak.GetAvailableReward().ConvertAll(static row => row[0]);
        else if (Streak.IsClaimedAllRewards) return null;
        return chosen?.ConvertAll(static reward => reward.Clone());
    }

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (transaction.ProductId != DailyStreakData.PackId) return false;
        // One that is paid on another day leaves that day's scarf to be watched for.
        if (Streak.IsMatchCachedId) Streak.CurrentStep = DailyStreakData.MAX_STEP;
        return true;
    }
}
