namespace Halvane.Game;

/// <summary>What the remote configuration can change, by the names that it uses.</summary>
public static class RemoteConfigKey
{
    // Start-up, version and messages.
    public const string kVersion = "version_android";
    public const string kContinuousSave = "continuousSave";
    public const string kEnableCommunity = "enableCommunity";
    public const string kAppUpdateInfo = "appUpdateInfo";
    public const string kTestDeviceIds = "testDeviceIds";
    public const string kThankYouLetters = "ThankYouLettersConfig";
    public const string kforceShowBanner = "forceShowBanner";
    public const string kforceShowBannerVersion = "checkForceShowBannerVersion";
    public const string kLimitOfferLayout = "limit_offer_layout";
    public const string kNewMountModel = "test_new_mount_model";
    public const string kNewAchievementInGame = "test_new_achievement_in_game";

    // Video rewards and banners.
    public const string kDelayFirstViewReward = "delay_first_view_reward";
    public const string kRemainTimeRewardMana = "remain_time_reward_mana";
    public const string kRemainTimeRewardGold = "remain_time_reward_gold";
    public const string kRemainTimeRewardDiamond = "remain_time_reward_diamond";
    public const string kRemainTimeRewardLuckyWheel = "remain_time_reward_lucky_wheel";
    public const string kRemainTimeRewardEggDestroy = "remain_time_reward_egg_destroy";
    public const string kAdAfterResults = "ad_show_after_result";
    public const string kDelayShowCloseButtonBanner = "delayShowCloseButtonBanner";
    public const string kEnableBannerAtSplashScreen = "enableBannerAtSplashScreen";
    public const string kInterstitialCountToPopupMonthlyCard = "interstitialCountToPopupMonthlyCard";

    // Battle.
    public const string kViewAdsRevive = "view_ads_revive";
    public const string kReviveCountdownTime = "ReviveCountdownTime";
    public const string kCoinDropStoryModeMultiplier = "coinDropStoryModeMultiplier";
    public const string kMaxCoinDropTimeStoryMode = "maxCoinDropTimeStoryMode";
    public const string kCustomDailyBattleGiftBoxInfo = "customDailyBattleGiftBoxInfo";
    public const string kEnemyArmourRatio = "enemyArmourRatio";
    public const string kCustomCoinDropConfig = "customCoinDropConfig";
    public const string kCustomStoryModeData = "customStoryModeData";
    public const string kCustomExtraStageData = "customExtraStageData";
    public const string kCustomTimeSummonMagicChest = "customTimeSummonMagicChest";

    // Piggy bank and patrol.
    public const string kenablePiggyRV = "enablePiggyRV";
    public const string kmaxPiggyAdsPerDay = "maxPiggyAdsPerDay";
    public const string kPiggyAdsEarn = "piggyAdsEarn";
    public const string kmaxTimeSpeedUpPatrol = "maxTimeSpeedUpPatrol";
    public const string kmaxDurationSpeedUpPatrol = "maxDurationSpeedUpPatrol";

    // Chapter packs and VIP.
    public const string kChapterPackReward = "chapterPackReward_v2";
    public const string kLoseTimeAutoPopupChapterPackMin = "loseTimeAutoPopupChapterPackMin";
    public const string kLoseTimeAutoPopupChapterPackMax = "loseTimeAutoPopupChapterPackMax";
    public const string kStageUnlockAutoPopupChapterPack = "stageUnlockAutoPopupChapterPack";
    public const string kVipLevelInfo = "VipLevelInfo";

    // Events.
    public const string kValueEventInGame00Guests = "ValueEventInGame00";
    public const string kValueEventInGame01Carriers = "ValueEventInGame01";
    public const string kValueEventInGame04CollectLetter = "ValueEventInGame04";
    public const string kValueEventInGame07PowerUps = "ValueEventInGame07";
    public const string kValueMetaEvent04BuyEggExchangeReward = "ValueMetaEvent04";
    public const string kValueMetaEvent05GachaSale = "ValueMetaEvent05";
    public const string kValueMetaEvent06ChangeGachaDropRate = "ValueMetaEvent06";
    public const string kValueMetaEvent18BonusOnDiamondPackage = "ValueMetaEvent18";
    public const string kValueMetaEvent19BonusOnGoldPackage = "ValueMetaEvent19";
    public const string kValueMetaEvent20PiggyBank = "ValueMetaEvent20_PiggyBank_Reworks";
    public const string kValueMetaEvent21ChangePetWeight = "ValueMetaEvent21";
    public const string kValueMetaEvent22ChangeEquipmentWeight = "ValueMetaEvent22";
    public const string kValueMetaEventDoubleFirstBuyDiamond = "ValueMetaEvent_DoubleFirstBuyDiamond";
    public const string kValueMetaEventShipShardChest = "ValueMetaEvent_ShipShardChest";
    public const string kValueMetaEventMountBanner = "ValueMetaEventMountBanner";
    public const string kValueMetaEventBlackFriday = "ValueMetaEventBlackFriday";
    public const string kValueMetaEventTreasureLadderSeasonal = "ValueMetaEventTreasureLadderSeasonal";
    public const string kValueMetaEventPersonalizedMountBanner = "ValueMetaEventPersonalizedMountBanner";
    public const string kValueMetaEventBlindBox = "ValueMetaEventBlindBox";
    public const string kValueMetaEventThreadOfFate = "ValueMetaEventThreadOfFate";
    public const string kValueLiveOpsEvents = "ValueLiveOpsEvents";

