/*
 * Asks several clocks at once over UDP and gives the first answer that passes a check. The public
 * Ask starts one private Ask for each clock, all under one shared deadline, and goes through the
 * answers as they come in. The private one turns a failed lookup, a socket fault or a cancelled
 * wait into null, so a dead clock does not spoil the round for the others.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Halvane.Framework;

namespace Halvane.Outside;

/// <summary>Asks clocks that anybody may ask, all at once, by the simple form of the network time protocol.</summary>
public sealed class PublicClocks(params DnsEndPoint[] clocks)
{
    /// <summary>
    /// Patience is in milliseconds and bounds the whole round, not each clock.
    /// </summary>
    const int Port = 123, Length = 48, Patience = 3000;

    /// <summary>No version, a client's question, and nothing else.</summary>
    const byte Question = 0x1B;

    /// <summary>
    /// Byte offsets of two four-byte numbers, the last of which ends exactly at Length: 44 + 4 =
    /// 48.
    /// </summary>
    const int SecondsAt = 40, FractionAt = 44;

    static readonly DateTime Epoch = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public PublicClocks() : this([.. from name in (string[])["pool.ntp.org", "time.cloudflare.com", "time.google.com", "time.nist.gov"] select new DnsEndPoint(name, Port)])
    {
    }

    /// <summary>The time of the first that has a sensible answer; null if none has.</summary>
    public async Task<DateTime?> Ask(CancellationToken cancel)
    {
        // Linked to the caller's token, so his cancelling ends the round as the deadline does:
        // with null, not with an exception.
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        patience.CancelAfter(Patience);
        try
        {
            // Answers come in the order in which they are finished. A null, or a time before
            // HttpDate.MinValid, is passed over, and the loop waits for the next.
            await foreach (var answer in Task.WhenEach(clocks.Select(clock => Ask(clock, patience.Token))).ConfigureAwait(false))
                if (await answer.ConfigureAwait(false) is { } now && now >= HttpDate.MinValid) return now;
            return null;
        }
        finally
        {
            // After an early return the other questions are still under way; this ends them now
            // instead of at the deadline.
            await patience.CancelAsync().ConfigureAwait(false);
        }
    }

    static async Task<DateTime?> Ask(DnsEndPoint clock, CancellationToken cancel)
    {
        try
        {
            var addresses = await Dns.GetHostAddressesAsync(clock.Host, cancel).ConfigureAwait(false);
            using var line = new Socket(addresses[0].AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            await line.ConnectAsync(addresses[0], clock.Port, cancel).ConfigureAwait(false);
            var message = new byte[Length];
            message[0] = Question;
            await line.SendAsync(message, cancel).ConfigureAwait(false);
            // The answer overwrites the question in the same buffer, so after a shorter one the
            // rest would still be the question's zeros.
            if (await line.ReceiveAsync(message, cancel).ConfigureAwait(false) < Length) return null;
            // The fraction counts in 1/2^32 of a second: 0x80000000 * 1000 >> 32 is 500
            // milliseconds. The long factor keeps the product from overflowing 32 bits.
            return Epoch.AddSeconds(At(message, SecondsAt)).AddMilliseconds(At(message, FractionAt) * 1000L >> 32);
        }
        catch (Exception fault) when (fault is SocketException or OperationCanceledException)
        {
            return null;
        }
    }

    static uint At(byte[] message, int place) => BinaryPrimitives.ReadUInt32BigEndian(message.AsSpan(place));
}
