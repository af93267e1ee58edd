using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>The envelope in which every reply of the server comes.</summary>
public sealed class WSRootResponse : WSBaseDataResponse
{
    static readonly JsonSerializer Reader = JsonSerializer.Create(new()
    {
        // Some records keep dates as the texts that they were.
        DateParseHandling = DateParseHandling.None,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        // What the server doesn't know is as the record begins.
        NullValueHandling = NullValueHandling.Ignore,
    });

    /// <summary>1 for a success.</summary>
    public int status;

    public WSError? error;
    public JToken? data;

    public bool IsSuccess => status == 1;

    /// <summary>Reads what is inside as a record.</summary>
    /// <exception cref="JsonException">It is something else.</exception>
    public T Parse<T>() where T : WSBaseDataResponse, new()
    {
        if (data is null) return new();
        if (data is JContainer all && all.Descendants().Any(token => token is { Type: JTokenType.Null, Parent: JArray })) throw new JsonSerializationException("A list has gaps");
        return data.ToObject<T>(Reader) ?? throw new JsonSerializationException("There is nothing inside");
    }

    /// <exception cref="JsonException">The text is no envelope.</exception>
    public static WSRootResponse Open(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var reply = JObject.Load(reader);
        return new()
        {
            status = Number("s") == 200 ? 1 : 0,
            error = Has("code") ? new(Number("code")) { banReason = (string?)reply["banReason"], timeLeft = Has("timeLeft") ? Number("timeLeft") : 0 } : null,
            data = Has("data") ? reply["data"] : null,
        };

        bool Has(string name) => reply[name] is { Type: not JTokenType.Null };

        int Number(string name) => int.TryParse(reply[name]?.ToString(), CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new JsonSerializationException($"'{name}' is no whole number");
    }
}
