namespace Halvane.Framework;

/// <summary>The bus as one owner sees it: all its subscriptions carry the owner's tag and end together.</summary>
public sealed class ScopedEventBus(IEventBus bus, string? tag) : IEventBus, IDisposable
{
    readonly List<IDisposable> subscriptions = [];
    bool isDisposed;

    public string? Tag => tag;

    /// <summary>Subscribes under the scope's own tag, whatever tag is given.</summary>
    public IDisposable Subscribe<T>(Action<T> handler, string? subscriberTag = null) where T : struct, IEvent
    {
        if (isDisposed) throw new ObjectDisposedException(nameof(ScopedEventBus), $"{Tag} subscribed after being disposed");
        var subscription = bus.Subscribe(handler, Tag);
        subscriptions.Add(subscription);
        return subscription;
    }

    /// <summary>Publishes to everybody, also once the scope has ended.</summary>
    public void Publish<T>(T evt) where T : struct, IEvent => bus.Publish(evt);

    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        foreach (var subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
    }
}
