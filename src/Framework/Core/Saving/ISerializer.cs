namespace Halvane.Framework;

/// <summary>Turns values into JSON text and back.</summary>
public interface ISerializer
{
    string Serialize(object? value);

    T? Deserialize<T>(string json);

    object? Deserialize(string json, Type type);
}
