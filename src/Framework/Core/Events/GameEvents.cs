namespace Halvane.Framework;

/// <summary>All services of the game stand.</summary>
public readonly record struct GameReadyEvent : IEvent;

public enum GameState { Loading, Lobby, Gameplay, Tutorial }

public readonly record struct GameStateChangedEvent(GameState State) : IEvent;

/// <summary>The player has turned away from the game, or is back.</summary>
public readonly record struct AppPauseChangedEvent(bool IsPaused) : IEvent;

public readonly record struct PurchaseCompletedEvent(string ProductId) : IEvent;

/// <summary>Something happened that campaigns may count, such as a win or a spin.</summary>
/// <param name="Source"><see cref="GameSource"/>, or the instance id of the module that it comes from.</param>
public readonly record struct SignalEvent(string Source, string SignalId, long Value, string? Context = null, string? Subject = null) : IEvent
{
    public const string GameSource = "game";
}
