using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Reads values that somebody else has written, and takes nothing for what it isn't.</summary>
static class JsonReading
{
    /// <summary>A text without the blanks around it; null for an empty one and for all that is no text.</summary>
    public static string? Words(this JToken? token) => token.Text()?.Trim() is { Length: > 0 } words ? words : null;

    /// <summary>A text as it stands; null for all that is none.</summary>
    public static string? Text(this JToken? token) => token is { Type: JTokenType.String } ? (string?)token : null;

    /// <summary>A whole number that fits; null for everything else.</summary>
    public static int? Whole(this JToken? token) => token.Long() is { } value and >= int.MinValue and <= int.MaxValue ? (int)value : null;

    public static long? Long(this JToken? token) => token is JValue { Type: JTokenType.Integer, Value: long value } ? value : null;
}
