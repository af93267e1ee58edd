using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>
/// Says named things to a server and hears others from it, in the manner of Socket.IO. Between <see cref="Connect"/> and
/// <see cref="Close"/> a line that breaks is opened anew.
/// </summary>
public sealed class SocketIO : Component
{
    /// <summary>What it tells by itself: the server is there, it is gone, something went wrong.</summary>
    public const string Opened = "open", Closed = "close", Failed = "error";

    const string Greeting = "0", HungUp = "1", Ping = "2", Pong = "3", Joined = "40", Event = "42", Refused = "44";

    /// <summary>The server speaks up more often than that, if only to show that it is there.</summary>
    const float PatientSeconds = 60;

    const float FirstPause = 1, LongestPause = 30;

    readonly Dictionary<string, Action<JToken?>> handlers = [];
    CancellationTokenSource? call;
    IOpenLine? line;

    /// <summary>Where the server is; it is asked for with each connection.</summary>
    public required Func<string> address;

    public void On(string name, Action<JToken?> handler) => handlers[name] = handlers.GetValueOrDefault(name) + handler;

    public void Off(string name, Action<JToken?> handler)
    {
        if (handlers.GetValueOrDefault(name) - handler is { } left) handlers[name] = left;
        else handlers.Remove(name);
    }

    public void Connect()
    {
        if (call is not null) return;
        call = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        Stay(call.Token).Forget();
    }

    public void Close()
    {
        call?.Cancel();
        call?.Dispose();
        (call, line) = (null, null);
    }

    /// <summary>Whoever waits for an answer hears <see cref="Failed"/> where there is no server.</summary>
    public void Emit(string name, JToken? payload = null)
    {
        if (line is null) Tell(Failed);
        else Say(line, Event + (payload is null ? new JArray(name) : new JArray(name, payload)).ToString(Formatting.None)).Forget();
    }

    protected override void OnDestroy() => Close();

    async Task Stay(CancellationToken cancel)
    {
        for (var pause = FirstPause; !cancel.IsCancellationRequested; pause = MathF.Min(2 * pause, LongestPause))
        {
            try
            {
                using var opened = await Internet.Current.Open(address(), cancel);
                while (await HearInTime(opened, cancel) is { } packet)
                {
                    if (packet.StartsWith(Joined, StringComparison.Ordinal)) pause = FirstPause;
                    await Take(opened, packet);
                }
            }
            catch (Exception fault) when (fault is NoReply or JsonException)
            {
                if (!cancel.IsCancellationRequested) Log.Warn($"The line to a server broke: {fault.Message}");
            }
            if (cancel.IsCancellationRequested) return;
            line = null;
            Tell(Closed);
            Tell(Failed);
            await RealSeconds(pause);
        }
    }

    static async Task<string?> HearInTime(IOpenLine from, CancellationToken cancel)
    {
        var heard = from.Hear(cancel);
        return await Task.WhenAny(heard, Patience()) == heard ? await heard : null;

        static async Task Patience() => await RealSeconds(PatientSeconds);
    }

    async Task Take(IOpenLine from, string packet)
    {
        if (packet.StartsWith(Greeting, StringComparison.Ordinal)) await from.Say(Joined, Lifetime);
        else if (packet == Ping) await from.Say(Pong, Lifetime);
        else if (packet == HungUp) from.Dispose();
        else if (packet.StartsWith(Refused, StringComparison.Ordinal)) throw new NoReply(packet[Refused.Length..]);
        else if (packet.StartsWith(Joined, StringComparison.Ordinal))
        {
            line = from;
            Tell(Opened);
        }
        else if (packet.StartsWith(Event, StringComparison.Ordinal) && Read(packet[Event.Length..]) is [{ Type: JTokenType.String } name, .. var rest]) Hear((string)name!, rest.FirstOrDefault());
    }

    /// <summary>What makes no sense to who hears it, such as a text for a number, must not end the talk.</summary>
    void Hear(string name, JToken? payload)
    {
        try
        {
            Tell(name, payload);
        }
        catch (Exception fault) when (fault is ArgumentException or FormatException or InvalidOperationException or OverflowException)
        {
            Log.Warn($"A server's '{name}' was not understood: {fault.Message}");
        }
    }

    void Tell(string name, JToken? payload = null) => handlers.GetValueOrDefault(name)?.Invoke(payload);

    static async Task Say(IOpenLine to, string packet)
    {
        try
        {
            await to.Say(packet, default);
        }
        catch (NoReply)
        {
            // Who listens notices that the line is broken, and tells.
        }
    }

    /// <summary>What players write stays as it is, even when it looks like a date.</summary>
    static JToken[] Read(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return [.. JArray.Load(reader)];
    }
}
