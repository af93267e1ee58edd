namespace Halvane.Game;

// From a map's number to its chapter and its place there, and back. What is not there is -1.
public sealed partial class StoryModeData
{
    /// <summary>Behind the last map comes the first of a chapter still to come.</summary>
    public static (int Stage, int SubMap) GetStageAndSubMapIndexFromMapIndex(int mapIndex)
    {
        if (mapIndex < 0) return (-1, -1);
        foreach (var (stage, info) in Stages.Index())
        {
            if (mapIndex < info.listMapInfo.Count) return (stage, mapIndex);
            mapIndex -= info.listMapInfo.Count;
        }
        return (Stages.Count, 0);
    }

    public static void GetStageAndSubMapSelected(int currentMapSelected, Action<int, int>? result)
    {
        if (currentMapSelected < 0) Log.Error("SETUP tào lao!");
        var (stage, subMap) = GetStageAndSubMapIndexFromMapIndex(currentMapSelected);
        result?.Invoke(stage, subMap);
    }

    public static int GetStageIndexFromMapIndex(int mapIndex)
    {
        var (stage, _) = GetStageAndSubMapIndexFromMapIndex(Math.Max(0, mapIndex));
        return stage < Stages.Count ? stage : -1;
    }

    public static int GetStageIndexByMapIndex(int mapIndex) => GetStageIndexFromMapIndex(mapIndex);

    public static int GetSideMapStageIndexByMapIndex(int sideMapIndex) => GetStageIndexFromMapIndex(sideMapIndex);

    public static int GetSubMapIndexFromMapIndex(int mapIndex)
    {
        var (stage, subMap) = GetStageAndSubMapIndexFromMapIndex(mapIndex);
        return stage < Stages.Count ? subMap : -1;
    }

    public static int GetSubMapIndexByMapIndex(int mapIndex) => GetSubMapIndexFromMapIndex(mapIndex);

    public static int GetMapIndexByStageIndexAndSubMapIndex(int indexStage, int indexMapInStage) => Story.GetMapIndex(indexStage, indexMapInStage);

    public static List<MapInfo>? GetListMapInfo(int indexStage) => Stages.ElementAtOrDefault(indexStage)?.listMapInfo;

    /// <summary>What players call the map that is flown, or was flown last.</summary>
    public string FlownStageName => GetStageNameByMapIndex(lastMapSelected, isIncludeStageTerm: true, isExtraMap: currentSelectedMapIsExtra);

    /// <summary>The same with what the place is called.</summary>
    public string FlownPlaceName => currentSelectedMapIsExtra ? FlownStageName
        : $"{GetStageNameByMapIndex(lastMapSelected)} {Texts.Get($"Stage/{lastMapSelected / MapsOfStage + 1:00}-{lastMapSelected % MapsOfStage + 1}/Name")}";

    /// <summary>What players call the last stage of a chapter, which bars the way to the next one.</summary>
    public static string LastStageNameOf(int chapter) => $"{chapter + 1}-{Stages[chapter].listMapInfo.Count}";

    /// <summary>What players call a map, such as <c>STAGE 2-3</c> or <c>2-A</c>.</summary>
    public static string GetStageNameByMapIndex(int mapIndex, string suffix = "", bool isIncludeStageTerm = false, bool isExtraMap = false)
    {
        var (stage, subMap) = (mapIndex / MapsOfStage, mapIndex % MapsOfStage);
        var term = isIncludeStageTerm ? Writing.Heading(Texts.Get("GamePlay/Stage")) + " " : "";
        return $"{term}{stage + 1}-{(isExtraMap ? Story.GetExtraMapSubName(stage, subMap) : subMap + 1)}{suffix}";
    }
}
