using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Engine;

/// <summary>
/// Small values that stay on this device, by key: whole numbers, decimals and texts. They are written to one file when
/// <see cref="Save"/> is called and when the program pauses or ends.
/// </summary>
public sealed class StoredSettings
{
    readonly string path = DataFolder.PathOf("settings.json");
    readonly SortedDictionary<string, object> values;
    readonly Lock writing = new();
    volatile bool changed;
    long turns, lastWritten;

    public StoredSettings() => values = Read();

    static StoredSettings Current => World.Current.Lasting<StoredSettings>();

    public static bool HasKey(string key) => Current.values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) => Current.values.TryGetValue(key, out var value) && value is long number ? (int)number : otherwise;

    public static float GetFloat(string key, float otherwise = 0) => Current.values.TryGetValue(key, out var value) && value is double number ? (float)number : otherwise;

    public static string GetString(string key, string otherwise = "") => Current.values.TryGetValue(key, out var value) && value is string text ? text : otherwise;

    public static void SetInt(string key, int value) => Current.Set(key, (long)value);

    public static void SetFloat(string key, float value) => Current.Set(key, (double)value);

    public static void SetString(string key, string value) => Current.Set(key, value);

    public static void DeleteKey(string key) => Current.changed |= Current.values.Remove(key);

    /// <summary>Deletes all whose keys are of a kind.</summary>
    public static void Forget(Predicate<string> isGone)
    {
        foreach (var key in Current.values.Keys.Where(key => isGone(key)).ToArray()) DeleteKey(key);
    }

    /// <summary>Writes what has changed.</summary>
    public static void Save() => Saving()?.Invoke();

    /// <summary>Gives what writes them as they are now, on whichever thread; null when the file has it all.</summary>
    public static Action? Saving()
    {
        var settings = Current;
        // Another thread may have been given them, and not have written them yet.
        if (!settings.changed && Volatile.Read(ref settings.lastWritten) == settings.turns) return null;
        var (text, turn) = (JsonConvert.SerializeObject(settings.values, Formatting.Indented), ++settings.turns);
        settings.changed = false;
        return () => settings.Write(text, turn);
    }

    void Write(string text, long turn)
    {
        lock (writing)
        {
            if (turn < lastWritten) return;
            try
            {
                SafeFile.Write(path, text);
                Volatile.Write(ref lastWritten, turn);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // The next save tries again.
                changed = true;
                Log.Warn($"The stored settings could not be written: {fault.Message}");
            }
        }
    }

    void Set(string key, object value)
    {
        values[key] = value;
        changed = true;
    }

    SortedDictionary<string, object> Read()
    {
        if (!File.Exists(path)) return new(StringComparer.Ordinal);
        try
        {
            var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None, Culture = CultureInfo.InvariantCulture };
            return new(JsonConvert.DeserializeObject<Dictionary<string, object>>(File.ReadAllText(path), settings) ?? throw new JsonException("The file is empty."), StringComparer.Ordinal);
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Warn($"The stored settings could not be read and were put aside as {SafeFile.SetAside(path)}: {e.Message}");
            return new(StringComparer.Ordinal);
        }
    }
}
