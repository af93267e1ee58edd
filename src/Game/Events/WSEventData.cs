namespace Halvane.Game;

/// <summary>An event as it is announced.</summary>
public sealed class WSEventData
{
    public IEventData.Type eventType;
    public string eventId = "", eventHash = "", eventName = "", eventSlogan = "", eventDescription = "";

    /// <summary>The event's own settings, a JSON text.</summary>
    public string data = "";

    public string timeExpire = "", timeStart = "";
    public bool IsEventPause;
    public SeasonTheme seasonTheme;
    public UserSegmentData[]? userSegments;
}

/// <summary>What every event in the remote configuration has; beside it stand the event's own settings.</summary>
public class FireBase_Event_Value
{
    public string eventId = "", eventHash = "", timeStart = "", timeExpire = "";

    /// <summary>Its texts, where they are others than the game's own.</summary>
    public string eventName = "", eventSlogan = "", eventDescription = "";

    public SeasonTheme seasonTheme;
    public UserSegmentData[]? userSegments;
}
