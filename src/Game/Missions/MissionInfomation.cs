namespace Halvane.Game;

/// <summary>A mission as the tables describe it.</summary>
public sealed partial class MissionInfomation
{
    /// <summary>What counts toward a mission. Saves and tables know these by their numbers.</summary>
    public enum MissionValueType
    {
        FeedPellitTillUpLevel = 1, EvolvePellit, SummonOrEvolvePellit, UpgrageSkillPellit, BuyPet, InviteFriend, SendEnergy, FeedPet,
        EvolvePet, UpgradeSkillPet, BuyEquipment, PlayEndless, UseSpecialSkill, CollectGold, CollectPowerUp, CollectSpecialSkill,
        CollectTeamPowerUp, CollectDualShotPowerUp, CollectDoubleScorePowerUp, OpenGameChest, OpenEgg, BuyConsumableItem, KillMonster,
        KillBoss, GetHighScore, HatchEgg, StartTreasureHunt, UseFriendHelp, RollLuckyWheel, BuySoulstone, UpgradeEquipmentSuccess,
        KillXTypeOfMonster, KillMacicalChest, Revive, KillBoss01Bee, KillBoss02Owl, KillBoss03Cat, KillBoss04Crap, KillBoss05Zivuvu,
        KillBoss06Splitter, KillBoss07Rabbit, KillBoss08Ox, LevelUpPetInBattle, EquipPet, BuyInGachaShop, FinishTreasureHunt,
        OpenFreeGacha, LevelUpPellit, LevelUpPet, WatchAd, OpenVideoGiftBox, BackupData, BindAccount, KillMonsterWithSuperShot,
        KillBossWithSpecialSkill, KillMonstersWithMeleeX3, KillMetallica, DestroyEnemyBullets, DoPoison, KillMonsterWithSpecialSkill,
        KillMonsterWithPet, CollectGoldPerSession, KillKitoro, KillKitoroPrerequisite, LeaveEnemiesAlive, CollectDuringDoubleScore,
        KillBossWithoutPowerUp, KillBossWithoutTakingDamage, OpenBattleGiftBox, PassStage, CollectStars, CollectEggDuringEndless,
        KillBossPerSession, UseConsumableItem, KillMonsterWith1SpecialSkillPerSession, UpgradeEquipment, KillMagicalChestInLeague,
        BuyInDailyShop, KillMonstersWithMonster21Bomb, KillBossWithPet, LeaveChestsAlive, Gachax1RareAllInOneChest, PassStory, PassDungeon,
        CollectAutoPatrol, CompleteTreasureHunt, Login, UseStamina, DailyFreeShop,
    }
}
