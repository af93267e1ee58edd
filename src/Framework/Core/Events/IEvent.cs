namespace Halvane.Framework;

/// <summary>A small record that travels on the <see cref="IEventBus"/>.</summary>
public interface IEvent;
