namespace Halvane.Game;

/// <summary>Carries requests to whoever is beyond the device.</summary>
public interface INetwork
{
    /// <summary>Whether the device has a connection at all.</summary>
    bool IsReachable { get; }

    /// <summary>Sends a request and waits for the reply, whatever its status.</summary>
    /// <exception cref="NoReply">Nobody has answered.</exception>
    Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel);

    /// <summary>Opens a line to an address that begins with <c>wss</c>.</summary>
    /// <exception cref="NoReply">Nobody takes it.</exception>
    Task<IOpenLine> Open(string url, CancellationToken cancel) => Task.FromException<IOpenLine>(new NoReply("Nobody is there"));
}

/// <summary>A connection that stays open, on which both sides speak whenever they like.</summary>
public interface IOpenLine : IDisposable
{
    Task Say(string text, CancellationToken cancel);

    /// <summary>What the other side says next; null once it has hung up.</summary>
    Task<string?> Hear(CancellationToken cancel);
}

/// <param name="Form">The fields of a POST, in their order; null for a GET.</param>
public sealed record NetworkRequest(string Url, IReadOnlyList<KeyValuePair<string, string>>? Form = null)
{
    public Dictionary<string, string> Headers { get; init; } = [];

    /// <summary>The most bytes that are read of the reply.</summary>
    public int Largest { get; init; } = Internet.LargestReply;
}

/// <param name="Status">As in HTTP: from 200 on it went well, from 300 on it did not.</param>
/// <param name="Body">Empty when it was too large.</param>
public sealed record NetworkReply(int Status, byte[] Body)
{
    public bool IsFromCache { get; init; }

    /// <summary>There was more than the request allows, and nobody has waited for it.</summary>
    public bool IsTooLarge { get; init; }

    /// <summary>Names this very content, for those who ask whether there is another.</summary>
    public string? ETag { get; init; }

    /// <summary>When it was sent, by the clock of whoever sent it, as HTTP writes it.</summary>
    public string? Date { get; init; }

    public bool IsSuccess => Status is >= 200 and < 300;
}

/// <summary>A request that nobody has answered, with the reason.</summary>
public sealed class NoReply(string reason) : Exception(reason);

/// <summary>The way out of the device. There is none until the program gives one.</summary>
public sealed class Internet : IDisposable
{
    /// <summary>The largest reply that anybody asks for, in bytes.</summary>
    public const int LargestReply = 8 << 20;

    const float PatientSeconds = 60;

    public static Internet Current => World.Current.Lasting<Internet>();

    public INetwork? Network { get; set; }

    public bool IsReachable => Network is { IsReachable: true };

    /// <summary>Sends a request. The reply comes in a later frame, or else the reason why there is none.</summary>
    /// <param name="patience">Seconds of the player's time after which nobody waits any longer.</param>
    /// <exception cref="NoReply">Nobody has answered, or not in time.</exception>
    public async Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel = default, float patience = PatientSeconds)
    {
        await NextFrame;
        if (Network is not { } network) throw new NoReply("There is no way out of this device");
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        try
        {
            var reply = network.Send(request, ending.Token);
            if (await Task.WhenAny(reply, Patience()) == reply) return await reply;
            await ending.CancelAsync();
        }
        catch (Exception fault) when (fault is not NoReply)
        {
            throw new NoReply(fault.Message);
        }
        throw new NoReply("Request time out");

        async Task Patience() => await RealSeconds(patience);
    }

    /// <inheritdoc cref="INetwork.Open"/>
    public async Task<IOpenLine> Open(string url, CancellationToken cancel)
    {
        await NextFrame;
        if (Network is not { IsReachable: true } network) throw new NoReply("There is no way out of this device");
        return await network.Open(url, cancel);
    }

    public void Dispose() => (Network as IDisposable)?.Dispose();
}
