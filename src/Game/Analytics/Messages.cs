namespace Halvane.Game;

public static class MsgFirebase
{
    /// <summary>The remote configuration has come, or will not come.</summary>
    public readonly record struct FetchComplete;
}

/// <summary>The link that brought the player to the game. Who comes too late to hear this finds it in <see cref="AdjustInitializer"/>.</summary>
public readonly record struct MsgDeferredDeepLink(string Url);
