using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Halvane.Engine;

/// <summary>A table that cannot be used, with the file, the line and the reason.</summary>
public sealed class TableProblem(string message) : Exception(message);

/// <summary>
/// The numbers and rules of <c>content/tables</c>, each file one value of a record's type, read by field name. A field
/// that the record does not have is an error, so that a misspelt one is found.
/// </summary>
public static class Tables
{
    static readonly JsonSerializer Reader = JsonSerializer.Create(new()
    {
        MissingMemberHandling = MissingMemberHandling.Error,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateParseHandling = DateParseHandling.None,
        Converters = { new StringEnumConverter() },
        ContractResolver = PlainContracts.Shared,
    });

    /// <summary>Reads a table anew. Keep what it gives: whoever owns a table reads it once.</summary>
    /// <param name="name">Its path without an ending, such as <c>ships</c> or <c>maps/chapter-01</c>.</param>
    public static T Read<T>(string name)
    {
        var file = Content.Folder($"tables/{name}.json");
        try
        {
            using var reader = new JsonTextReader(new StreamReader(file));
            return Reader.Deserialize<T>(reader) ?? throw new TableProblem($"{name}.json: it is empty");
        }
        catch (JsonSerializationException e)
        {
            throw new TableProblem($"{name}.json({e.LineNumber}): {e.Message}");
        }
        catch (JsonReaderException e)
        {
            throw new TableProblem($"{name}.json({e.LineNumber}): {e.Message}");
        }
        catch (IOException e)
        {
            throw new TableProblem($"{name}.json: {e.Message}");
        }
    }
}
