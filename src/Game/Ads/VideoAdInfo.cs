namespace Halvane.Game;

/// <summary>What videos bring, and how often.</summary>
public static class VideoAdInfo
{
    /// <summary>Speed-ups of the patrol a day.</summary>
    public static int MaxTimeSpeedUpPatrol => BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kmaxTimeSpeedUpPatrol);

    /// <summary>What each is worth, in seconds.</summary>
    public static int MaxDurationSpeedUpPatrol => BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kmaxDurationSpeedUpPatrol);
}
