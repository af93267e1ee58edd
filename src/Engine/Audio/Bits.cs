using System.Numerics;

namespace Halvane.Engine.Audio;

/// <summary>Writes numbers of any number of bits, one after the other.</summary>
sealed class BitWriter
{
    readonly List<byte> bytes = [];
    ulong held;
    int count;

    public void Write(uint value, int bits)
    {
        held = held << bits | value;
        for (count += bits; count >= 8;) bytes.Add((byte)(held >> (count -= 8)));
    }

    /// <summary>So many zeros, and a one that ends them.</summary>
    public void WriteZeros(uint zeros)
    {
        for (; zeros > 31; zeros -= 31) Write(0, 31);
        Write(1, (int)zeros + 1);
    }

    public byte[] ToArray() => [.. bytes, (byte)(held << 8 - count)];
}

/// <summary>Reads what a <see cref="BitWriter"/> has written.</summary>
struct BitReader(byte[] bytes, int at)
{
    ulong held;
    int count;

    public uint Read(int bits)
    {
        if (bits == 0) return 0;
        if (count < bits) Fill();
        var value = (uint)(held >> 64 - bits);
        held <<= bits;
        count -= bits;
        return value;
    }

    public uint ReadZeros()
    {
        for (uint zeros = 0; ; Fill())
        {
            int more = BitOperations.LeadingZeroCount(held);
            if (more < count)
            {
                held = held << more << 1;
                count -= more + 1;
                return zeros + (uint)more;
            }
            zeros += (uint)count;
            (held, count) = (0, 0);
            if (at >= bytes.Length) throw new InvalidDataException("A sound ends too early.");
        }
    }

    void Fill()
    {
        for (; count <= 56 && at < bytes.Length; count += 8) held |= (ulong)bytes[at++] << 56 - count;
    }
}
