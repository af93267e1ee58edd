using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What a note outside the game reminds of.</summary>
public enum ENUM_NOTI
{
    NONE = 0, PREMIUM_DRONE_BOX, DRONE_BOX, PREMIUM_EQUIPMENT_CHEST, EQUIPMENT_CHEST, EGG_HATCHED, TREASURE_HUNT, FREE_WEEKLY_OFFER,
    SHIP_SHARD, ALL_IN_ONE_CHEST,
}

/// <summary>Names that screens call one another by, and what the premium cards' gifts are called.</summary>
public static class GameConstant
{
    // Events that screens raise.
    public const string OnStartLoadScene = "OnStartLoadScene";
    public const string OnChangeSeasonEndTime = "OnChangeSeasonEndTime";
    public const string OnBuyMonthlyCard = "OnBuyMonthlyCard";
    public const string OnTreasureHuntClickPet = "OnTreasureHuntClickPet";
    public const string OnFireTurleShieldBullet = "OnFireTurleShieldBullet";
    public const string COLLECT_EVENT_TOKEN = "COLLECT_EVENT_TOKEN";
    public const string OnEquipmentClickClose = "OnEquipmentClickClose";
    public const string OnClickUpgradeSkill = "OnClickUpgradeSkill";
    public const string OnClickShipCloseSkill = "OnClickShipCloseSkill";
    public const string OnClickShipCloseBonusEffect = "OnClickShipCloseBonusEffect";
    public const string OnSwitchSquadUi = "OnSwitchSquadUi";
    public const string OnSelectShip = "OnSelectShip";
    public const string OnRefreshListShipItem = "OnRefreshListShipItem";
    public const string OnWatchAdsUnlockShip = "OnWatchAdsUnlockShip";
    public const string OnEquipDrone = "OnEquipDrone";
    public const string OnUnlockedSquad = "OnUnlockedSquad";
    public const string OnExchangeDroneShard = "OnExchangeDroneShard";

    // Stored settings.
    public const string DEV_FORCE_SHOW_BANNER = "dev_force_show_banner";
    public const string DEV_VERSION_CHECK_FORCE_BANNER = "dev_version_check_force_show_banner";
    public const string HasCheckFSBattlePass = "HasUnlockedBattlePass";
    public const string LAST_SEND_SUPPORT_TICKET = "LAST_SEND_SUPPORT_TICKET";

    // Texts of the premium cards.
    public const string PremiumPerkRemoveAd = "UI/PremiumPerkRemoveAd";
    public const string PremiumPerkAdFreeReward = "UI/PremiumPerkAdFreeReward";
    public const string PremiumPerkAdFreeRewardDesc = "UI/PremiumPerkAdFreeRewardDesc";
    public const string PremiumPerkPatrolSpdUp = "UI/PremiumPerkPatrolSpdUp";
    public const string PremiumPerkInstantDiamond = "UI/PremiumPerkInstantDiamond";
    public const string PremiumPerkDailyDiamond = "UI/PremiumPerkDailyDiamond";
    public const string PremiumPerkBonusMaxFuel = "UI/PremiumPerkBonusMaxFuel";
    public const string PremiumCardMail = "UI/PremiumCardMail";
    public const string SuperPremiumCardMail = "UI/SuperPremiumCardMail";

    /// <summary>Half of the battle field's height.</summary>
    public const float MAP_HALF_HEIGHT = 5.12f;

    /// <summary>What each gift of a premium card is called.</summary>
    public static IReadOnlyDictionary<ItemInfo.ItemID, string> MappingPremiumCard { get; } = new Dictionary<ItemInfo.ItemID, string>
    {
        [RemoveAds] = PremiumPerkRemoveAd,
        [REMOVE_RV_ADS] = PremiumPerkAdFreeReward,
        [SPEED_UP_PATROL_LIMIT] = PremiumPerkPatrolSpdUp,
        [diamond] = PremiumPerkInstantDiamond,
        [DailyDiamond] = PremiumPerkDailyDiamond,
        [BonusMaxFuel] = PremiumPerkBonusMaxFuel,
    };

    /// <summary>Whether more than one note of a kind may wait to be shown, as several eggs hatch at their own times.</summary>
    public static bool AllowMultiNotifications(ENUM_NOTI _type) => _type is ENUM_NOTI.NONE or ENUM_NOTI.EGG_HATCHED;
}
