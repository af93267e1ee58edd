using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Game;

/// <summary>Where a player can do what a mission asks.</summary>
public static class MissionValueTypeHelpers
{
    public static ScreenID GetScreenIdFromMissionType(MissionInfomation.MissionValueType type) => type switch
    {
        FeedPellitTillUpLevel or EvolvePellit or SummonOrEvolvePellit or LevelUpPellit => ScreenID.PellitDetail,
        UpgrageSkillPellit => ScreenID.PellitDetailSkill,
        UpgradeEquipmentSuccess or UpgradeEquipment => ScreenID.PellitDetailEquipment,
        FeedPet or EvolvePet or UpgradeSkillPet or EquipPet or LevelUpPet => ScreenID.PetList,
        BuySoulstone or BuyInDailyShop => ScreenID.ShopSoulstone,
        BuyPet or Gachax1RareAllInOneChest => ScreenID.ShopPet,
        BuyEquipment => ScreenID.ShopEquipment,
        InviteFriend or SendEnergy => ScreenID.LeaderboardFriend,
        StartTreasureHunt or FinishTreasureHunt or CompleteTreasureHunt => ScreenID.TreasureHunt,
        RollLuckyWheel => ScreenID.LuckyWheel,
        WatchAd or DailyFreeShop => ScreenID.CashShop,
        DestroyEnemyBullets or PassStage or CollectStars or UseConsumableItem or PassStory or UseStamina => ScreenID.StoryMode,
        BackupData or BindAccount => ScreenID.Settings,
        PassDungeon => ScreenID.ShipDungeonV2,
        CollectAutoPatrol => ScreenID.ShipPatrol,
        BuyInGachaShop => ScreenID.ShopGacha,
        OpenFreeGacha => ScreenID.ShopFreeGacha,
        OpenEgg or HatchEgg => ScreenID.EggHatch,
        OpenVideoGiftBox or CollectGoldPerSession or KillKitoro or KillKitoroPrerequisite or KillBossWithoutTakingDamage or OpenBattleGiftBox
            or KillBossPerSession or KillMagicalChestInLeague or Login => ScreenID.Home,
        _ => Enum.IsDefined(type) ? ScreenID.LeaderboardLeague : ScreenID.Home,
    };

    /// <summary>Whether the League would have to be explained first.</summary>
    public static bool CanMissionTypeTriggersIntroduction(MissionInfomation.MissionValueType type) =>
        type is PlayEndless or CollectGold or CollectPowerUp or KillMonster or KillBoss or KillXTypeOfMonster or LevelUpPetInBattle or CollectGoldPerSession or CollectEggDuringEndless;
}
