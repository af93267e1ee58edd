using System.Text;

namespace Halvane.Tests;

/// <summary>Answers the game's requests as a test wants it, and remembers them.</summary>
sealed class TestNetwork : INetwork
{
    public List<NetworkRequest> Sent { get; } = [];

    /// <summary>What the next requests are answered; null for nothing at all.</summary>
    public Func<NetworkRequest, string?> Answer { get; set; } = _ => """{"s":200}""";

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
        return Answer(request) is { } text
            ? Task.FromResult(new NetworkReply(200, Encoding.UTF8.GetBytes(text)))
            : Task.FromException<NetworkReply>(new NoReply("Nobody is there"));
    }
}
