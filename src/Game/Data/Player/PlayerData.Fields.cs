/*
 * Holds the state that the profile's methods share. Nullable lists such as stackableItemNums are
 * read as empty and created on the first write. Some fields have a property or method that keeps a
 * rule with them, and writing the field directly skips that rule.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

// What the main save file has of the profile, in its order. What is a JToken is an older version's, and is kept as it was read.
public sealed partial class PlayerData
{
    public int SupportSaveDataVersion { get; set; } = 1;

    public string socialId = "";
    public int gold, genericShipPart;
    public JToken? tokenRemainEventData;
    /// <summary>
    /// Assigning this directly tells live events nothing of what is spent; the Diamond property
    /// does.
    /// </summary>
    public int diamond;
    public int piggyLevelIndex;
    public List<PiggySpentTracker>? listPiggySpent;
    public bool CanStealPiggy = true;
    int blindBoxTicket;
    public int socialPoint, medal, shieldItem, petDoubleExpItem;
    public string name = "", avatarUrl = "";
    public int level, staminaPackCount, changeNameCount, exp;
    public bool hasEggHatchSeasonPerk, hasUsedDailyEggHatch;
    public int dailyEggHatchUsed;
    public bool hasEggChangeDropRateSeasonPerk, hasGoldSeasonPerk, hasDoublePetEXPPerk, hasFreeDailyShopRefreshPerk;
    public bool hasIncreaseEquipmentUpgradeRatePerk, hasReviveSeasonPerk;
    /// <summary>
    /// freeDailyRefreshUseCount counts down what is left today, unlike dailyEggHatchUsed, which
    /// counts up to its limit.
    /// </summary>
    public int freeDailyRefreshUseCount, totalLoginTime;
    public DateTime firstLoginTime, lastShowAOATime, lastLostFocusTime;
    public int sessionCount;
    public bool settedFirstLoginTime;
    public DateTime nextEggHatchPerkTime;
    public List<IAPReceipt>? listPurchaseReceipt = [];
    public List<IAPTracker> listPurchasedIAP = [];
    public List<SerializedPurchaseTransaction>? _pendingTransactions = [];
    public List<StackableItemNum>? stackableItemNums;
    public DateTime lastTimeClickCloseBannerButton;
    public float lifeTimeInSeconds;
    public ulong TotalPlayingDays;
    public DateTime LastPlayingDate;
    public ulong _totalPlayingDaysAnalytic;
    public long _unixLastPlayingDateAnalytic;
    public FeatureAnalyticSerializableData? _loginFeatureAnalytic, _seasonPassFeatureAnalytic;
    int _dailySessionCount;
    WSStaminaInfo? _staminaInfo;
    public VipData vipData = new();
    public SeasonPassData? seasonPassData = new();
    public int usedFreeReviveCount, usedFreeReviveSkipRvCount, countPopupPremiumForInterstitial, interstitialShowOnDay;
    List<string> allPremiumCardIds = ["monthly.premium.card", "monthly.premium.card.super"];
    /// <summary>
    /// Starts at the minimum date, not at zeroTime, so the first reCaculateStamina finds far more
    /// points due than are missing. With a million due and 30 missing it adds 30, and the time
    /// becomes zeroTime.
    /// </summary>
    public DateTime timeToRegainStamina;
    SegmentPlayerConfig? _segmentConfig;
}
