using Newtonsoft.Json.Linq;

namespace Halvane.Game;

// The keys of the main save file, in the order in which it has them. What is a JToken is an older version's: live events take
// what they need from there (DataManager.Events.cs).
public sealed partial class DataManager
{
    public int levelBeforeLeavingHome = -1;
    public List<StackableItemData>? tmpLevelUpRewards;
    public float musicVolume = 1, soundVolume = 1;
    public PositionOfButtonSkillInGame positionOfButtonSkillInGame;
    public PositionOfPowerIndicatorInGame positionOfPowerIndicatorInGame;
    public TriggerConditionSkillInGame triggerConditionSkillInGame;
    public float sensitivity = 2.25f;
    public bool canUseForceTouchForIOS, canUseDoubleFinger;
    public int currentDialogStoryMode;
    public bool isPayingUser;
    public int bestScoreInWeek2;

    /// <summary>The player's best result in the league that its server doesn't know yet.</summary>
    public WSLeaderBoardItem? cachedBestTeam;

    LeaderboardDataV2? _leaderboardDataV2;
    public bool didShowTreasureHuntTutorial, didShowDialogueFirstTimeFailedInStoryMode, didShowPermissionIOSTut;
    public bool didRefuseToReceiveNotification, needShowEndlessModeTutorial, didShowRescueHostageTutorial;
    public bool didOpenDungeon, didShowLeagueModeTutorialThroughStarter;
    RemindRatingData? _remindRatingData;
    public BattleDefaultTab battleDefaultTab;
    int _countLeagueGameStart, _countLeagueGameOver, _countLoginReward, _countGachaMount, _countGachaPet, _countGachaEquipment;
    double _recordTotalRevenue, _recordLastRevenue;
    public int totalBattleEnter;
    List<CommunityProgress>? _communityProgress;
    public int loginCount, finishedDailyMissionCount;
    public StepByStepTutorialStageV2 stepByStepTutorialStageV2;
    public DateTime lastLogedInDate, lastSaveTime, lastRefuseSavePopup, lastDateOnline;
    public float timezoneOffset;
    public int rewardVersion;
    public DateTime lastReceiveEndSeasonReward;
    public int interstitialAdsPoint;
    public DateTime currentLeagueDate, nextSeasonPassDate;
    FreeDailyData? _freeDailyData;
    public List<ShopItemTracker>? ShopItemTrackers;
    public bool CanReceiveFreeDailyDiamond = true;
    public DateTime LastTimeReceiveFreeDailyDiamond;
    public bool CanReceiveDailyDiamond, CanReceiveSuperDailyDiamond;
    public RemoveAdsData? RemoveAdsData;
    public MonthlyCardData? MonthlyCardData;
    AdditionalFeatureAnalyticCollection? _featureAnalyticCollection;
    public int saveVersionCode, SaveBundleVersionCode;
    StoryModeData? _storyModeData;
    MissionData? _missionData;
    AchievementData? _achievementData;
    PlayerData? _playerData;
    InventoryData? _inventoryData;
    MountData? _mountData;
    PetData? _petData;
    MosslingdexData? _mosslingdexData;
    public EventInGame_04_Data? eventInGame_04_Data;
    public JToken? metaEvent_04_Data, metaEvent_05_Data, metaEvent_06_Data, metaEvent_18_Data;
    public JToken? metaEvent_19_Data, metaEvent_20_Data, metaEvent_21_Data, metaEvent_22_Data;
    public JToken? metaEvent_DoubleFirstBuyDiamond, metaEvent_ShipShardChest, metaEventBlackFriday, metaEventTreasureLadderSeasonal;
    public JToken? _metaEventMountBanner, _metaEventPersonalizedMountBanner, metaEventBlindBoxData, metaEventThreadOfFateData;
    PlayerSessionData? _playerSessionData;
    RandomProvider? _randomProvider;
    GamePlayAdditionalRewardData? _gamePlayAdditionalRewardData;
    MailBoxData? _mailBoxDataData;
    UpdateAnnouncementData? _updateAnnouncementData;
    ShopData? _shopData;
    VideoAdData? _videoAdData;
    AdStationData? _adStationData;
    DailyStreakData? _dailyStreakData;
    PremiumCardData? _premiumCardData;
    public List<CronJobData>? _listCronJobs;
    AdsLuckyWheelData? _adsLuckyWheelData;
    TreasureHuntV2Data? _treasureHuntV2Data;
    LuckyWheelData? _luckyWheelData;
    WSGetCashShopDataResponse? _cashShopData;
    EndlessModeRewardData? _endlessModeRewardData;
    DailyLoginRewardData? _dailyLoginRewardData;
    BlindBoxData? _blindBoxData;
    public int totalMonsterKilled;
    ThankYouLetterHistory? _compensationData;
    double _totalRewardedAdRevenueBeforeBBAdComplete3;

    /// <summary>When the player's things last began a new day. It is saved with what that day has brought, so that a kill brings neither twice.</summary>
    public DateTime lastBegunDay;

    /// <summary>Gift codes that have brought their gifts, as long as the server may not know it: see <see cref="ReceivedGifts"/>.</summary>
    public List<string>? receivedGiftCodes;

    /// <summary>The marks of the backup that this game was last saved to or loaded from, and of one of which it isn't known whether it arrived.</summary>
    public string backupMark = "", triedBackupMark = "";

    /// <summary>What the player had and had done when that backup was made: see <see cref="HasNewsForBackup"/>.</summary>
    public string backedUpDeeds = "";
}
