using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

// What stands at a port in the settings of one module.
public static partial class ConfigPorts
{
    const string Many = "[*]";

    /// <summary>The items of a cost or a reward.</summary>
    public static List<string> ItemsAt(JToken? config, string? path) => Texts(config, path, Items);

    /// <summary>The items that are counted there.</summary>
    public static List<string> CountedItemsAt(JToken? config, string? path) => Texts(config, path, static token => [(token as JObject)?["item"].Text()]);

    /// <summary>The modules whose numbers are counted there.</summary>
    public static List<string> SenderNodesAt(JToken? config, string? path) => Texts(config, path, static token => [(token as JObject)?["nodeId"].Text()]);

    public static List<string> ValueSourcesAt(JToken? config, string? path) =>
        Texts(config, path, static token => [token is JObject && QuellmarkJson.ToObject<ValueSource>(token) is { IsSet: true } source ? source.ToString() : null]);

    public static List<JToken> TokensAt(JToken? config, string? path)
    {
        if (config is null || string.IsNullOrEmpty(path)) return [];
        List<JToken> current = [config];
        foreach (var segment in path.Split('.'))
        {
            var (isMany, name) = (segment.EndsWith(Many, StringComparison.Ordinal), segment.Replace(Many, ""));
            current = [.. from token in current.OfType<JObject>()
                          let value = token[name]
                          where value is { Type: not JTokenType.Null }
                          from one in !isMany ? [value] : value switch { JArray list => list, JObject named => named.PropertyValues(), _ => Enumerable.Empty<JToken>() }
                          select one];
        }
        return current;
    }

    /// <summary>
    /// Lets what is won keep up with the player, and what is paid as well, or somebody would buy gold with gold. What is sold for
    /// money stays as the store has it.
    /// </summary>
    internal static void Grow(JObject config, Type configType, IItemTrade trade)
    {
        var lines = from port in Inputs(configType).Concat(Outputs(configType))
                    where port.Role is PortRole.Cost or PortRole.Reward
                    from token in TokensAt(config, port.Path).OfType<JArray>()
                    where token.Parent?.Parent?["iap"] is not JObject
                    from line in token.OfType<JObject>()
                    select line;
        foreach (var line in lines)
            if (line["itemId"].Text() is { } item && line["amount"].Long() is { } amount) line["amount"] = trade.Grown(item, amount);
    }

    static IEnumerable<string?> Items(JToken token) => token switch
    {
        JArray list => list.SelectMany(Items),
        JObject line => [line["itemId"].Text()],
        _ => [token.Text()],
    };

    static List<string> Texts(JToken? config, string? path, Func<JToken, IEnumerable<string?>> read) =>
        [.. TokensAt(config, path).SelectMany(read).OfType<string>().Where(static text => !string.IsNullOrWhiteSpace(text)).Distinct()];
}
