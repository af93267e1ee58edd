using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>
/// All texts of a save that changes several files, written before the first of them. If the program is killed in between, the next
/// start reads them from here: it finds the whole save, or the one before.
/// </summary>
sealed class UnfinishedSave
{
    readonly string path = DataFolder.PathOf("unfinished-save.dat");

    /// <summary>What the last run has left here, by the files' names, until each was read.</summary>
    Dictionary<string, string>? left;

    public bool IsThere => File.Exists(path);

    public void Write(IEnumerable<(SaveFile File, string Text)> texts) =>
        SafeFile.Write(path, SaveFile.Compress(JsonConvert.SerializeObject(texts.ToDictionary(static one => one.File.Name, static one => one.Text))));

    /// <summary>All its files are whole.</summary>
    public void Delete()
    {
        if (IsThere) SafeFile.Delete(path);
    }

    public bool Has(SaveFile file) => Left.ContainsKey(file.Name);

    public T? Read<T>(SaveFile file, Func<string, T?> parse, Action<string> onDamage) where T : class
    {
        if (!Left.Remove(file.Name, out var text)) return null;
        try
        {
            return parse(text);
        }
        catch (Exception damage)
        {
            onDamage($"{file.Name} of an unfinished save: {damage.GetType().Name}");
            return null;
        }
    }

    Dictionary<string, string> Left => left ??= ReadAll();

    Dictionary<string, string> ReadAll()
    {
        if (!IsThere) return [];
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(SaveFile.Decompress(File.ReadAllBytes(path))) ?? [];
        }
        catch (Exception damage)
        {
            Log.Warn($"An unfinished save could not be read and was put aside as {SafeFile.SetAside(path)}: {damage.GetType().Name}");
            return [];
        }
    }
}
