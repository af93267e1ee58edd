using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A chapter of the story: five stages, and chests for their stars.</summary>
public sealed class StageMapStoryModeInfo
{
    /// <summary>The stars that open it.</summary>
    public int starNeedUnlockStage;
    public List<MapInfo> listMapInfo = [];
    public List<RewardUnlockInfo> ListRewardChest = [];
}

/// <summary>How the world map draws a stage.</summary>
public sealed class MapInfoMetaData
{
    public IMountInfo.MountType ShipTrial;
    public bool IsBossMap;
    public bool IsBigBossMap;
    public bool IsRescueHostageMap;
    public bool ShowHelpVFX;

    /// <summary>Where an extra stage's node stands beside its stage's.</summary>
    public float ExtraNodePosXRatio, ExtraNodeOffsetY;

    public static MapInfoMetaData Of(MapInfo map) => new()
    {
        ShipTrial = map.ShipTrialType,
        IsBossMap = map.IsBossMap,
        IsBigBossMap = map.IsBigBossMap,
        IsRescueHostageMap = map.styleMap == MapInfo.StyleMap.RescueHostage,
        ShowHelpVFX = map.ShipTrialType != IMountInfo.MountType.None,
    };
}

/// <summary>A stage beside the main way. Its chapter and its place in it name it everywhere.</summary>
public sealed class ExtraMapStoryModeInfo
{
    public int stageIndex;
    public int subMapIndex;
    public MapInfo mapInfoData = new();
    public MapInfoMetaData metaDataInfo = new();
}

/// <summary>A chest that opens at a number of stars.</summary>
public sealed class RewardUnlockInfo(int star, SerializableRewardData[] rewards)
{
    List<WSRewardData>? known;

    [JsonConstructor]
    RewardUnlockInfo() : this(0, []) { }

    public int StarNeedUnlockReward = star;
    public SerializableRewardData[] content = rewards;

    [JsonIgnore]
    public List<WSRewardData> Rewards => known is { Count: > 0 } ? known : known = [.. content.Select(reward => reward.AsRewardData)];
}
