namespace Halvane.Game;

/// <summary>
/// A live event that the remote configuration announces, for a time and for certain players. What the player has of it is kept
/// in the event hub.
/// </summary>
public sealed class MetaEvent<T> : LiveEvent<T>, IMetaEvent where T : IEventData, new()
{
    public delegate ref T? Place(MetaEventHubData hub);

    readonly Place place;

    /// <summary>Whether it stands in the list of events.</summary>
    public bool isGlobal;

    /// <summary>Its picture there, if it has no button.</summary>
    public string emblem = "event";

    /// <summary>Only its record knows whether it is on, whatever times are announced.</summary>
    public bool isTimeless;

    /// <summary>The runs that this build brings along, as long as none are announced from afar: <see cref="EventRuns"/>.</summary>
    public Func<string> announced = static () => EventRuns.None;

    /// <param name="key">Where the remote configuration has its runs.</param>
    /// <param name="place">Where the event hub has the player's record.</param>
    public MetaEvent(IEventData.Type type, string key, Place place) : base(() => place(MetaEventRuntimeManager.EventHubStorage.Data))
    {
        (Type, Key, this.place, order) = (type, key, place, (int)type);
        title = static data => data.Name;
        timeLeft = static data => data.RemainedTimeSpan;
        show = static (data, _, onClosed) => EventDetailController.Show(data, onClosed);
    }

    public IEventData.Type Type { get; }

    public string Key { get; }

    public override bool IsOpen => Current.IsNotNullAndRunning() && base.IsOpen;

    bool IMetaEvent.IsGlobal => isGlobal;

    string IMetaEvent.Emblem => icon == "" ? emblem : SeasonIcon;

    bool IMetaEvent.IsTimeless => isTimeless;

    bool IMetaEvent.Calls => icon != "" && timeLeft(new T()) is not null;

    string IMetaEvent.Announced => announced();

    Type IMetaEvent.Record => typeof(T);

    IEventData? IMetaEvent.Data
    {
        get => Current;
        set => place(MetaEventRuntimeManager.EventHubStorage.Data) = (T?)value;
    }

    IEventData IMetaEvent.New() => new T();
}

/// <summary>The same for those who set up all of them.</summary>
public interface IMetaEvent
{
    /// <summary>In the order in which they are set up.</summary>
    static IEnumerable<IMetaEvent> All => LiveEvents.All.OfType<IMetaEvent>();

    IEventData.Type Type { get; }

    string Key { get; }

    bool IsGlobal { get; }

    string Emblem { get; }

    bool IsTimeless { get; }

    /// <summary>Whether a button counts down until it is over.</summary>
    bool Calls { get; }

    string Announced { get; }

    Type Record { get; }

    /// <summary>The run that the player takes part in.</summary>
    IEventData? Data { get; set; }

    IEventData New();
}
