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
    /// <summary>What is kept of a screen, and how reports call it.</summary>
    FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name);

    /// <summary>Saves the record.</summary>
    void Keep() => DataManager.ExecuteSave();

    FeatureAnalyticData GetData(ScreenID screen) => Analytics(screen, out var name).ToRuntimeData(screen, name);

    void SaveData(ScreenID screen, FeatureAnalyticData data)
    {
        Analytics(screen, out _).SyncFrom(data);
        Keep();
    }
}
