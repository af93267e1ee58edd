namespace Halvane.Game;

/// <summary>What it takes to make a ship out of two others. They stay the player's.</summary>
/// <param name="requireMountDatas">How far each of the two must have grown.</param>
public sealed record MountMergeData(int gold, int diamond, RequireMountData[] requireMountDatas);

public sealed record RequireMountData(IMountInfo.MountType mountType, int levelEvolution, int level)
{
    /// <summary>What is missing of this one.</summary>
    public FuseCode Check() => DataManager.Instance.mountData.GetMountDetail(mountType) switch
    {
        not { hasSummoned: true } => FuseCode.NotUnlockRequireMount,
        var ship when ship.level < level => FuseCode.NotEnoughLevel,
        var ship when ship.LevelEvolution < levelEvolution => FuseCode.NotEnoughLevelEvolution,
        _ => FuseCode.CanFuse,
    };
}

/// <summary>Whether ships can be joined, or else what is missing first. The texts <c>UI/…</c> say it.</summary>
public enum FuseCode { CanFuse, NotEnoughGold, NotEnoughDiamond, NotUnlockRequireMount, NotEnoughLevel, NotEnoughLevelEvolution }

public partial class IMountInfo
{
    /// <summary>What it is made of; null for a ship that is not made so.</summary>
    public MountMergeData? MergeData => canFused ? GameInformation.instance.MountMergeConfig.GetValueOrDefault(mountType) : null;
}

public sealed partial class GameInformation
{
    public Dictionary<IMountInfo.MountType, MountMergeData> MountMergeConfig => Table<Dictionary<IMountInfo.MountType, MountMergeData>>("ship-fusions");
}
