namespace Halvane.Game;

/// <summary>Something that happens, and the seconds until the next does.</summary>
public sealed record EventSchedule(Action scheduledEvent, float timeDelay = 0);

/// <summary>Lets things happen one after the other, at a speed of its own: what a monster does after it has come.</summary>
public sealed class UnityEventScheduler : Component
{
    public float speed = 1;
    public float speedScale = 1;
    public bool runOnStart;
    public bool repeat;
    public List<EventSchedule> events = [];

    public void Run() => Unbuilt.Call("does one thing after the other");

    public void Pause() { }

    public void Resume() { }

    public void Reset() { }
}
