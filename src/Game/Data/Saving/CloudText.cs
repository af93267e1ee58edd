using System.IO.Compression;
using System.Text;

namespace Halvane.Game;

/// <summary>Saves as the cloud keeps them: compressed text. What comes from there may be anything.</summary>
static class CloudText
{
    /// <summary>Many times what the largest save has. A small file can be made to unpack without end.</summary>
    const int MostBytes = 32 << 20;

    static InvalidDataException TooLarge => new("It is far too large.");

    public static byte[] Pack(string text) => SaveFile.Compress(text);

    /// <summary>Reads a text that an older version has left there as it was.</summary>
    /// <exception cref="InvalidDataException">It is too large.</exception>
    public static string Plain(byte[] bytes) => bytes.Length <= MostBytes ? Encoding.UTF8.GetString(bytes) : throw TooLarge;

    /// <exception cref="InvalidDataException">It is nothing that was packed here, or too large.</exception>
    public static string Unpack(byte[] bytes)
    {
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var part = new byte[1 << 16];
        while (gzip.Read(part) is > 0 and var length)
        {
            if (text.Length + length > MostBytes) throw TooLarge;
            text.Write(part, 0, length);
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
