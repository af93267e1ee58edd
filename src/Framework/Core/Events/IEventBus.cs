namespace Halvane.Framework;

/// <summary>Tells everybody who wants to know what happened, before <see cref="Publish"/> returns.</summary>
public interface IEventBus
{
    /// <summary>Hears all events of exactly this type until the result is disposed of.</summary>
    /// <param name="subscriberTag">Who listens, for reports about handlers that fail.</param>
    IDisposable Subscribe<T>(Action<T> handler, string? subscriberTag = null) where T : struct, IEvent;

    void Publish<T>(T evt) where T : struct, IEvent;
}
