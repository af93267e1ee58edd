using System.Globalization;

namespace Halvane.Game;

// Short texts in which tables and the remote configuration hold prices and values.
public static partial class DataHelper
{
    /// <summary>Reads a list of prices such as <c>diamond:50/gold:1000/iap:pack.one</c>; null for an empty text.</summary>
    public static List<PriceInfo>? Convert(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        var prices = new List<PriceInfo>();
        foreach (var entry in text.Split('/'))
        {
            if (entry.Split(':') is not [var name, var amount, ..])
            {
                Log.Error($"sth went wrong: {entry}");
                continue;
            }
            var currency = ParseEnum<PriceInfo.Currency>(name);
            prices.Add(currency == PriceInfo.Currency.iap ? new(currency, 0, amount.Trim()) : new(currency, Whole(amount)));
        }
        return prices;
    }

    /// <summary>The value for a stage, of spans such as <c>1:10:0.5,11:30:0.8</c>; 0 where none has it.</summary>
    public static float OffsetAtStage(string? text, int stage)
    {
        foreach (var entry in (text ?? "").Split(','))
            if (entry.Split(':') is [var from, var to, var value, ..] && stage >= Whole(from) && stage <= Whole(to))
                return float.Parse(value, CultureInfo.InvariantCulture);
        return 0;
    }

    /// <summary>The value with that name, in any case; an error for no value's name.</summary>
    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    static int Whole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
