namespace Halvane.Game;

// The plain values. The table "game" may set each of them.
public sealed partial class GameInformation
{
    // From which stage or player level on things are there. Stages are counted from the story's first.
    public int StageUnlockShop { get; init; } = 4;
    public int shipPatrolUnlockLevel { get; init; } = 4;
    public int luckyWheelUnlockLevel { get; init; } = 4;
    public int endlessUnlockStage { get; init; } = 5;
    public int monthlyCardIconUnlockStage { get; init; } = 5;
    public int dataBackupUnlockLevel { get; init; } = 5;
    public int shipDungeonV2UnlockLevel { get; init; } = 8;
    public int StageStartShowWarningElementIcon { get; init; } = 8;
    public int StageStartShowWarningElementPopup { get; init; } = 10;
    public int treasureHuntUnlockLevel { get; init; } = 10;
    public int unlockRatingLevel { get; init; } = 12;
    public int firefliesUnlockLevel { get; init; } = 11;
    public int elementalLandsUnlockLevel { get; init; } = 12;
    public int tourTheSkyUnlockLevel { get; init; } = 13;
    public int bossThreatUnlockLevel { get; init; } = 14;
    public int skyRelayUnlockLevel { get; init; } = 15;
    public int StageUnlockHappyHourWeekend { get; init; } = 20;
    public int StageUnlockBattlePass { get; init; }
    public bool isDisableTreasureHunt { get; init; }
    public bool isDisableMonthlyCard { get; init; }
    public bool IsDisableBattlePass { get; init; }

    // What can be done how often a day.
    public int dailyShopFreeRefreshCount { get; init; }
    public int MonthlyCardFreeAdsLuckyWheelPerDay { get; init; } = 5;
    public int MonthlyCardFreeAdsRevivePerDay { get; init; } = 1;
    public int maxTimeInstanceOpenChestPerk { get; init; } = 2;

    // Prices. A diamond buys so many seconds of waiting, so many minutes in the second Treasure Hunt.
    public List<int> diamondChangeNames { get; init; } = [0, 20, 200];
    public int timeFor1Diamond { get; init; } = 360;
    public int timeFor1DiamondInTreasureHunt { get; init; } = 600;
    public int timeFor1DiamondInTreasureHuntV2 { get; init; } = 6;
    public int costThresholdForFreeRefreshInTreasureHuntV2 { get; init; } = 10;
    public int destroyEggPrice { get; init; } = 5;
    public int PriceRefreshLimitForDungeon { get; init; } = 100;
    public int PriceRefreshAttemptForDungeon { get; init; } = 100;
    public int LimitRefreshForDungeon { get; init; } = 10;
    public SellPriceInfo salePriceInfo { get; init; } = new();

    /// <summary>What pets are worth, by their stars.</summary>
    public Dictionary<int, float> levelDiamondPairs { get; init; } = [];

    // What the season's perks do.
    public int eggSilverWeightOverrideValue { get; init; }
    public int eggGoldWeightOverrideValue { get; init; }
    public int eggMagicalWeightOverrideValue { get; init; }
    public int eggSuperMagicalWeightOverrideValue { get; init; }
    public float petEXPIncreaseMultiplier { get; init; }
    public float upgradeRateIncreasePercentage { get; init; }

    /// <summary>Attack that a point of an enemy's armour takes, unless the remote configuration says otherwise.</summary>
    public float EnemyArmourRatio { get; init; } = 30;

    /// <summary>How often each soul stone comes up for a random one: pairs of item and weight.</summary>
    public string GeneralWeigghtRandomSoulStone { get; init; } = "";

    /// <summary>The most that the monsters and chests of a wave drop of an event's tokens, unless the event says so itself.</summary>
    public int LimitMonsterDropTokenPerWave { get; init; } = 10;

    // Raised when players have more room than their saves know of.
    public int PetSlotInfoVersion { get; init; }
    public int EquipmentSlotInfoVersion { get; init; }

    /// <summary>How far a save may be behind before it is copied away again.</summary>
    public TimeSpan TimeBackupInterval { get; init; } = TimeSpan.FromHours(1);

    // Pages that open in the browser.
    public string WebsiteUrl { get; init; } = "https://halvane.example";
    public string GroupUrl { get; init; } = "https://halvane.example/community/group";
    public string FanPageUrl { get; init; } = "https://halvane.example/news";
    public string StudioUrl { get; init; } = "https://halvane.example/community/studio";
    public string SupportMail { get; init; } = "help@halvane.example";
    public string PrivacyUrl { get; init; } = "https://halvane.example/privacy";
    public string StoreUrl { get; init; } = "https://store.halvane.example/apps/halvane";
    public string OfflineHelpUrl { get; init; } = "https://halvane.example/help/your-game";
}

/// <summary>The gold that pets bring, by their stars from the first on, and equipment, by its rarity.</summary>
public sealed class SellPriceInfo
{
    public List<int> pets { get; init; } = [];
    public List<int> equipments { get; init; } = [];
}
