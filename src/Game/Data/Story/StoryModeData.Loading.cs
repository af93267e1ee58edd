namespace Halvane.Game;

// What is done each time the player's data was loaded: the record grows and shrinks with the story's maps.
public sealed partial class StoryModeData
{
    /// <summary>Set once the battle hub has shown all chapters that there are.</summary>
    const string HasSeenNewStages = "HAD_CHECK_NEW_EXTENDED_MAP_STAGES";

    public void ValidateData()
    {
        currentExtraMainMapSelected = currentExtraMapSelected = -1;
        currentMapSelected = -1;
        currentSelectedMapIsExtra = false;
        ValidateMaps();
        ValidateExtraMaps();
        if (_maxCountStage < Stages.Count && StoredSettings.GetInt(HasSeenNewStages) == 1) UpdateTotalStageCounter();
    }

    void ValidateMaps()
    {
        ListMapData ??= MapsOfOldSave();
        while (ListMapData.Count < Stages.Count * MapsOfStage) ListMapData.Add(new());
    }

    void ValidateExtraMaps()
    {
        var known = ListExtraMapData ?? [];
        ListExtraMapData =
        [
            .. from extra in Story.listExtraMapInfo.Append(Story.trialMapInfo)
               where extra is not null
               select known.Find(map => map.stageIndex == extra.stageIndex && map.subMapIndex == extra.subMapIndex)
                   ?? new() { stageIndex = extra.stageIndex, subMapIndex = extra.subMapIndex }
        ];
    }

    /// <summary>What older versions kept in a list for each thing that was won.</summary>
    List<MapStoryModeData> MapsOfOldSave()
    {
        var maps = new List<MapStoryModeData>();
        for (var map = 0; map < Stages.Count * MapsOfStage; map++)
        {
            var flags = listStarData?.ElementAtOrDefault(map)?.stars ?? new bool[3];
            // The oldest ones only counted the stars.
            if (listStarData?.Count > map && !flags.Contains(true)) flags = new StoryModeStarData(stars?.ElementAtOrDefault(map) ?? 0).stars;
            maps.Add(new(flags[0], flags[1], flags[2], levelEnterCounter?.ElementAtOrDefault(map) ?? 0, highScore?.ElementAtOrDefault(map) ?? 0));
        }
        return maps;
    }
}
