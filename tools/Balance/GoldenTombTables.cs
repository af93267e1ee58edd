using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Tools.Balance;

namespace Halvane.Tools;

/// <summary>
/// The Golden Tomb: twenty floors, from the strength of stage 10-1 to that of the story's last chapters. An ordinary floor
/// has a mini-boss or a treasury, every fifth one a boss.
/// </summary>
sealed class GoldenTombTables : ITables
{
    const int Floors = 20, FloorsOfOneGate = 5, FirstPlace = 46, Wings = 3;

    /// <summary>What waits at a room's end, and what is special about its monsters.</summary>
    /// <param name="Keeper">Without one, the room ends with a wave of gold.</param>
    sealed record Room(string? Keeper, ItemInfo.ItemID Shard, Action<MapInfo> Rule)
    {
        public Guard? Guard => Array.Find(Roster.Guards, guard => guard.Name == Keeper);
    }

    static readonly Room[]
        Ordinary =
        [
            new("MiniBoss_03", Shard_Fire, map => map.boostElemental = true),
            new("MiniBoss_05", Shard_Water, map => map.increaseResistanceCold = true),
            new(null, Shard_Wood, map => map.increasePoisonResistance = true),
        ],
        Great =
        [
            new("Boss01", Shard_Wood, map => map.boostElemental = true),
            new("Boss02", Shard_Wood, map => map.increaseResistanceCold = true),
        ];

    /// <summary>Who lives there.</summary>
    static readonly Monster[] Company = [.. Roster.Monsters.Where(monster => monster.Chapter <= 2)];

    public IEnumerable<Table> Make()
    {
        yield return new("golden-tomb", new GoldenTombGeneralInfo
        {
            TotalFreeAttempts = 3, TotalPaidAttempts = 2, PricePaidAttempt = new(PriceInfo.Currency.diamond, 20),
            DailyRewardInfo = [Gift(1, gold, 3000), Gift(2, GenericShipPart, 10), Gift(3, diamond, 15)],
            floors = [.. Enumerable.Range(1, Floors).Select(Floor)],
        });
        for (var floor = 1; floor <= Floors; floor++)
            foreach (var (index, room) in Rooms(floor).Index()) yield return new(Name(floor, index), MapTables.Detail(Place(floor), Waves(floor, room)));
    }

    /// <summary>The story's stage that is as hard as a floor.</summary>
    static int Place(int floor) => FirstPlace + (floor - 1) * 5 / 2;

    /// <summary>The evening skies, one after the other.</summary>
    static string Sky(int floor) => $"Skies/Chapter{11 + (floor - 1) % 10:00}";

    static bool IsGreat(int floor) => floor % FloorsOfOneGate == 0;

    static Room[] Rooms(int floor) => IsGreat(floor) ? Great : Ordinary;

    static string Name(int floor, int room) => $"maps/tomb/{floor:00}-{room + 1}";

    static GoldenTombFloorInfo Floor(int floor) => new()
    {
        recommendedLevel = ShipLevel(Place(floor)),
        background = Sky(floor),
        unlockCondition = Gate(floor) is { } stage ? new() { unlockStage = stage } : null,
        maps = [.. Rooms(floor).Select((room, index) => Map(floor, room, index))],
    };

    /// <summary>Five floors open together, with the boss of the last chapter before they are as hard as the story.</summary>
    static int? Gate(int floor)
    {
        var first = floor - (floor - 1) % FloorsOfOneGate;
        return first == 1 ? null : (Place(first) - 1) / 5 * 5 - 1;
    }

    static MapInfo Map(int floor, Room room, int index)
    {
        var (place, isGreat) = (Place(floor), IsGreat(floor));
        var map = new MapInfo
        {
            mapDetail = Name(floor, index),
            staminaCost = Wings,
            RecommendLevel = ShipLevel(place),
            IsBossMap = room.Guard is { IsBoss: false },
            IsBigBossMap = isGreat,
            listEnemyInfo = [.. Company.TakeLast(5).Select(monster => monster.Type).Concat(room.Guard is { } guard ? [guard.Type] : []).Select(enemy => new MapInfo.EnemyInfo { monsterType = enemy })],
            firstRewards = [Item(gold, Gold(place) * (isGreat ? 2 : 1)), Item(GenericShipPart, isGreat ? 8 : 4), Item(room.Shard, isGreat ? 6 : 3, isBonus: isGreat)],
        };
        room.Rule(map);
        return map;
    }

    static LimitedStageInfo Waves(int floor, Room room) => new()
    {
        pathBg = Sky(floor),
        numWaveToFightBoss = WavesPerStage + 1,
        pathWaveBoss = room.Guard is not { } guard ? "" : floor <= FloorsOfOneGate ? WavePaths.Gentle(guard) : WavePaths.Of(guard, hard: false),
        timeToSummonWaveMagicChest = MagicChestEvery,
        listWaveTypeInfo = [.. WavePools.Of(Company)],
        IsOverwriteMobGoldDropConfig = true,
        MobGoldDropConfig = GoldDrops.Monsters(Place(floor), MonsterGold),
        IsOverwriteBossGoldDropConfig = room.Guard is not null,
        BossGoldDropConfig = room.Guard is not null ? GoldDrops.Boss(Place(floor)) : null,
        HasEliteMonster = true,
        EliteWaveInfo = GoldDrops.Elites(Place(floor)),
        HasBonusWave = room.Guard is null,
        ListBonusWaveInfo = room.Guard is null ? GoldDrops.BonusWave(Place(floor)) : null,
    };

    static GoldenTombDailyRewardInfo Gift(int wins, ItemInfo.ItemID item, int quantity) => new() { WinRequirement = wins, Rewards = [Item(item, quantity)] };

    static SerializableRewardData Item(ItemInfo.ItemID item, int quantity, bool isBonus = false) => new() { ItemId = item, ItemQuantity = quantity, HaveBonusLabel = isBonus };
}
