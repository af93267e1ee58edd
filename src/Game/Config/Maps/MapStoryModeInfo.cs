namespace Halvane.Game;

/// <summary>The story's map: its chapters with their stages, and the extra stages beside them.</summary>
public sealed class MapStoryModeInfo
{
    public List<StageMapStoryModeInfo>? listStageInfo;
    public List<ExtraMapStoryModeInfo> listExtraMapInfo = [];

    /// <summary>One more extra stage, where a ship can be tried.</summary>
    public ExtraMapStoryModeInfo? trialMapInfo;

    /// <summary>The dialogue after the player's first fall.</summary>
    public string? dialogueFirstTimeFailed;

    public MapInfo? GetMapInfoData(int stageIndex, int subMapIndex) =>
        Stage(stageIndex)?.listMapInfo is { } maps && Has(maps, subMapIndex) ? maps[subMapIndex] : null;

    /// <summary>How the world map draws a stage.</summary>
    public MapInfoMetaData? GetMapInfoMetaData(int stageIndex, int subMapIndex) =>
        GetMapInfoData(stageIndex, subMapIndex) is { } map ? MapInfoMetaData.Of(map) : null;

    /// <summary>The number of a stage, counted from the story's first; -1 where there is none.</summary>
    public int GetMapIndex(int stageIndex, int subMapIndex) =>
        GetMapInfoData(stageIndex, subMapIndex) is null ? -1 : listStageInfo!.Take(stageIndex).Sum(stage => stage.listMapInfo.Count) + subMapIndex;

    public List<ExtraMapStoryModeInfo> GetAllExtraMapInfo(int stageIndex) => [.. listExtraMapInfo.Where(extra => extra.stageIndex == stageIndex)];

    public ExtraMapStoryModeInfo? GetExtraMapInfo(int stageIndex, int subMapIndex) =>
        listExtraMapInfo.Prepend(trialMapInfo).FirstOrDefault(extra => extra?.stageIndex == stageIndex && extra.subMapIndex == subMapIndex);

    /// <summary>The letter of an extra stage: A for its chapter's first, then B and C.</summary>
    public string GetExtraMapSubName(int stageIndex, int subMapIndex)
    {
        var place = GetAllExtraMapInfo(stageIndex).OrderBy(extra => extra.subMapIndex).ToList().FindIndex(extra => extra.subMapIndex == subMapIndex);
        return place < 0 ? "" : ((char)('A' + place)).ToString();
    }

    public (int stageIndex, int subMapIndex) GetTrialMapStageAndSubIndex() => trialMapInfo is { } trial ? (trial.stageIndex, trial.subMapIndex) : (-1, -1);

    StageMapStoryModeInfo? Stage(int index) => Has(listStageInfo, index) ? listStageInfo![index] : null;

    static bool Has<T>(List<T>? list, int index) => index >= 0 && index < list?.Count;
}
