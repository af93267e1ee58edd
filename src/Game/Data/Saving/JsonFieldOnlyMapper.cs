namespace Halvane.Game;

/// <summary>
/// Turns saved records into text and back: each field under its own name, public or not, in the order in which its class
/// declares them.
/// </summary>
public static class JsonFieldOnlyMapper
{
    public static string ToJson(object? value) => throw new NotImplementedException();

    public static T? ToObject<T>(string json) => throw new NotImplementedException();
}
