using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Web;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>
/// Answers requests over HTTP on a free port that only this machine can reach. It begins by itself in the background.
/// </summary>
public sealed class Loopback : IDisposable
{
    /// <summary>Nobody here is ever told more than that.</summary>
    const int LargestRequest = 1 << 20;

    const int MostTries = 20;

    readonly Func<NetworkRequest, Task<NetworkReply>> answer;
    readonly Func<IOpenLine, Uri, Task> talk;
    HttpListener? listener;
    bool isOver;

    /// <param name="answer">Is called on any thread.</param>
    /// <param name="talk">The same for a line that stays open, until it has ended.</param>
    public Loopback(Func<NetworkRequest, Task<NetworkReply>> answer, Func<IOpenLine, Uri, Task> talk)
    {
        (this.answer, this.talk) = (answer, talk);
        Address = Task.Run(Open);
    }

    /// <summary>Where it is, once it listens. Paths are appended to it.</summary>
    public Task<string> Address { get; }

    public void Dispose()
    {
        isOver = true;
        (listener as IDisposable)?.Dispose();
    }

    string Open()
    {
        for (var tries = 1; ; tries++)
        {
            var address = $"http://127.0.0.1:{FreePort()}/";
            try
            {
                listener = new() { Prefixes = { address } };
                listener.Start();
                _ = Task.Run(() => Listen(listener));
                return address;
            }
            catch (HttpListenerException fault) when (!isOver)
            {
                // Somebody else was quicker to take the port, or the system lets nobody have one.
                if (tries == MostTries) throw new NoReply(fault.Message);
            }
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    async Task Listen(HttpListener listener)
    {
        while (!isOver)
        {
            try
            {
                var call = await listener.GetContextAsync();
                _ = Task.Run(() => Answer(call));
            }
            catch (Exception fault)
            {
                if (!isOver) Log.Error($"The stand-ins can be reached no longer: {fault.Message}");
                return;
            }
        }
    }

    async Task Answer(HttpListenerContext call)
    {
        try
        {
            if (call.Request.IsWebSocketRequest)
            {
                using var line = new WebLine((await call.AcceptWebSocketAsync(subProtocol: null)).WebSocket);
                await talk(line, call.Request.Url!);
                return;
            }
            var reply = await Read(call.Request) is { } request ? await answer(request) : new(413, []);
            call.Response.StatusCode = reply.Status;
            if (reply.ETag is { } tag) call.Response.Headers["ETag"] = tag;
            call.Response.Close(reply.Body, willBlock: false);
        }
        catch (Exception fault) when (fault is HttpListenerException or IOException or ObjectDisposedException)
        {
            // Whoever asked has gone.
        }
        catch (Exception fault)
        {
            Log.Error($"A stand-in has failed: {fault}");
            call.Response.Abort();
        }
    }

    /// <summary>Null when it is too large.</summary>
    static async Task<NetworkRequest?> Read(HttpListenerRequest call)
    {
        List<KeyValuePair<string, string>>? form = null;
        if (call.HttpMethod == "POST")
        {
            var body = new byte[LargestRequest + 1];
            var length = await call.InputStream.ReadAtLeastAsync(body, body.Length, throwOnEndOfStream: false);
            if (length > LargestRequest) return null;
            var fields = HttpUtility.ParseQueryString(Encoding.UTF8.GetString(body, 0, length));
            form = [.. fields.AllKeys.Select(name => KeyValuePair.Create(name ?? "", fields[name] ?? ""))];
        }
        return new(call.Url!.AbsoluteUri, form) { Headers = call.Headers.AllKeys.ToDictionary(name => name!, name => call.Headers[name]!, StringComparer.OrdinalIgnoreCase) };
    }
}
