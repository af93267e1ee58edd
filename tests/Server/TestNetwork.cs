using System.Text;

namespace Halvane.Tests;

/// <summary>Answers the game's requests as a test wants it, and remembers them.</summary>
sealed class TestNetwork : INetwork
{
    public List<NetworkRequest> Sent { get; } = [];

    /// <summary>What the next requests are answered; null for nothing at all.</summary>
    public Func<NetworkRequest, string?> Answer { get; set; } = _ => """{"s":200}""";

    /// <summary>The same for what is no text.</summary>
    public Func<NetworkRequest, byte[]?>? Bytes { get; set; }

    public bool IsReachable { get; set; } = true;

    /// <summary>Puts one between the running world and everybody else.</summary>
    public static TestNetwork Open(string? answer = """{"s":200}""")
    {
        var network = new TestNetwork { Answer = _ => answer };
        Internet.Current.Network = network;
        return network;
    }

    public Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel)
    {
        Sent.Add(request);
        var body = Bytes is null ? Answer(request) is { } text ? Encoding.UTF8.GetBytes(text) : null : Bytes(request);
        return body is not null
            ? Task.FromResult(new NetworkReply(200, body))
            : Task.FromException<NetworkReply>(new NoReply("Nobody is there"));
    }
}
