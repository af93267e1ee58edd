namespace Halvane.Framework;

/// <summary>
/// Calls handlers in the order in which they subscribed. One that throws disturbs neither the publisher nor the others,
/// and handlers may come and go while an event is on its way.
/// </summary>
public sealed class EventBus(ILogService? log = null) : IEventBus
{
    /// <summary>Events published by handlers of events are dropped below this level: they would never end.</summary>
    public const int MaxDepth = 16;

    const string LogTag = "EventBus";

    // The arrays are replaced, never changed: an event on its way goes to those who were there when it set out.
    readonly Dictionary<Type, Subscription[]> subscriptions = [];
    int depth;

    /// <summary>Told the subscriber's tag and what its handler threw.</summary>
    public event Action<string?, Exception>? HandlerFailed;

    /// <summary>Sees every event first, whether anybody listens or not. What it throws reaches the publisher.</summary>
    public Action<Type, IEvent>? Monitor { get; set; }

    public IDisposable Subscribe<T>(Action<T> handler, string? subscriberTag = null) where T : struct, IEvent
    {
        ArgumentNullException.ThrowIfNull(handler);
        var subscription = new Subscription<T>(this, handler, subscriberTag);
        subscriptions[typeof(T)] = [.. Of(typeof(T)), subscription];
        return subscription;
    }

    public void Publish<T>(T evt) where T : struct, IEvent
    {
        Monitor?.Invoke(typeof(T), evt);
        var audience = Of(typeof(T));
        if (audience.Length == 0) return;
        if (depth >= MaxDepth)
        {
            log?.Error(LogTag, $"{typeof(T).Name} dropped: publishing nested deeper than {MaxDepth} (an event loop?)");
            return;
        }
        depth++;
        try
        {
            foreach (var subscription in audience)
                if (subscription.IsActive) Tell((Subscription<T>)subscription, evt);
        }
        finally
        {
            depth--;
        }
    }

    public int GetSubscriberCount<T>() where T : struct, IEvent => GetSubscriberCount(typeof(T));

    public int GetSubscriberCount(Type evt) => Of(evt).Length;

    /// <summary>How many subscriptions carry a tag, whatever they listen to.</summary>
    public int GetSubscriberCount(string? subscriberTag) =>
        subscriptions.Values.Sum(audience => audience.Count(subscription => subscription.Tag == subscriberTag));

    Subscription[] Of(Type type) => subscriptions.GetValueOrDefault(type, []);

    void Tell<T>(Subscription<T> subscription, T evt) where T : struct, IEvent
    {
        try
        {
            subscription.Handler(evt);
        }
        catch (Exception failure)
        {
            ReportFailure(subscription.Tag, failure);
        }
    }

    void ReportFailure(string? tag, Exception failure)
    {
        log?.Exception(tag ?? LogTag, failure);
        try
        {
            HandlerFailed?.Invoke(tag, failure);
        }
        catch (Exception another)
        {
            log?.Exception(LogTag, another);
        }
    }

    abstract class Subscription(EventBus bus, Type type, string? tag) : IDisposable
    {
        public string? Tag => tag;

        public bool IsActive { get; private set; } = true;

        public void Dispose()
        {
            if (!IsActive) return;
            IsActive = false;
            bus.subscriptions[type] = [.. bus.Of(type).Where(other => other != this)];
        }
    }

    sealed class Subscription<T>(EventBus bus, Action<T> handler, string? tag) : Subscription(bus, typeof(T), tag)
    {
        public Action<T> Handler => handler;
    }
}
