using Newtonsoft.Json;

namespace Halvane.Outside;

/// <summary>The small files in which the stand-ins remember things. One that is damaged is put aside, and its owner begins anew.</summary>
static class Notebook
{
    /// <summary>Null where nothing was written yet, or nothing that can be read.</summary>
    public static T? Read<T>(string file) where T : class
    {
        if (!File.Exists(file)) return null;
        try
        {
            return JsonConvert.DeserializeObject<T>(File.ReadAllText(file)) ?? throw new JsonException("It is empty.");
        }
        catch (JsonException fault)
        {
            Log.Warn($"{Path.GetFileName(file)} is begun anew; the old one was put aside as {SafeFile.SetAside(file)}: {fault.Message}");
            return null;
        }
    }

    /// <summary>What somebody may have written by hand, with each question anew, so that it can be changed while the game runs.</summary>
    /// <param name="usual">Where there is no such file.</param>
    public static T[] ReadList<T>(string file, T[] usual)
    {
        try
        {
            return File.Exists(file) ? JsonConvert.DeserializeObject<T[]>(File.ReadAllText(file)) ?? [] : usual;
        }
        catch (JsonException fault)
        {
            Log.Error($"{file}: {fault.Message}");
            return [];
        }
    }

    public static void Write(string file, object page) => SafeFile.Write(file, JsonConvert.SerializeObject(page, Formatting.Indented));
}