    // Offers and shops.
    public const string kFreeStarterOffer = "freeStarterOffer";
    public const string kFreeSpecialOffer = "freeSpecialOffer";
    public const string kFreeDailyOffer = "freeDailyOffer";
    public const string kFreeWeeklyOffer = "freeWeeklyOffer";
    public const string kFreeDailyData = "freeDailyData";
    public const string kDiamondPackMin = "diamond_pack_min";
    public const string kLoginPackDelay = "loginpack_delay";
    public const string kLoginPackShowAt = "loginpack_show_at";
    public const string kMountShardPackConfig = "mountShardPackConfig";
    public const string kPlayGameOfferMinRequired = "playgameoffer_min_required";
    public const string kPlayGameOfferMaxRequired = "playgameoffer_max_required";
    public const string kCashShopInfoOffset = "cashShopInfoOffset";
    public const string kGoldTimeSetConfig = "goldTimeSetConfig";
    public const string kGemTimeSetConfig = "diamondTimeSetConfig";
    public const string kPremiumCardDiamondConfig = "premiumMonthlyCardDiamondConfig";
    public const string kShopChestGuaranteeByStar = "shopChestGuaranteeByStarV2";
    public const string kEnableGuaranteeShop = "enableGuaranteeShop";
    public const string kShopDiamondOnTop = "shopDiamondOnTop";
    public const string kFreeDailyRefreshTurn = "freeDailyRefreshTurn";
    public const string kLimitRefreshDailyShop = "limitRefreshDailyShop";
    public const string kFreeEggCountdownTime = "freeEggCountdownTime";
    public const string kFreeEggDroneCountdownTime = "freeEggDroneCountdownTime";
    public const string kFreeEggEquipmentCountdownTime = "freeEggEquipmentCountdownTime";
    public const string kFreePremiumEggEquipmentCountdownTime = "freePremiumEggEquipmentCountdownTime";
    public const string kFreePremiumEggDroneCountdownTime = "freePremiumEggDroneCountdownTime";
    public const string kPricePremiumDrone = "pricePremiumDrone";
    public const string kPricePremiumEquipment = "pricePremiumEquipment";
    public const string kShopChestPremiumCoutdownAtBegin = "shopChestPremiumCoutdownAtBegin";
    public const string kShopChestCommonCoutdownAtBegin = "shopChestCommonCoutdownAtBegin";
    public const string kShipShardChestReward = "shipShardChestReward";

    // League.
    public const string kEnableLeagueMeta = "enableLeagueMeta";
    public const string kLeagueEnergyCost = "leagueEnergyCost";
    public const string kLeagueSeasonMetaBoost = "leagueSeasonMetaBoost";
    public const string kLeagueSeasonMetaBoostSequence = "leagueSeasonMetaBoostSequence";
    public const string kLeagueSeasonMetaConstant = "leagueSeasonMetaConstant";
    public const string kLeagueSeasonMetaEvent = "leagueSeasonMetaEvent";

    // Ships, gold and rewards.
    public const string kLimitRefreshLuckywheel = "limitRefreshLuckywheel";
    public const string kGoldEarnPerVideoOffset = "goldEarnPerVideoOffset";
    public const string kGeneralWeightRandomSoulStoneV2 = "generalWeightRandomSoulStoneV2";
    public const string kCustomMountInfo = "customMountInfo";
    public const string kDailyStreakConfig = "dailyStreakConfig";

    // Ads by segment.
    public const string kSegmentBannerAdRulesets = "segmentBannerAdRulesets";
    public const string kSegmentInterstitialAdRulesets = "segmentInterstitialAdRulesets";
    public const string kSegmentRewardVideoAdRulesets = "segmentRewardVideoAdRulesets";
    public const string kSegmentLuckyWheelAdRulesets = "segmentLuckyWheelAdRulesets";
    public const string kSegmentVideoAdBoxRulesets = "segmentVideoAdBoxRulesets";
    public const string kSegmentGachaponAdRulesets = "segmentGachaponAdRulesets";
    public const string kSegmentAdStationRulesets = "segmentAdStationRulesets";
    public const string kAdsWaterfallConfig = "AdsWaterfallConfig";
}
