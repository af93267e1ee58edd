namespace Halvane.Game;

/// <summary>The screens that links, missions and the analytics know by name or number.</summary>
public enum ScreenID
{
    Home = 0, PellitDetail, PellitDetailSkill, PellitDetailEquipment, PetList, ShopSoulstone, ShopPet, ShopEquipment,
    LeaderboardFriend = 8, LeaderboardLeague, TreasureHunt, LuckyWheel, CashShop, GoldenTomb, StoryMode, Mosslingdex, Settings, Mission,
    ShopSoulStoneEvolveScreen = 30, ShipDungeonV2, BattlePass, ShipPatrol, ShopGacha, ShopFreeGacha, FortuneTreeBingo, FortuneTreeMainLine,
    EggHatch = 38, ShopRateUpMountBanner, ShopPersonalizedMountBanner, FortuneTreeReward, AdStation, MountViewMode, Shop, ThreadOfFate,
    PiggyBank = 46, BlindBox, TreasureLadder, StarterPack, DailyLoginReward, Achievement, MonthlyCard, AccountLogin, NewbieTraining, AdDailyStreak,
    NONE = 9999,
}
