namespace Halvane.Game;

/// <summary>Gives a player the battles of their segment.</summary>
public sealed class SegmentPlayerManager : MonoSingletonGlobalScoped<SegmentPlayerManager>
{
    static SegmentPlayerConfig Player => DataManager.Instance.playerData.GetCurrentSegmentConfig();

    static SegmentRules Rules => GameInformation.instance.SegmentRules;

    /// <summary>The enemies of a story stage; an empty entry where they stay as its map has them.</summary>
    public async Task<IMapDifficulty> TaskGetMapDifficultyConfig(int mapIndex)
    {
        try
        {
            var (stage, place) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(mapIndex);
            if (!Rules.EnemyHealth.TryGetValue(Player._mapDifficultySegment, out var share) || GameInformation.instance.mapStoryModeInfo.GetMapInfoData(stage, place) is not { } map)
                return GameplayMapDifficultyConfig.EmptyConfig;

            var usual = await map.LoadMapDetail();
            var health = usual.hpLevelGenerator;
            return new GameplayMapDifficultyConfig(
                mapIndex,
                health with { minEnemyHpLevel = (int)MathF.Round(health.minEnemyHpLevel * share), maxEnemyHpLevel = (int)MathF.Round(health.maxEnemyHpLevel * share) },
                usual.atkLevelGenerator,
                usual.weightLimitGenerator);
        }
        catch (Exception fault)
        {
            // A battle goes on without its segment.
            ExceptionLogger.LogException(fault);
            return GameplayMapDifficultyConfig.EmptyConfig;
        }
    }

    public Task<ICharacterHp> TaskGetMountHp() => Task.FromResult<ICharacterHp>(
        Rules.Hearts.TryGetValue(Player._mountHpSegment, out var hearts) || Rules.Hearts.TryGetValue(ESegmentMountHp.Base, out hearts) ? new MountHpConfig(hearts) : MountHpConfig.EmptyConfig);
}

/// <summary>What segments change in battles.</summary>
public sealed class SegmentRules
{
    /// <summary>By how much the enemies' health level differs from the map's.</summary>
    public Dictionary<ESegmentMapDifficulty, float> EnemyHealth { get; init; } = [];

    public Dictionary<ESegmentMountHp, int> Hearts { get; init; } = [];
}

public sealed partial class GameInformation
{
    public SegmentRules SegmentRules => Table<SegmentRules>("segments");
}
