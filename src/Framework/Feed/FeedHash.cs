using System.Security.Cryptography;
using System.Text;

namespace Halvane.Framework;

/// <summary>Tells whether a file is the one that was meant.</summary>
public static class FeedHash
{
    public static string Sha256(byte[]? bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes ?? []));

    public static string Sha256(string? text) => Sha256(Encoding.UTF8.GetBytes(text ?? ""));
}

/// <summary>What may be written in a feed.</summary>
static class FeedRules
{
    public const int MaxPathLength = 256;

    /// <summary>Whether a path stays inside the feed's own folder.</summary>
    public static bool IsSafePath(string? path) => !string.IsNullOrWhiteSpace(path) && path.Length <= MaxPathLength && !path.Contains('\\') && !path.Contains(':')
        && path.Split('/').All(static part => part is not ("" or "." or ".."));

    public static bool IsDigest(string? text) => text?.Length == 64 && text.All(static c => char.IsAsciiDigit(c) || c is >= 'a' and <= 'f');

    /// <summary>Such as en, en-US or zh-Hant-TW.</summary>
    public static bool IsLanguage(string? code)
    {
        var parts = code?.Split('-') ?? [""];
        return parts[0].Length is 2 or 3 && parts[0].All(char.IsAsciiLetter) && parts.Skip(1).All(static part => part.Length is >= 2 and <= 8 && part.All(char.IsAsciiLetterOrDigit));
    }

    public static string Root(string feedRoot) => string.IsNullOrWhiteSpace(feedRoot) ? throw new ArgumentException("no feed root", nameof(feedRoot)) : feedRoot.TrimEnd('/', '\\') + '/';
}
