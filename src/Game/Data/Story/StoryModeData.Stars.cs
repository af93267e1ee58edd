using Halvane.Game.Battle;

namespace Halvane.Game;

// What was won on each map.
public sealed partial class StoryModeData
{
    /// <summary>The stars of the main way.</summary>
    const int StarsOfMap = 3;

    public int GetTotalStars() => ListMapData?.Sum(map => map.GetStarAmount()) ?? 0;

    /// <summary>The stars that were won in a chapter, and all that it has.</summary>
    public (int Won, int All) GetStarsOfStage(int stage)
    {
        var maps = Stages[stage].listMapInfo.Count;
        return (Enumerable.Range(0, maps).Sum(map => GetTotalStarAtSubMapAndStage(stage, map, isExtraMap: false)), maps * StarsOfMap);
    }

    public int GetTotalStarAtIndexMap(int indexMap)
    {
        if (MapAt(indexMap) is { } map) return map.GetStarAmount();
        if (ListMapData is { Count: > 0 }) Log.Once("BUG Get Star At Index Map!");
        return 0;
    }

    public int GetTotalStarAtSubMapAndStage(int indexStage, int indexSubMap, bool isExtraMap) =>
        ListMapData is not { Count: > 0 } ? 0
        : isExtraMap ? GetExtraMapData(indexStage, indexSubMap)?.GetStarAmount() ?? 0
        : GetTotalStarAtIndexMap(GetMapIndexByStageIndexAndSubMapIndex(indexStage, indexSubMap));

    /// <summary>The stars of one map of the main way.</summary>
    public bool[]? GetStarDataAtIndexStage(int indexStage) => MapAt(indexStage)?._starData.GetStars();

    public bool[]? GetStarsOfCurrentMap() => SelectedMap?._starData.GetStars();

    public bool[]? GetStarsByMapIndex(int mapIndex, bool isExtraMap) => MapAt(mapIndex, isExtraMap)?._starData.GetStars();

    public void SetStarsOfCurrentMap(bool[] mapStars) => SelectedMap?.SetStar(mapStars);

    public MapStoryModeExData? GetExtraMapData(int stageIndex, int subMapIndex) =>
        ListExtraMapData?.Find(map => map.stageIndex == stageIndex && map.subMapIndex == subMapIndex);

    public MapStoryModeExData? GetExtraMapData(int mapIndex)
    {
        var (stage, subMap) = GetStageAndSubMapIndexFromMapIndex(mapIndex);
        return GetExtraMapData(stage, subMap);
    }

    /// <summary>A battle begins on a map.</summary>
    public void EnterLevel(int level, bool isExtraMap) => MapAt(level, isExtraMap)?.IncreaseLevelEncounter();

    public int GetEnterLevelCounter(int level, bool isExtraMap) => MapAt(level, isExtraMap)?.GetLevelEncounter() ?? 0;

    public int GetLostCount(int mapLevel, bool isExtraMap) => MapAt(mapLevel, isExtraMap)?.GetLoseCount() ?? 0;

    /// <summary>Whether a win on a map would bring the player further.</summary>
    public bool IsDoingFirstClearOfMap(int mapId) => mapId == currentMapSelected && mapId == currentMap && !currentSelectedMapIsExtra;

    /// <summary>Whether a map that was won before was flown again.</summary>
    public static bool IsReplayMapAfterWin(int stageIndex, int subMapIndex, bool isExtraMap) =>
        DataManager.Instance.storyModeData.GetTotalStarAtSubMapAndStage(stageIndex, subMapIndex, isExtraMap) > 0;

    /// <summary>Adds the stars of a battle that was won to those that the map has. None is ever lost.</summary>
    public static void RecordFinishedStarData(GamePlayManager? gameplayManager)
    {
        var story = DataManager.Instance.storyModeData;
        if (gameplayManager?.CurrentStoryMapInfo?.ListObjectives is not { Length: > 0 } objectives || story.GetStarsOfCurrentMap() is not { } won) return;
        for (var star = 0; star < won.Length && star < objectives.Length; star++)
            won[star] = won[star] || GameplayObjectiveUtilities.VerifyObjective(gameplayManager, objectives[star]);
        story.SetStarsOfCurrentMap(won);
        gameplayManager.collectionInfo.Stars = new(won);
        if (!story.currentSelectedMapIsExtra) DataManager.Instance.achievementData.CountStars();
    }

    MapStoryModeData? SelectedMap =>
        currentSelectedMapIsExtra ? GetExtraMapData(currentStageSelected, subCurrentMapSelected) : MapAt(currentMapSelected);

    MapStoryModeData? MapAt(int mapIndex, bool isExtraMap = false) => isExtraMap ? GetExtraMapData(mapIndex) : ListMapData?.ElementAtOrDefault(mapIndex);
}
