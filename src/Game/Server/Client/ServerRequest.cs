namespace Halvane.Game;

/// <summary>A request that is under way. Whoever sent it may give it up, and then hears nothing of it.</summary>
public sealed class ServerRequest
{
    readonly CancellationTokenSource given = new();

    internal CancellationToken GivenUp => given.Token;

    public void Abort() => given.Cancel();
}
