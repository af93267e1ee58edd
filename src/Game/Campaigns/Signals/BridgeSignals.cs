namespace Halvane.Game;

/// <summary>What the game tells campaigns, for them to count.</summary>
public static class BridgeSignals
{
    public const string StageEnd = "stage_end", StageWin = "stage_win", KillEnemy = "kill_enemy", EarnResource = "earn_resource", SpendResource = "spend_resource", WatchAd = "watch_ad";
    public const string OpenSupplyBox = "open_supply_box", OpenTimebox = "open_timebox", UpgradeVazaruda = "upgrade_vazaruda", PlayTreasureHunt = "play_treasure_hunt";
    public const string ClaimAutoPatrol = "claim_auto_patrol", PurchaseIap = "purchase_iap", ActiveDay = "active_day", VipPointIncreased = "vip_point_increased";
    public const string LevelUpShip = "level_up_ship", EvolveShip = "evolve_ship", EvolveDrone = "evolve_drone", LevelUpPet = "level_up_pet", LevelUpEquipment = "level_up_equipment";
    public const string GachaSpin = "gacha_spin", EnterStoryMode = "enter_story_mode", EnterLeagueMode = "enter_league_mode", EnterDungeonMode = "enter_dungeon_mode";
    public const string EnterGoldenTombMode = "enter_golden_tomb_mode", MonsterKilled = "monster_killed";

    /// <summary>Beside a purchase that came by mail, without a payment.</summary>
    public const string CompensatedContext = "compensated";

    public static readonly IReadOnlyList<string> All =
    [
        StageEnd, StageWin, KillEnemy, EarnResource, SpendResource, WatchAd, OpenSupplyBox, OpenTimebox, UpgradeVazaruda, PlayTreasureHunt, ClaimAutoPatrol, PurchaseIap, ActiveDay,
        VipPointIncreased, LevelUpShip, EvolveShip, EvolveDrone, LevelUpPet, LevelUpEquipment, GachaSpin, EnterStoryMode, EnterLeagueMode, EnterDungeonMode, EnterGoldenTombMode, MonsterKilled,
    ];

    sealed class Silence
    {
        public int Count;
    }

    static Silence Now => World.Current.Lasting<Silence>();

    public static bool IsSuppressed => Now.Count > 0;

    /// <summary>Until it is disposed of, nobody counts what the player gets and spends: it is a campaign that gives and takes.</summary>
    public static IDisposable Suppress() => new Scope();

    sealed class Scope : IDisposable
    {
        bool isOver;

        public Scope() => Now.Count++;

        public void Dispose()
        {
            if (isOver) return;
            isOver = true;
            Now.Count--;
        }
    }
}
