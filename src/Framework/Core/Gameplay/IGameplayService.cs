namespace Halvane.Framework;

/// <summary>A piece of the game that a module wants played.</summary>
/// <param name="Mode">The kind of play, such as <c>boss_threat</c>.</param>
public sealed record GameplayRequest(string Mode, IReadOnlyDictionary<string, string> Parameters);

public sealed record GameplayResult(bool IsCompleted, string? ResultCode, long Score = 0);

/// <summary>Lets modules send the player into battle.</summary>
public interface IGameplayService
{
    Task<GameplayResult> PlayAsync(GameplayRequest request, CancellationToken cancellation = default);
}
