namespace Halvane.Framework;

/// <summary>The framework's own way to write JSON, as a service.</summary>
public sealed class SharedJsonSerializer : ISerializer
{
    public string Serialize(object? value) => QuellmarkJson.Serialize(value);

    public T? Deserialize<T>(string json) => QuellmarkJson.Deserialize<T>(json);

    public object? Deserialize(string json, Type type) => QuellmarkJson.Deserialize(json, type);
}
