using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>
/// How far the player has come in the story, what was won on each stage, and which stage is chosen on the world map. A map
/// here is one stage, counted from the story's first; a stage is one chapter, of five maps.
/// </summary>
public sealed partial class StoryModeData
{
    /// <summary>The chapters that older versions had.</summary>
    public const int MaxCountStageBefore215 = 50;

    const int MapsOfStage = 5;

    public RadevavodCompleteStageData? radevavodCompleteStageData;
    public List<int>? stars, levelEnterCounter, highScore;
    public List<StoryModeStarData>? listStarData;
    public List<MapStoryModeData>? ListMapData;
    public List<MapStoryModeExData>? ListExtraMapData;

    /// <summary>The stars that the player was last shown.</summary>
    public int LastSeenTotalStar;

    public List<ChapterRewardUnlockData>? _listChapterRewardUnlockData, _listChapterRewardExtraUnlockData;

    /// <summary>The last chapter that stars have opened.</summary>
    public int lastCurrentStage;

    public int _currentStage;
    public List<ExtraStageData>? _listExtraStage;
    public int _subCurrentMap, _currentMap;

    /// <summary>The map whose battle began last.</summary>
    public int lastMapSelected;

    public int _maxCountStage = -1;

    /// <summary>The map whose battle begins.</summary>
    [JsonMapperIgnore] public MapInfo? mapInfoSelected;

    public int _currentMapSelected, _currentStageSelected, subCurrentMapSelected;

    /// <summary>Whether a map beside the main way is selected; its chapter and its place there name it then.</summary>
    public bool currentSelectedMapIsExtra;

    public int currentExtraMainMapSelected, currentExtraMapSelected;

    static MapStoryModeInfo Story => GameInformation.instance.mapStoryModeInfo;

    static List<StageMapStoryModeInfo> Stages => Story.listStageInfo ?? [];

    /// <summary>The chapter that the player is at, and the place there.</summary>
    public int currentStage => _currentStage;

    public int subCurrentMap => _subCurrentMap;

    /// <summary>The first map that the player has not won.</summary>
    public int currentMap
    {
        get => _currentMap;
        set
        {
            var before = _currentMap;
            _currentMap = value;
            (_currentStage, _subCurrentMap) = GetStageAndSubMapIndexFromMapIndex(value);
            if (!ListExtraStage.Exists(extra => extra.parentMapIndex == value)) ListExtraStage.Add(new() { parentMapIndex = value });
            if (value > before) DataManager.Instance.OnIncreaseMap(before);
            DummyEventTracker.Tell("stage_max", value);
            DummyEventTracker.Tell("chapter_max", _currentStage);
        }
    }

    public int currentMapSelected
    {
        get => _currentMapSelected;
        set
        {
            _currentMapSelected = value;
            if (!GameSetting.IsTrial) DummyEventTracker.Tell("stage_current", value);
        }
    }

    public int currentStageSelected
    {
        get => _currentStageSelected;
        set
        {
            _currentStageSelected = value;
            if (!GameSetting.IsTrial) DummyEventTracker.Tell("chapter_current", value);
        }
    }

    /// <summary>The chapters that the player was shown; later ones are still to come.</summary>
    public int MaxCountStage { get => _maxCountStage; set => _maxCountStage = value; }

    public List<ExtraStageData> ListExtraStage => _listExtraStage ??= [];

    public List<ChapterRewardUnlockData> ListChapterRewardUnlockData => _listChapterRewardUnlockData ??= [];

    public List<ChapterRewardUnlockData> ListChapterRewardExtraUnlockData => _listChapterRewardExtraUnlockData ??= [];

    /// <summary>Begins a new player's story.</summary>
    public void InitData()
    {
        currentMap = currentMapSelected = currentStageSelected = 0;
        subCurrentMapSelected = lastCurrentStage = lastMapSelected = 0;
        radevavodCompleteStageData ??= new();
    }

    /// <summary>The player has seen all chapters that there are.</summary>
    public void UpdateTotalStageCounter() => _maxCountStage = Stages.Count;

    public void CheckWhenLogin() => RefreshSelectedMapToLatest();

    /// <summary>Selects the map whose battle is to begin.</summary>
    public void Select(int map, bool isExtra = false)
    {
        (currentMapSelected, lastMapSelected, currentSelectedMapIsExtra) = (map, map, isExtra);
        (currentStageSelected, subCurrentMapSelected) = GetStageAndSubMapIndexFromMapIndex(map);
        mapInfoSelected = LookUpSelectedMap();
    }

    public MapInfo? LookUpSelectedMap()
    {
        var map = currentSelectedMapIsExtra ? Story.GetExtraMapInfo(currentStageSelected, subCurrentMapSelected)?.mapInfoData : Story.GetMapInfoData(currentStageSelected, subCurrentMapSelected);
        if (map is null) Log.Error(currentSelectedMapIsExtra ? $"Extra maps not contain: {currentStageSelected}-{subCurrentMapSelected}" : $"listStageInfo not contain index: {currentStageSelected}");
        return map;
    }

    /// <summary>Selects the map that is to be won next.</summary>
    public void RefreshSelectedMapToLatest()
    {
        currentMapSelected = currentMap;
        currentSelectedMapIsExtra = false;
        (currentStageSelected, subCurrentMapSelected) = GetStageAndSubMapIndexFromMapIndex(currentMap);
    }
}
