using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Lets campaigns remember values by key, in the player's own save.</summary>
public sealed class HvSaveService(LiveOpsStorage storage, BridgeLogger? log = null) : ISaveLoadService
{
    const string Format = "zovozivav";
    const int CurrentVersion = 1;

    sealed record Envelope(string? Format, int Version, Dictionary<string, string>? Data);

    readonly LiveOpsStorage storage = storage ?? throw new ArgumentNullException(nameof(storage));
    Dictionary<string, string> data = [];
    int boundGeneration = int.MinValue, generation;

    public bool IsLoaded => storage.IsLoaded;

    public int Generation => Sync().generation;

    public bool TryLoad<T>(string? key, out T? value)
    {
        value = default;
        if (!Sync().data.TryGetValue(key ?? "", out var text)) return false;
        value = QuellmarkJson.Deserialize<T>(text);
        return true;
    }

    public void Save<T>(string? key, T value)
    {
        if (key is not null) Sync().data[key] = QuellmarkJson.Serialize(value);
    }

    public void Delete(string? key) => Sync().data.Remove(key ?? "");

    public void Flush()
    {
        Sync();
        if (!storage.IsLoaded) throw new InvalidOperationException("LiveOpsData.dat is not loaded yet");
        storage.SetPayload(QuellmarkJson.Serialize(new Envelope(Format, CurrentVersion, data)));
        storage.Save();
    }

    /// <summary>Begins anew with what the storage holds, if that is no longer what it was.</summary>
    HvSaveService Sync()
    {
        if (boundGeneration == storage.Generation) return this;
        boundGeneration = storage.Generation;
        generation++;
        data = Read() ?? [];
        return this;
    }

    Dictionary<string, string>? Read()
    {
        if (string.IsNullOrEmpty(storage.Payload)) return null;
        try
        {
            if (QuellmarkJson.Deserialize<Envelope>(storage.Payload) is { Format: Format, Data: { } known }) return new(known);
            log?.Warning("LiveOpsData.dat holds another format: starting empty");
        }
        catch (Exception damage)
        {
            log?.Warning($"LiveOpsData.dat unreadable, starting empty: {damage.Message}");
        }
        storage.KeepUnread();
        return null;
    }
}
