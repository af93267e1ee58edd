namespace Halvane.Game;

// A player's segments are chosen once and stay, also when he begins a new game.
public sealed partial class PlayerData
{
    public bool IsSegmentAssigned => _segmentConfig is not null;

    public SegmentPlayerConfig GetCurrentSegmentConfig() => _segmentConfig ?? new();

    /// <summary>Chooses the player's segments, unless they were chosen before.</summary>
    public bool AssignSegmentConfig(SegmentPlayerConfig config)
    {
        if (IsSegmentAssigned) return false;
        _segmentConfig = config;
        return true;
    }

    public void TryCacheSegmentConfig() => SegmentPlayerConfigFactory.CacheSegmentConfig(_segmentConfig);

    public void TryRestoreCachedSegmentConfig() => _segmentConfig = SegmentPlayerConfigFactory.RestoreCachedSegmentConfig();
}
