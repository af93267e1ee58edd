namespace Halvane.Game;

/// <summary>Carries requests to whoever is beyond the device.</summary>
public interface INetwork
{
    /// <summary>Whether the device has a connection at all.</summary>
    bool IsReachable { get; }

    /// <summary>Sends a request and waits for the reply, whatever its status.</summary>
    /// <exception cref="NoReply">Nobody has answered.</exception>
    Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel);
}

/// <param name="Form">The fields of a POST, in their order; null for a GET.</param>
public sealed record NetworkRequest(string Url, IReadOnlyList<KeyValuePair<string, string>>? Form = null)
{
    public Dictionary<string, string> Headers { get; init; } = [];
}

public sealed record NetworkReply(int Status, byte[] Body)
{
    public bool IsFromCache { get; init; }
}

/// <summary>A request that nobody has answered, with the reason.</summary>
public sealed class NoReply(string message) : Exception(message);

/// <summary>The way out of the device. There is none until the program gives one.</summary>
public sealed class Internet
{
    public static Internet Current => World.Current.Lasting<Internet>();

    public INetwork? Network { get; set; }

    public bool IsReachable => Network is { IsReachable: true };
}
