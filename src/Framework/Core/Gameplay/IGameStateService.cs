namespace Halvane.Framework;

/// <summary>Says when modules may come between the player and the game.</summary>
public interface IGameStateService
{
    bool IsSafeToInterrupt { get; }
}

public sealed class AlwaysSafeGameStateService : IGameStateService
{
    public bool IsSafeToInterrupt => true;
}
