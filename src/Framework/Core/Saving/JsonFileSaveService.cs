namespace Halvane.Framework;

/// <summary>
/// Keeps all values in one file, each as JSON text inside it. A file that it can't read is put aside before another
/// takes its place.
/// </summary>
public sealed class JsonFileSaveService(string path, ISerializer serializer, ILogService? log = null) : ISaveLoadService
{
    /// <summary>The form of file that is written, and the newest that can be read.</summary>
    public const int FileVersion = 1;

    const string Tag = "Save";

    readonly string path = path is not "" ? path : throw new ArgumentException("A file path is required", nameof(path));
    Dictionary<string, string>? store;
    bool isUnreadable;

    sealed record FileData(
        [property: JsonProperty("v")] int Version,
        [property: JsonProperty("data")] Dictionary<string, string>? Data);

    public int Generation { get; private set; }

    /// <summary>Whether there is something to flush.</summary>
    public bool IsDirty { get; private set; }

    Dictionary<string, string> Store => store ??= Read();

    public bool TryLoad<T>(string? key, out T? data)
    {
        data = default;
        if (key is null || !Store.TryGetValue(key, out var json)) return false;
        try
        {
            data = serializer.Deserialize<T>(json);
            return true;
        }
        catch (Exception cause)
        {
            log?.Exception(Tag, new InvalidDataException($"'{key}' cannot be read as {typeof(T).Name}", cause));
            return false;
        }
    }

    public void Save<T>(string key, T data)
    {
        Store[key] = serializer.Serialize(data);
        IsDirty = true;
    }

    public void Delete(string? key)
    {
        if (key is not null && Store.Remove(key)) IsDirty = true;
    }

    /// <summary>Writes all values. Should that fail, the old file stays and the next call tries again.</summary>
    public void Flush()
    {
        if (!IsDirty) return;
        if (isUnreadable && File.Exists(path)) SafeFile.SetAside(path);
        isUnreadable = false;
        SafeFile.Write(path, QuellmarkJson.Serialize(new FileData(FileVersion, Store)));
        IsDirty = false;
    }

    /// <summary>Drops all values, flushed or not; the next access reads the file again.</summary>
    public void Reload()
    {
        store = null;
        IsDirty = false;
        Generation++;
    }

    Dictionary<string, string> Read()
    {
        isUnreadable = false;
        if (!File.Exists(path)) return [];
        try
        {
            switch (QuellmarkJson.Deserialize<FileData>(File.ReadAllText(path)))
            {
                case null: return [];
                case { Version: <= FileVersion, Data: { } data }: return data;
                case { Version: > FileVersion and var version }:
                    log?.Error(Tag, $"{path}: version {version} is newer than {FileVersion}; starting empty");
                    break;
                default:
                    log?.Error(Tag, $"{path}: there is no data in it; starting empty");
                    break;
            }
        }
        catch (Exception failure)
        {
            log?.Exception(Tag, failure);
        }
        // It stays where it is until something takes its place: another version of the game may still want it.
        isUnreadable = true;
        return [];
    }
}
