using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>For those who put campaign files together.</summary>
public static class CampaignFiles
{
    /// <summary>The campaigns of a text that holds one, a list of them, or an object with such a list.</summary>
    public static List<string> Split(string text)
    {
        var all = QuellmarkJson.ParseToken(text);
        var list = all as JArray ?? (all as JObject)?["campaigns"] as JArray;
        return list is null ? [Compact(all)] : [.. list.Select(Compact)];
    }

    /// <summary>The same campaign, as long as before, from another moment on. One without a readable schedule stays as it is.</summary>
    /// <param name="id">For those who have played it before it is another one.</param>
    public static string ShiftTo(string campaign, DateTime start, string? id = null)
    {
        if (QuellmarkJson.ParseToken(campaign) is not JObject told || told["schedule"] is not JObject schedule
            || !CampaignParser.TryParseTime(schedule["startUtc"].Text(), out var from) || !CampaignParser.TryParseTime(schedule["endUtc"].Text(), out var to)) return campaign;
        (schedule["startUtc"], schedule["endUtc"]) = (Format(start), Format(start + (to - from)));
        if (id is not null) told["campaignId"] = id;
        return Compact(told);
    }

    /// <summary>The same moment wherever the player is: what doesn't say so is UTC, too.</summary>
    public static string Format(DateTime utc) =>
        (utc.Kind == DateTimeKind.Local ? utc.ToUniversalTime() : utc).ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    internal static string Compact(JToken token) => token.ToString(Formatting.None);
}
