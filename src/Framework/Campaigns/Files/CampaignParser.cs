using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Reads a campaign file, and says in one text all that is wrong with it.</summary>
public static partial class CampaignParser
{
    public const double MaxClaimGraceHours = 720;

    public static bool TryParse(string? text, [NotNullWhen(true)] out CampaignConfig? campaign, [NotNullWhen(false)] out string? error)
    {
        campaign = null;
        if (string.IsNullOrWhiteSpace(text))
        {
            error = "empty campaign";
            return false;
        }
        try
        {
            return TryParse(QuellmarkJson.ParseToken(text), out campaign, out error);
        }
        catch (JsonException failure)
        {
            error = $"invalid JSON: {failure.Message}";
            return false;
        }
    }

    public static bool TryParse(JToken? token, [NotNullWhen(true)] out CampaignConfig? campaign, [NotNullWhen(false)] out string? error)
    {
        (campaign, error) = (null, null);
        if (token is not JObject told)
        {
            error = "a campaign must be a JSON object";
            return false;
        }
        var name = told["campaignId"].Text() is { Length: > 0 } id ? id : "campaign";
        CampaignConfig read;
        try
        {
            read = told.ToObject<CampaignConfig>(QuellmarkJson.Serializer)!;
        }
        catch (Exception failure) when (failure is JsonException or FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            error = $"{name}: {failure.Message}";
            return false;
        }
        var errors = new Faults(told);
        Check(read, errors);
        if (errors.Count > 0)
        {
            error = $"{name}: {string.Join("; ", errors)}";
            return false;
        }
        read.Source = (JObject)told.DeepClone();
        campaign = read;
        return true;
    }

    /// <summary>What is wrong, and in which line of a file that has several.</summary>
    sealed class Faults(JObject file) : List<string>
    {
        /// <param name="path">Where it stands.</param>
        public void Add(string problem, string path) => Add(WithLine(problem, file.SelectToken(path)));
    }

    /// <summary>Says where something wrong stands, unless the whole file is one line, as it comes over the net.</summary>
    public static string WithLine(string problem, JToken? where) => (where as IJsonLineInfo)?.LineNumber is > 1 and var line ? $"{problem} (line {line})" : problem;

    /// <summary>A time without an offset is UTC.</summary>
    public static bool TryParseTime(string? text, out DateTime utc)
    {
        const DateTimeStyles asUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal | DateTimeStyles.AllowWhiteSpaces;
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, asUtc, out utc);
    }

    public static bool IsValidItemId(string? id) =>
        !string.IsNullOrEmpty(id) && !id.Any(static c => c is ContractIds.InstanceSeparator or ContractIds.ItemSeparator || char.IsWhiteSpace(c));
}
