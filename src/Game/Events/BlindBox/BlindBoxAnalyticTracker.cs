using System.Globalization;

namespace Halvane.Game;

/// <summary>Tells the analytics what happens at the blind box.</summary>
public static class BlindBoxAnalyticTracker
{
    public static void LogEventPlay() => AnalyticEventManager.LogEvent("event_blindbox_play");

    public static void LogEventOpen() => AnalyticEventManager.LogEvent("event_blindbox_open");

    public static void LogEventOpenBomb(BlindBoxData data) => LogPlace("event_blindbox_bomb", data);

    public static void LogEventClaim(BlindBoxData data) => LogPlace("event_blindbox_claim", data);

    public static void LogEventVictory(BlindBoxData data) => LogPlace("event_blindbox_victory", data);

    public static void LogEventPurchaseStart(string packId) => LogPack("event_blindbox_purchase_start", packId);

    public static void LogEventPurchaseComplete(string packId) => LogPack("event_blindbox_purchase_complete", packId);

    static void LogPlace(string name, BlindBoxData data) => AnalyticEventManager.LogEvent(name, new Dictionary<string, string>
    {
        ["level"] = Write(GameInformation.instance.BlindBox.Pools.requirementStage), ["value"] = Write(data.TotalRound), ["count"] = Write(data.BombBoxOpenTimes),
    });

    static void LogPack(string name, string packId) => AnalyticEventManager.LogEvent(name, new Dictionary<string, string>
    {
        ["item_id"] = packId, ["value"] = Write(DataManager.Instance.BlindBoxData is { BlindBoxSessionData: not null } data ? data.TotalRound : 0),
    });

    static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
