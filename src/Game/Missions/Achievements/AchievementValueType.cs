namespace Halvane.Game;

/// <summary>What counts toward an achievement. Saves and tables know these by their numbers.</summary>
public enum AchievementValueType
{
    PlayLeagueIn1Day = 0, LoginContinuous, FriendsNumber, RollLuckyWheel, Hatch24HoursEgg, Hatch12HoursEgg, HatchEgg, IAP, ClearToT, Top10TourTheSky,
    Top10FireFlies = 10, Pellit50Level, Pellit5Stars, PellitMaxSkill, Pet5Stars, PetMaxSkill, SellPet5Stars, ExpandPetInventory, MosslingDex, UpEquipmentTo12,
    KillBossWithoutPet = 20, KillBossIn1Game, ClearMapStory, KillBossWithoutEquipment, Get9999Score, Get4999Score, KillBossWithoutSpecialSkill,
    DontKillChest, EatDoubleGunConinuously, KamelionSwitchElement,
    AntabaEatBullet = 30, KillBossWith2PlatyBird, KillKitoroWith2Caprystal, KillBossWith2Sumophant, UsePetStarDuckCreateCoin, UsePetDevilhartKillBoss,
    EliminateMonster, CompleteStage, EliminateMonsterWithSingleSkill, StarCollector,
    OwnRadevavod = 40, AchieveScoreInLeague, UseRadevavodToCompleteTotalStages, Hatch8HoursEgg, Vazaruda100Level, ExtendEquipmentInventory,
}
