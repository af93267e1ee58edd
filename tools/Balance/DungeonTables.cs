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
    const int Stages = 20, FirstPlace = 5, PlacesPerStage = 4, StagesOfOneGate = 5;
    const int Wings = 2, Seconds = 60, SecondsPerWave = 5, MostWaves = 60, LevelsBelow = 4;

    /// <summary>What the first stage asks for, and how much more each does.</summary>
    static readonly int[] Scores = [1200, 2400, 3600], ShardsAtFirst = [3, 2, 3];
    const double ScoreGrowth = 0.03;

    /// <summary>In its own dungeon an element hits harder.</summary>
    const float OwnElementBonus = 15;

    static readonly Monster[] Company = [.. Roster.Monsters.Where(monster => monster.Chapter <= 2)];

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

    static int Place(int stage) => FirstPlace + stage * PlacesPerStage;

    static DOShipDungeonV2StageDetail Stage(ICharacterController.Element element, int stage)
    {
        var place = Place(stage);
        var battle = MapTables.Detail(place, Waves(element, place));
        return new()
        {
            hpLevelGenerator = battle.hpLevelGenerator, atkLevelGenerator = battle.atkLevelGenerator, weightLimitGenerator = battle.weightLimitGenerator,
            listStagesInfo = battle.listStagesInfo,
            StaminaCost = Wings,
            DiamondCostToSkip = 10 + stage,
            RecommendedShipLevel = ShipLevel(place),
            missionDungeon = stage == 0 ? [] :
            [
                new() { type = MissionDungeonType.ShipLevel, targetValue = Math.Max(2, ShipLevel(place) - LevelsBelow) },
                .. stage % StagesOfOneGate == 0 ? [new() { type = MissionDungeonType.ClearStory, targetValue = place }] : Array.Empty<MissionDungeonInfo>(),
            ],
            AttackModifier = [new() { Element = element, Percent = OwnElementBonus }],
            SpawnTime = SecondsPerWave,
            ListObjectives = [.. Scores.Zip(ShardsAtFirst, (score, shards) => new DungeonGameplayObjectiveConfig
            {
                Type = ScoreInTimeLimit, Comparison = GreaterOrEqual, TimeLimit = Seconds,
                TargetValue = (int)Math.Round(score * (1 + ScoreGrowth * stage) / 100) * 100,
                RewardQuantity = shards + stage / 4,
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
