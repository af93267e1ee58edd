using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>Reads the ways to pay for something: a list of prices, or just one. It writes a list.</summary>
sealed class PricingOptionsConverter : JsonConverter<ExchangeItemData.PricingOptions>
{
    public override ExchangeItemData.PricingOptions ReadJson(
        JsonReader reader, Type objectType, ExchangeItemData.PricingOptions? existingValue, bool hasExistingValue, JsonSerializer serializer) => new()
    {
        ListPrice = JToken.Load(reader) switch
        {
            JArray several => several.ToObject<List<ExchangeItemData.Price>>(serializer)!,
            // So the mapper of saves has them, which also writes what this build announces.
            JObject record when record[nameof(ExchangeItemData.PricingOptions.ListPrice)] is JArray several => several.ToObject<List<ExchangeItemData.Price>>(serializer)!,
            JObject one => [one.ToObject<ExchangeItemData.Price>(serializer)!],
            _ => [],
        },
    };

    public override void WriteJson(JsonWriter writer, ExchangeItemData.PricingOptions? value, JsonSerializer serializer) => serializer.Serialize(writer, value?.ListPrice);
}
