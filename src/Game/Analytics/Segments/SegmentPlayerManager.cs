using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Gives a player the battles of their segment, and easier ones where he loses again and again.</summary>
public sealed class SegmentPlayerManager : MonoSingletonGlobalScoped<SegmentPlayerManager>
{
    static SegmentPlayerConfig Player => DataManager.Instance.playerData.GetCurrentSegmentConfig();

    static SegmentRules Rules => GameInformation.instance.SegmentRules;

    /// <summary>How often the player has lost the stage that he is about to fly, as far as that counts. Only his newest one gets easier.</summary>
    static int Losses => GameSetting.IsPlayingStoryMode && !GameSetting.IsDemoShip && Story.IsDoingFirstClearOfMap(Story.currentMapSelected)
        ? Math.Min(Story.GetLostCount(Story.currentMap, isExtraMap: false), Rules.MostLosses) : 0;

    static StoryModeData Story => DataManager.Instance.storyModeData;

    /// <summary>The enemies of a story stage; an empty entry where they stay as its map has them.</summary>
    public async Task<IMapDifficulty> TaskGetMapDifficultyConfig(int mapIndex)
    {
        try
        {
            var (stage, place) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(mapIndex);
            var share = Rules.EnemyHealth.GetValueOrDefault(Player._mapDifficultySegment, 1) * (1 - Rules.ReliefPerLoss * Losses);
            // A side stage has the number of the one beside it.
            var flown = mapIndex == Story.currentMapSelected && Story.currentSelectedMapIsExtra ? Story.LookUpSelectedMap() : GameInformation.instance.mapStoryModeInfo.GetMapInfoData(stage, place);
            if (share == 1 || flown is not { } map)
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
        Rules.Hearts.TryGetValue(Player._mountHpSegment, out var hearts) || Rules.Hearts.TryGetValue(ESegmentMountHp.Base, out hearts)
            ? new MountHpConfig(hearts + Losses / Rules.LossesPerHeart)
            : MountHpConfig.EmptyConfig);
}

/// <summary>What segments and losses change in battles.</summary>
public sealed class SegmentRules
{
    /// <summary>By how much the enemies' health level differs from the map's.</summary>
    public Dictionary<ESegmentMapDifficulty, float> EnemyHealth { get; init; } = [];

    public Dictionary<ESegmentMountHp, int> Hearts { get; init; } = [];

    /// <summary>The share of the enemies' health level that each loss on the player's newest stage takes, and how many losses bring a heart.</summary>
    public float ReliefPerLoss { get; init; }

    public int LossesPerHeart { get; init; } = 1;

    /// <summary>More losses change nothing more.</summary>
    public int MostLosses { get; init; }
}

public sealed partial class GameInformation
{
    public SegmentRules SegmentRules => Table<SegmentRules>("segments");
}
