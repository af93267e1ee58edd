using static Halvane.Game.Battle.EGameplayObjectiveComparison;
using static Halvane.Game.Battle.EGameplayObjectiveType;
using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Tools.Balance;

namespace Halvane.Tools;

/// <summary>
/// The Dungeon: for ships of each element twenty stages, from the strength of the first chapter's end to that of the
/// seventeenth. Each asks for a score within a minute, and pays shards of the ship's element.
/// </summary>
sealed class DungeonTables : ITables
{
    public const int Stages = 20;
    const int FirstPlace = 5, PlacesPerStage = 4, StagesOfOneGate = 5;
    const int Seconds = 60, SecondsPerWave = 5, MostWaves = 60, LevelsBelow = 4;

    /// <summary>Seconds after which a team of the advised level has each star.</summary>
    public static readonly float[] StarsAfter = [20, 35, 50];

    static readonly int[] ShardsAtFirst = [4, 3, 4];

    /// <summary>In its own dungeon an element hits harder.</summary>
    const float OwnElementBonus = 15;

    static readonly Monster[] Company = [.. Roster.Monsters.Where(monster => monster.Chapter <= 2)];

    readonly FlownScores flown = Tables.Read<FlownScores>(Runs.Measured);

    public IEnumerable<Table> Make()
    {
        yield return new("dungeon", new DOShipDungeonV2Info
        {
            DailyPermission = 5,
            Limits = new() { [MountGradeRarity.R] = 4, [MountGradeRarity.SR] = 4, [MountGradeRarity.SSR] = 5, [MountGradeRarity.UR] = 5 },
            Rewards = ShipRoster.Ships.ToDictionary(ship => ship.Type, ship => new List<ItemInfo.ItemID>
            {
                ship.Element switch
                {
                    ICharacterController.Element.fire => Shard_Fire,
                    ICharacterController.Element.water => Shard_Water,
                    _ => Shard_Wood,
                },
            }),
        });
        foreach (var element in EndlessStages.Elements) yield return new($"dungeon/{element}", Enumerable.Range(0, Stages).Select(stage => Stage(element, stage)).ToList());
    }

    public static int Place(int stage) => FirstPlace + stage * PlacesPerStage;

    /// <summary>What a star of an element's stage asks for. From stage to stage it grows by the same factor, as what was flown does on the whole.</summary>
    int Aim(ICharacterController.Element element, int stage, int star)
    {
        const double Middle = (Stages - 1) / 2.0;
        double[] scores = [.. flown.dungeon[element].Select(reached => Math.Log(Math.Max(1, reached[star])))];
        var growth = scores.Index().Sum(static one => one.Item * (one.Index - Middle)) / scores.Index().Sum(static one => Math.Pow(one.Index - Middle, 2));
        return Runs.Rounded(Math.Exp(scores.Average() + growth * (stage - Middle)));
    }

    DOShipDungeonV2StageDetail Stage(ICharacterController.Element element, int stage)
    {
        var place = Place(stage);
        var battle = MapTables.Detail(place, Waves(element, place));
        return new()
        {
            hpLevelGenerator = battle.hpLevelGenerator, atkLevelGenerator = battle.atkLevelGenerator, weightLimitGenerator = battle.weightLimitGenerator,
            listStagesInfo = battle.listStagesInfo,
            DiamondCostToSkip = 10 + stage,
            RecommendedShipLevel = ShipLevel(place),
            missionDungeon = stage == 0 ? [] :
            [
                new() { type = MissionDungeonType.ShipLevel, targetValue = Math.Max(2, ShipLevel(place) - LevelsBelow) },
                .. stage % StagesOfOneGate == 0 ? [new() { type = MissionDungeonType.ClearStory, targetValue = place }] : Array.Empty<MissionDungeonInfo>(),
            ],
            AttackModifier = [new() { Element = element, Percent = OwnElementBonus }],
            SpawnTime = SecondsPerWave,
            ListObjectives = [.. ShardsAtFirst.Select((shards, star) => new DungeonGameplayObjectiveConfig
            {
                Type = ScoreInTimeLimit, Comparison = GreaterOrEqual, TimeLimit = Seconds,
                TargetValue = Aim(element, stage, star),
                RewardQuantity = shards + stage / 3,
            })],
            ArmoredMonster = stage % 4 == 3,
            IncreaseResistanceCold = stage % 4 == 1,
            IncreasePoisonResistance = stage % 4 == 2,
        };
    }

    /// <summary>More monsters of the element than of the others, and no end but that of the time.</summary>
    static LimitedStageInfo Waves(ICharacterController.Element element, int place) => new()
    {
        numWaveToFightBoss = MostWaves,
        timeToSummonWaveMagicChest = MagicChestEvery,
        listWaveTypeInfo = [.. WavePools.Of(Company).Select(type => Prefer(element, type))],
        IsOverwriteMobGoldDropConfig = true,
        MobGoldDropConfig = GoldDrops.Monsters(place, MonsterGold),
    };

    static ListWaveTypeInfo Prefer(ICharacterController.Element element, ListWaveTypeInfo type)
    {
        foreach (var choice in type.listMonsterTypeInfo) choice.weight = Array.Find(Company, monster => monster.Type.ToString() == choice.monster)!.Element == element ? 3 : 1;
        return type;
    }
}
