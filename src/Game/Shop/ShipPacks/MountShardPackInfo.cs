namespace Halvane.Game;

/// <summary>The soul stones that are sold for one ship at a time, pack by pack.</summary>
public sealed class MountShardPackInfo
{
    /// <summary>The ship they are for when nobody names one.</summary>
    public IMountInfo.MountType MountReward { get; init; }

    /// <summary>In the order in which they are sold.</summary>
    public List<VazarudaPackInfo> Packages { get; init; } = [];
}

public sealed partial class GameInformation
{
    public MountShardPackInfo mountShardPackInfo => Table<MountShardPackInfo>("ship-shard-packs");

    public bool IsMountShardPack(string productId) => mountShardPackInfo.Packages.Exists(pack => pack.PackageID == productId);

    /// <summary>When they are on offer, one time after the other.</summary>
    internal List<MountShardPackConfig> MountShardPackTimes => (mountShardPackTimes ??= new(RemoteConfigKey.kMountShardPackConfig, MountShardPackConfig.Read, static () => [])).Value;

    Overlay<List<MountShardPackConfig>>? mountShardPackTimes;
}
