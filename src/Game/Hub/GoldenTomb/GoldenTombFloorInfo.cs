namespace Halvane.Game;

/// <summary>One floor of the Golden Tomb. Each player finds another of its maps there, every day anew.</summary>
public sealed class GoldenTombFloorInfo
{
    /// <summary>With a higher one, everybody draws a new map.</summary>
    public int CurrentVersion;

    /// <summary>The ship's level that it is made for.</summary>
    public int recommendedLevel;

    /// <summary>The sky that it looks out on, as a template.</summary>
    public string background = "";

    /// <summary>What opens it; without any, it is open to all.</summary>
    public GoldenTombFloorStoryUnlocker? unlockCondition;

    public MapInfo[] maps = [];

    public bool CanUnlock => unlockCondition?.CanUnlock ?? true;

    public int TotalMapInfo => maps.Length;

    public string RecommendationDescription => Texts.Get("Dungeons/GoldenTomb_RecommendedValkLevel", recommendedLevel);

    public string RequirementDescription => unlockCondition?.MessageUnlockRequirement ?? "";

    public string LockedNoticeDescription => unlockCondition?.ToastLockedNotice ?? "";

    /// <summary>Draws one of its maps, each as likely as the others.</summary>
    public (MapInfo Map, int Index) PickMapInfo()
    {
        var index = World.Current.Random.Next(maps.Length);
        return (maps[index], index);
    }

    public MapInfo? GetMapInfo(int index) => maps.ElementAtOrDefault(index);
}

/// <summary>A floor opens with a win in the story.</summary>
public sealed class GoldenTombFloorStoryUnlocker
{
    public int unlockStage;

    public bool CanUnlock => GameInformation.HasWon(unlockStage);

    /// <summary>Stands on the closed floor.</summary>
    public string MessageUnlockRequirement
    {
        get
        {
            var (stage, map) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(unlockStage);
            return Texts.Get("Dungeons/GoldenTomb_ClearStoryRequirement", stage + 1, map + 1);
        }
    }

    /// <summary>Answers a tap on it.</summary>
    public string ToastLockedNotice
    {
        get
        {
            var (stage, map) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(unlockStage);
            return Texts.Get("ShipDungeonV2/ClearStageAttention", $"{stage + 1}-{map + 1}");
        }
    }
}
