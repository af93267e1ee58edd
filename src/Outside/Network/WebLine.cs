/*
 * Carries whole texts over a web socket, one message for each text. Open makes the client's end,
 * while the constructor takes any socket that is already connected, and Dispose ends the socket in
 * either case. A broken line shows differently by direction: Say throws NoReply, Hear gives null.
 */
using System.Net.WebSockets;
using System.Text;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>A line over a web socket, seen from either end.</summary>
public sealed class WebLine(WebSocket socket) : IOpenLine
{
    /// <summary>
    /// Counted in bytes of UTF-8, not in characters.
    /// </summary>
    const int LongestText = 1 << 20;

    /// <summary>
    /// Shared by all calls of Hear on this line, so one must end before the next begins.
    /// </summary>
    readonly byte[] part = new byte[4096];

    /// <exception cref="NoReply">Nobody takes it.</exception>
    public static async Task<IOpenLine> Open(string url, CancellationToken cancel)
    {
        var socket = new ClientWebSocket();
        try
        {
            await socket.ConnectAsync(new(url), cancel).ConfigureAwait(false);
            return new WebLine(socket);
        }
        catch (Exception fault) when (fault is WebSocketException or OperationCanceledException)
        {
            // Nobody else has the socket yet; once Open succeeds, the line it returns disposes of
            // it.
            socket.Dispose();
            throw new NoReply(fault.Message);
        }
    }

    public async Task Say(string text, CancellationToken cancel)
    {
        try
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, cancel).ConfigureAwait(false);
        }
        catch (Exception fault) when (IsBroken(fault))
        {
            throw new NoReply(fault.Message);
        }
    }

    public async Task<string?> Hear(CancellationToken cancel)
    {
        using var text = new MemoryStream();
        try
        {
            while (true)
            {
                var heard = await socket.ReceiveAsync(part, cancel).ConfigureAwait(false);
                // Checked before the part is written, so the limit is never passed, though a text
                // of exactly 1,048,576 bytes still gets through. The caller can't tell a closed
                // line from a text that was too long.
                if (heard.MessageType == WebSocketMessageType.Close || text.Length + heard.Count > LongestText) return null;
                text.Write(part, 0, heard.Count);
                // Decoded when the last part is there, because a character of several bytes may be
                // split between two parts. The stream's buffer may be longer than the text, hence
                // the explicit length.
                if (heard.EndOfMessage) return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
            }
        }
        catch (Exception fault) when (IsBroken(fault))
        {
            return null;
        }
    }

    public void Dispose() => socket.Dispose();

    /// <summary>
    /// Cancelling, or disposing of the line while somebody speaks or listens, counts as a broken
    /// line too.
    /// </summary>
    static bool IsBroken(Exception fault) => fault is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException or IOException;
}
