using System.Globalization;

namespace Halvane.Game.Debug.Lab;

/// <summary>Writes into the log what the remote configuration says of a live event: to be changed and put into <c>remote-config.json</c>.</summary>
public static class TestForGetEventValue
{
    public static void Show() => TestGamePlay_List.Show("Values of events",
    [
        .. from live in IMetaEvent.All select new Choice($"{live.Type}".Replace("MetaEvent_", ""), null, () => Log.Info(GetInfo(live))),
        new("A day from now on", null, static () => Log.Info(GetTimeStartAndExpire())),
    ]);

    /// <summary>What was announced from afar, or else what this build brings along.</summary>
    static string GetInfo(IMetaEvent live) =>
        $">>> Key: {live.Key} - Json: {(BackendServices.GetValueRemoteConfig(live.Key) is { Length: > 0 } afar ? afar : live.Announced)}";

    static string GetTimeStartAndExpire()
    {
        var now = DeviceClock.UtcNow;
        return $">>> timeStart: {Write(now)}\n>>> timeExpire: {Write(now.AddDays(1))}";

        static string Write(DateTimeOffset time) => time.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);
    }
}
