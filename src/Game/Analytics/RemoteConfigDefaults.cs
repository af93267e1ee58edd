using Newtonsoft.Json;
using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

/// <summary>What the remote configuration's values are as long as nothing comes from afar. What is not here is empty.</summary>
sealed class RemoteConfigDefaults
{
    /// <summary>In each season those ships and pets hit harder whose element beats that of the enemies.</summary>
    const string SeasonsOfLeague = """
        [
            {"element":"fire","pools":[{"boostShip":[{"shipId":"Pellit_02"},{"shipId":"Pellit_05"}],"boostDrones":[{"petType":"Pet_01"},{"petType":"Pet_02"}],"defaultBoosShipDmg":0.25,"defaultBoostDroneDmg":0.25}]},
            {"element":"wood","pools":[{"boostShip":[{"shipId":"Pellit_01"},{"shipId":"Pellit_04"}],"boostDrones":[{"petType":"Pet_03"},{"petType":"Pet_06"}],"defaultBoosShipDmg":0.25,"defaultBoostDroneDmg":0.25}]},
            {"element":"water","pools":[{"boostShip":[{"shipId":"Pellit_00"},{"shipId":"Pellit_03"}],"boostDrones":[{"petType":"Pet_00"},{"petType":"Pet_04"}],"defaultBoosShipDmg":0.25,"defaultBoostDroneDmg":0.25}]},
            {"element":"fire","pools":[{"boostShip":[{"shipId":"Pellit_06"},{"shipId":"Pellit_10"}],"boostDrones":[{"petType":"Pet_05"},{"petType":"Pet_07"}],"defaultBoosShipDmg":0.25,"defaultBoostDroneDmg":0.25}]},
            {"element":"wood","pools":[{"boostShip":[{"shipId":"Pellit_08"},{"shipId":"Pellit_09"}],"boostDrones":[{"petType":"Pet_08"},{"petType":"Pet_12"}],"defaultBoosShipDmg":0.25,"defaultBoostDroneDmg":0.25}]},
            {"element":"water","pools":[{"boostShip":[{"shipId":"Pellit_07"},{"shipId":"Pellit_11"}],"boostDrones":[{"petType":"Pet_09"},{"petType":"Pet_11"}],"defaultBoosShipDmg":0.25,"defaultBoostDroneDmg":0.25}]}
        ]
        """;

    public string this[string key]
    {
        // Events write long lists of their runs, which not everybody asks for.
        get => values.TryGetValue(key, out var value) ? value
            : values[key] = key switch
            {
                kMountShardPackConfig => MountShardPackConfig.Announced,
                kAppUpdateInfo => JsonConvert.SerializeObject(Tables.Read<UpdateAnnouncementData>("update-news")),
                _ => IMetaEvent.All.FirstOrDefault(live => live.Key == key)?.Announced ?? "",
            };
        set => values[key] = value;
    }

    readonly Dictionary<string, string> values = new()
    {
        [kContinuousSave] = "1",
        [kEnableCommunity] = "1",

        [kViewAdsRevive] = "1",
        [kReviveCountdownTime] = "5",
        [kMaxCoinDropTimeStoryMode] = "10",
        [kCoinDropStoryModeMultiplier] = "4",
        [kEnemyArmourRatio] = "30",
        [kGeneralWeightRandomSoulStoneV2] = "10:100,11:100,12:100,13:50,14:50,15:50,17:25,18:25,19:25,20:25,21:25",
        [kNewMountModel] = "False",
        [kNewAchievementInGame] = "1",

        [kforceShowBanner] = "1",
        [kforceShowBannerVersion] = "0",
        [kEnableBannerAtSplashScreen] = "1",
        [kDelayShowCloseButtonBanner] = "86400",
        [kInterstitialCountToPopupMonthlyCard] = "1",
        [kAdAfterResults] = "1",
        [kDelayFirstViewReward] = "120",
        [kRemainTimeRewardDiamond] = "1",
        [kRemainTimeRewardGold] = "1",
        [kRemainTimeRewardMana] = "1",
        [kRemainTimeRewardLuckyWheel] = "1",
        [kRemainTimeRewardEggDestroy] = "120",
        [kGoldEarnPerVideoOffset] = "0:4:0,5:999:480",
        [kGoldTimeSetConfig] = """{"maxEarnInSet":3,"resetTime":14400}""",
        [kGemTimeSetConfig] = """{"maxEarnInSet":3,"resetTime":28800}""",
        [kenablePiggyRV] = "1",
        [kmaxPiggyAdsPerDay] = "10",
        [kPiggyAdsEarn] = "20",
        [kmaxTimeSpeedUpPatrol] = "3",
        [kmaxDurationSpeedUpPatrol] = "10800",
        [kAdsWaterfallConfig] = """{"enableWaterfall":1,"minRamMb":0}""",

        [kDiamondPackMin] = "2",
        [kLoginPackShowAt] = "5",
        [kLoginPackDelay] = "2",
        [kPlayGameOfferMinRequired] = "4",
        [kPlayGameOfferMaxRequired] = "7",
        [kLoseTimeAutoPopupChapterPackMin] = "3",
        [kLoseTimeAutoPopupChapterPackMax] = "5",
        [kStageUnlockAutoPopupChapterPack] = "9",
        [kFreeEggCountdownTime] = "28800",
        [kFreeEggDroneCountdownTime] = "28800",
        [kFreeEggEquipmentCountdownTime] = "28800",
        [kFreePremiumEggEquipmentCountdownTime] = "259200",
        [kFreePremiumEggDroneCountdownTime] = "432000",
        [kPricePremiumDrone] = "100",
        [kPricePremiumEquipment] = "80",
        [kShopChestPremiumCoutdownAtBegin] = "0",
        [kShopChestCommonCoutdownAtBegin] = "0",
        [kShopDiamondOnTop] = "0",
        [kEnableGuaranteeShop] = "1",
        [kFreeDailyRefreshTurn] = "0",
        [kLimitRefreshDailyShop] = "7",
        [kFreeStarterOffer] = "0",
        [kFreeSpecialOffer] = "0",
        [kFreeDailyOffer] = "1",
        [kFreeDailyData] = """{"lists":[{"type":"Patrol","num":1},{"type":"GoldShop","num":1},{"type":"DiamondShop","num":1},{"type":"LuckyWheel","num":1}]}""",
        [kFreeWeeklyOffer] = "1",
        [kLimitOfferLayout] = "2",
        [kLimitRefreshLuckywheel] = "2",

        [kEnableLeagueMeta] = "1",
        [kLeagueSeasonMetaBoostSequence] = SeasonsOfLeague,
    };
}
