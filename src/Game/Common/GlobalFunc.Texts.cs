using System.Globalization;

namespace Halvane.Game;

// Numbers and prices as texts.
public static partial class GlobalFunc
{
    public static string AsPercentFormat(float value) => OneDecimal(value);

    public static string AsSecondFormat(float value) => OneDecimal(value);

    public static string AsMinorNumberFormat(float value) => OneDecimal(value);

    public static string AsMajorNumberFormat(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);

    /// <summary>+50 and the loyalty points' picture.</summary>
    public static string ConvertToTextMeshVipPoints(int value, bool withParenthesis = false)
    {
        var points = $"+{value} <sprite=icons/items/vipPoint>";
        return withParenthesis ? $"({points})" : points;
    }

    /// <summary>Puts another amount into a store's price text, as for the price before a discount: 4,99 € becomes 9.98 €.</summary>
    public static string ReplacePriceNew(string originalPriceSpan, decimal newPrice, int roundToDecimalPoint) =>
        Amount(originalPriceSpan) is { } amount
            ? string.Create(CultureInfo.InvariantCulture, $"{originalPriceSpan[..amount.Start]}{Math.Round(newPrice, roundToDecimalPoint)}{originalPriceSpan[amount.End..]}")
            : originalPriceSpan;

    /// <summary>
    /// Reads the amount out of a store's price text, whichever signs its country uses. Where the store tells the number
    /// itself, take that.
    /// </summary>
    public static bool TryParsePriceString(string priceSpan, out decimal priceValue)
    {
        priceValue = 0;
        if (Amount(priceSpan) is not { } range) return false;
        var amount = priceSpan[range];
        var digits = string.Concat(amount.Where(char.IsDigit).Select(char.GetNumericValue));
        if (!decimal.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out priceValue)) return false;

        // What follows the last sign is a fraction only if it is short: 4,99 and 1.234,5, but 15.000.
        var fraction = amount.Reverse().TakeWhile(char.IsDigit).Count();
        if (fraction < amount.Length && fraction <= 2) priceValue /= fraction == 1 ? 10 : 100;
        return true;
    }

    /// <summary>Where the number stands in a price text, from its first digit to its last.</summary>
    static Range? Amount(string price)
    {
        var last = price.Length;
        while (last > 0 && !char.IsDigit(price[last - 1])) last--;
        if (last == 0) return null;
        var first = 0;
        while (!char.IsDigit(price[first])) first++;
        return first..last;
    }

    static string OneDecimal(float value) => Math.Round((double)value, 1).ToString("0.#", Texts.Numbers);
}
