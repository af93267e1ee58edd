namespace Halvane.Framework;

/// <summary>Tells the bus when the player turns away from the game and comes back.</summary>
public sealed class CoreEngineHooks : Component
{
    bool isPaused;

    protected override void OnApplicationPause(bool paused) => Publish(paused);

    protected override void OnApplicationQuit() => Publish(true);

    void Publish(bool paused)
    {
        if (paused == isPaused) return;
        isPaused = paused;
        if (ServiceLocator.TryGet<IEventBus>(out var bus)) bus.Publish(new AppPauseChangedEvent(paused));
    }
}
