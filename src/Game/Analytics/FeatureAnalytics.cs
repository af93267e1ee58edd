namespace Halvane.Game;

/// <summary>How a player uses one feature.</summary>
public readonly record struct FeatureAnalyticData(ScreenID Screen, string Name, uint OpenedCount, bool IsFirstShow);

/// <summary>The same as saves keep it.</summary>
public sealed class FeatureAnalyticSerializableData
{
    public bool _loggedFirstShow;
    public uint _openCount;

    public FeatureAnalyticData ToRuntimeData(ScreenID screen, string name) => new(screen, name, _openCount, _loggedFirstShow);

    public void SyncFrom(FeatureAnalyticData data) => (_loggedFirstShow, _openCount) = (data.IsFirstShow, data.OpenedCount);
}

/// <summary>A record of the player's data that keeps this for some screens.</summary>
public interface IFeatureAnalyticStorage
{
    FeatureAnalyticData GetData(ScreenID screen);

    void SaveData(ScreenID screen, FeatureAnalyticData data);
}
