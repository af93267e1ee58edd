namespace Halvane.Framework;

/// <summary>Keeps values by key from one run to the next.</summary>
public interface ISaveLoadService
{
    bool TryLoad<T>(string? key, out T? data);

    void Save<T>(string key, T data);

    void Delete(string? key);

    /// <summary>Writes what has changed. Until then it is only remembered.</summary>
    void Flush();

    /// <summary>Rises whenever all values have been dropped to be read again, for those who keep copies.</summary>
    int Generation { get; }
}
