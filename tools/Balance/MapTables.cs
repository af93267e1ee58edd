using static Halvane.Tools.Balance;

namespace Halvane.Tools;

/// <summary>The battles of the story's stages: how strong their enemies are, and which waves may come.</summary>
sealed class MapTables : ITables
{
    public IEnumerable<Table> Make() =>
    [
        .. from stage in StoryStage.All select new Table($"maps/{stage.Name}", BattleOf(stage)),
        .. from stage in StoryStage.Rescues select new Table(RescueBeside(stage), Detail(stage.Place, Waves(stage, hasCages: true))),
    ];

    static MapDetail BattleOf(StoryStage stage)
    {
        var (health, room) = stage.Style == MapInfo.StyleMap.BurningLife ? (1.0, stage.Toughness) : (stage.Toughness, 1.0);
        var battle = Detail(stage.Place, Waves(stage, stage.Style == MapInfo.StyleMap.RescueHostage), health, room);
        if (stage.Style == MapInfo.StyleMap.TimeAttack) battle.listPowerUpCanDropFromMagicChest = PowerUps.AgainstTheClock;
        return battle;
    }

    /// <summary>The battle of the side stage in which caged pets wait.</summary>
    public static string RescueBeside(StoryStage stage) => $"maps/rescue/{stage.Chapter:00}";

    /// <param name="place">The story's stage that is as hard, from 1.</param>
    /// <param name="healthShare">What its enemies have of the usual health level.</param>
    /// <param name="roomShare">And its waves of the usual room.</param>
    public static MapDetail Detail(int place, LimitedStageInfo waves, double healthShare = 1, double roomShare = 1)
    {
        var health = HealthLevel(place) * healthShare;
        var attack = AttackLevel(place);
        var room = RoomOfTemplate(place) * (float)roomShare;
        return new()
        {
            hpLevelGenerator = new((int)Math.Round(health * FirstWaveHealth), (int)Math.Round(health * LastWaveHealth), GrowthPerWave),
            atkLevelGenerator = new(attack, attack + AttackGrowth, GrowthPerWave),
            weightLimitGenerator = new(FirstWaveRoom * room, LastWaveRoom * room, GrowthPerWave),
            listStagesInfo = [waves],
        };
    }

    static LimitedStageInfo Waves(StoryStage stage, bool hasCages) => Waves(stage, hasCages, mayShoot: hasCages || stage.Style != MapInfo.StyleMap.BurningLife);

    static LimitedStageInfo Waves(StoryStage stage, bool hasCages, bool mayShoot) => new()
    {
        pathBg = $"Skies/Chapter{stage.Chapter:00}",
        environmentData = Places.Of(stage),
        // The boss comes as one wave more; without one the stage ends where it would come.
        numWaveToFightBoss = WavesPerStage + 1,
        pathWaveBoss = stage.Finale is { } finale ? WavePaths.Of(finale, stage.IsEvening) : "",
        timeToSummonWaveMagicChest = MagicChestEvery,
        listWaveTypeInfo = [Introductions(stage), .. hasCages ? [Cages()] : Array.Empty<ListWaveTypeInfo>(), .. WavePools.Of([.. stage.Company.Where(monster => mayShoot || !monster.IsWall)]), WavePools.OwnOf(stage, mayShoot)],
        IsOverwriteMobGoldDropConfig = true,
        MobGoldDropConfig = GoldDrops.Monsters(stage.Place, HasFinale(stage) ? MonsterGold : MonsterGold + FinaleGold),
        IsOverwriteBossGoldDropConfig = stage.Finale is not null,
        BossGoldDropConfig = stage.Finale is not null ? GoldDrops.Boss(stage.Place) : null,
        newOverideStage = stage.LaidOut,
        HasBonusWave = HasBonusWave(stage),
        ListBonusWaveInfo = HasBonusWave(stage) ? GoldDrops.BonusWave(stage.Place) : null,
    };

    /// <summary>From the second chapter on, a stage without a boss ends with a wave of pure gold.</summary>
    static bool HasBonusWave(StoryStage stage) => stage is { Finale: null, Chapter: > 1, Style: MapInfo.StyleMap.Normal, LaidOut: null };

    static bool HasFinale(StoryStage stage) => stage.Finale is not null || HasBonusWave(stage);

    /// <summary>After the introductions every other wave brings a cage: one more than there are pets to free.</summary>
    static ListWaveTypeInfo Cages()
    {
        var waves = WavePaths.All("Hostage");
        return new()
        {
            myName = "Cages",
            ShouldSpawnWaveSequentially = true,
            listSequenceWave = [.. from wave in Enumerable.Range(0, 4) select new WavePatternInfo { wave = waves[wave % waves.Count], OverwriteStartIndex = true, StartIndex = wave * 2 + 3 }],
        };
    }

    /// <summary>
    /// Each new monster comes alone, then in a crowd, then beside one that asks for the opposite, as long as the stage is the
    /// player's furthest. A mini-boss may look in halfway through.
    /// </summary>
    static ListWaveTypeInfo Introductions(StoryStage stage) => new()
    {
        myName = "Introductions",
        ShouldSpawnWaveSequentially = true,
        listSequenceWave =
        [
            .. from newcomer in stage.Newcomers.Index()
               let lessons = WavePaths.Lessons(newcomer.Item)
               from lesson in lessons.Index()
               select new WavePatternInfo
               {
                   wave = lesson.Item,
                   OverwriteStartIndex = true,
                   StartIndex = newcomer.Index * lessons.Length + lesson.Index,
                   MinStoryStage = stage.Place - 1,
                   MaxStoryStage = stage.Place - 1,
               },
            .. stage.Guest is { } guest ? [new WavePatternInfo { wave = WavePaths.Of(guest, stage.IsEvening), OverwriteStartIndex = true, StartIndex = WavesPerStage / 2 }] : Array.Empty<WavePatternInfo>(),
        ],
    };
}
