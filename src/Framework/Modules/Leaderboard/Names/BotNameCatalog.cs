namespace Halvane.Framework;

/// <summary>Where the names of those come from who are played: regions with their first and last names, and ways to write them.</summary>
public sealed class BotNameCatalog
{
    /// <summary>In columns, of which wide letters take two; below 1 for any width.</summary>
    [JsonProperty("maxWidth")] public int MaxWidth = 15;
    [JsonProperty("formats")] public List<BotNameFormat?> Formats = [];
    [JsonProperty("regions")] public List<BotRegionName?> Regions = [];

    /// <summary>The same roll always gives the same name; nothing if there are no names.</summary>
    public string? Name(ulong roll) => BotNameGenerator.Name(Regions, Formats, MaxWidth, roll);

    /// <summary>All that is wrong with it.</summary>
    public List<string> Validate() => BotNameChecks.Validate(Regions, Formats, MaxWidth);
}

/// <summary>A way to write a name, such as <c>{F} {L}</c> or <c>{f}{YY}</c>.</summary>
public sealed class BotNameFormat
{
    [JsonProperty("pattern")] public string? Pattern;
    [JsonProperty("weight")] public int Weight = 1;
}

public sealed class BotRegionName
{
    [JsonProperty("code")] public string? RegionCode;
    [JsonProperty("weight")] public int Weight = 1;

    /// <summary>At 1 every last name is as likely as the next; above, those at the beginning are likelier.</summary>
    [JsonProperty("lastNameSkew")] public float LastNameSkew = 1;

    /// <summary>In place of the catalog's.</summary>
    [JsonProperty("formats")] public List<BotNameFormat?> Formats = [];
    [JsonProperty("firstNames")] public List<string?> FirstNames = [];
    [JsonProperty("lastNames")] public List<string?> LastNames = [];
}
