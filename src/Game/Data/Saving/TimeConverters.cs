using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Dates as the main save has them. One that cannot be read is no date.</summary>
public sealed class DateTimeConverter : JsonConverter<DateTime>
{
    public override void WriteJson(JsonWriter writer, DateTime value, JsonSerializer serializer) => writer.WriteValue(value.ToString("G", CultureInfo.InvariantCulture));

    public override DateTime ReadJson(JsonReader reader, Type objectType, DateTime existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.Value is DateTime date ? date
        : DateTime.TryParse(reader.Value?.ToString(), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var read) ? read
        : default;
}

/// <summary>Time spans such as <c>1.02:03:04</c>; older texts have them as an object of ticks.</summary>
public sealed class TimespanConverter : JsonConverter<TimeSpan>
{
    public override void WriteJson(JsonWriter writer, TimeSpan value, JsonSerializer serializer) => writer.WriteValue(value.ToString("c", CultureInfo.InvariantCulture));

    public override TimeSpan ReadJson(JsonReader reader, Type objectType, TimeSpan existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.StartObject
            ? new((long?)Newtonsoft.Json.Linq.JObject.Load(reader)["_ticks"] ?? 0)
            : TimeSpan.Parse($"{reader.Value}", CultureInfo.InvariantCulture);
}
