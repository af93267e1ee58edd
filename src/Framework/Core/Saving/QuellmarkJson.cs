/*
 * Holds one set of JSON options and the calls that apply it, so that texts, tokens and objects are
 * converted alike. The text methods pass Settings to JsonConvert, while ToObject and ToJsonObject
 * use Serializer, built once from the same Settings. ParseToken only builds a tree and copies the
 * reading options it needs.
 */
using System.Globalization;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>
/// How the framework and its modules write and read JSON: compact, without nulls, enumerations by name, dates left as
/// texts, the same on every machine.
/// </summary>
public static class QuellmarkJson
{
    /// <summary>
    /// Replace makes a list from JSON take the place of one that an initializer has filled; the
    /// library's default would append to it.
    /// </summary>
    public static readonly JsonSerializerSettings Settings = new()
    {
        TypeNameHandling = TypeNameHandling.None,
        DateParseHandling = DateParseHandling.None,
        FloatParseHandling = FloatParseHandling.Double,
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        Culture = CultureInfo.InvariantCulture,
        Converters = { new StringEnumConverter() },
        ContractResolver = PlainContracts.Shared,
    };

    /// <summary>
    /// Must stay below Settings: static fields are set in the order they are written, and Create
    /// would otherwise get null and apply none of the options.
    /// </summary>
    public static readonly JsonSerializer Serializer = JsonSerializer.Create(Settings);

    public static string Serialize(object? value) => JsonConvert.SerializeObject(value, Settings);

    public static T? Deserialize<T>(string json) => JsonConvert.DeserializeObject<T>(json, Settings);

    public static object? Deserialize(string json, Type type) => JsonConvert.DeserializeObject(json, type, Settings);

    public static JToken ParseToken(string json)
    {
        // A reader left to its defaults would turn a text that looks like an ISO date into a date
        // value.
        using var reader = new JsonTextReader(new StringReader(json))
        {
            DateParseHandling = Settings.DateParseHandling,
            FloatParseHandling = Settings.FloatParseHandling,
            Culture = Settings.Culture,
        };
        return JToken.ReadFrom(reader, new JsonLoadSettings { CommentHandling = CommentHandling.Ignore });
    }

    /// <summary>A missing or null node gives the type's default.</summary>
    public static T? ToObject<T>(JToken? token) =>
        token is null or { Type: JTokenType.Null or JTokenType.Undefined } ? default : token.ToObject<T>(Serializer);

    /// <summary>
    /// FromObject throws if the value turns into a list or a plain value instead of an object.
    /// </summary>
    public static JObject? ToJsonObject(object? value) => value is null ? null : JObject.FromObject(value, Serializer);
}
