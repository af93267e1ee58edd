namespace Halvane.Game;

/// <summary>A request that is under way. Whoever sent it may give it up, and then hears nothing of it.</summary>
public sealed class ServerRequest
{
    readonly CancellationTokenSource giving = new();

    internal CancellationToken GivenUp => giving.Token;

    public void Abort() => giving.Cancel();
}
