/*
 * Goes through a catalog of names and gathers a readable message for each thing it finds, instead
 * of stopping at the first. Validate walks the regions and hands their formats to CheckFormats and
 * their names to CheckNames, which add to the same list. What can be picked is asked of
 * BotNameGenerator's own tests, so the messages follow the rules by which names are drawn.
 */
namespace Halvane.Framework;

/// <summary>Says what is wrong with a catalog of names.</summary>
static class BotNameChecks
{
    public static List<string> Validate(IReadOnlyList<BotRegionName?>? regions, IReadOnlyList<BotNameFormat?>? formats, int maxWidth)
    {
        // Without a region there is nothing further to look at, so this message comes alone.
        if (regions is not { Count: > 0 }) return ["No region: the game's own names are used"];
        List<string> errors = [];
        // The catalog's formats are checked as if there were last names; whether a region can do
        // without is asked for each region below.
        if (formats is not { Count: > 0 }) errors.Add("The catalog has no format");
        else CheckFormats("The catalog", formats, hasLast: true, errors);
        // True if the catalog's usable formats all need a last name, as when {F} {L} is the only
        // one. That matters to a region with neither formats nor last names of its own.
        var needsLast = formats?.Any(static format => BotNameGenerator.Fits(format, hasLast: true)) is true
            && !formats.Any(static format => BotNameGenerator.Fits(format, hasLast: false));
        Dictionary<string, int> codes = new(StringComparer.OrdinalIgnoreCase);
        for (var i = 0; i < regions.Count; i++)
        {
            var label = $"Region {i + 1}";
            if (regions[i] is not { } region)
            {
                errors.Add($"{label}: empty");
                continue;
            }
            if (region.RegionCode?.Trim() is not { Length: > 0 } code) errors.Add($"{label}: the code is empty");
            else
            {
                // The first region with a code keeps it: with 'de' in region 1 and 'DE' in region
                // 3, region 3 is told that it is also region 1.
                if (!codes.TryAdd(code, i + 1)) errors.Add($"{label}: '{code}' is also region {codes[code]}");
                label += $" ({code})";
            }
            if (region.Weight < 0) errors.Add($"{label}: the weight is below 0");
            if (region.LastNameSkew < 1) errors.Add($"{label}: the last name skew is below 1 (1: every last name as likely)");
            CheckNames(label, "first name", region.FirstNames, isRequired: true, maxWidth, errors);
            // A width of 0 turns the width check off. Only a first name is the last resort when no
            // written name fits, so only that has to fit alone.
            CheckNames(label, "last name", region.LastNames, isRequired: false, 0, errors);
            var hasLast = BotNameGenerator.HasName(region.LastNames);
            if (region.Formats is { Count: > 0 }) CheckFormats(label, region.Formats, hasLast, errors);
            else if (!hasLast && needsLast) errors.Add($"{label}: each format of the catalog needs a last name");
        }
        if (!regions.Any(BotNameGenerator.IsPicked)) errors.Add("No region is picked: each has a weight of 0 or no first name");
        return errors;
    }

    static void CheckFormats(string label, IReadOnlyList<BotNameFormat?> formats, bool hasLast, List<string> errors)
    {
        for (var i = 0; i < formats.Count; i++)
        {
            if (formats[i]?.Pattern?.Trim() is not { Length: > 0 } pattern)
            {
                errors.Add($"{label}: format {i + 1} is empty");
                continue;
            }
            if (formats[i]!.Weight < 0) errors.Add($"{label}: the format '{pattern}' has a weight below 0");
            if (!hasLast && BotNameGenerator.NeedsLast(pattern)) errors.Add($"{label}: the format '{pattern}' needs a last name, there is none");
            // Takes what stands between a brace and the next closing one: '{F}_{YY}' splits into
            // '', 'F}_' and 'YY}', which leaves F and YY.
            string[] tokens = [.. pattern.Split('{').Skip(1).Where(static part => part.Contains('}')).Select(static part => part[..part.IndexOf('}')])];
            foreach (var odd in tokens.Where(static token => !BotNameGenerator.Tokens.Contains(token)))
                errors.Add($"{label}: the format '{pattern}' has an unknown token {{{odd}}}");
            if (!tokens.Any(static token => token.StartsWith("f", StringComparison.OrdinalIgnoreCase) || token.StartsWith("l", StringComparison.OrdinalIgnoreCase)))
                errors.Add($"{label}: the format '{pattern}' writes no name");
        }
        if (!formats.Any(format => BotNameGenerator.Fits(format, hasLast))) errors.Add($"{label}: no format can be picked (each has a weight of 0)");
    }

    static void CheckNames(string label, string kind, IReadOnlyList<string?> names, bool isRequired, int maxWidth, List<string> errors)
    {
        if (isRequired && names.Count == 0) errors.Add($"{label}: no {kind}");
        HashSet<string> known = new(StringComparer.OrdinalIgnoreCase);
        for (var i = 0; i < names.Count; i++)
        {
            // A name gets one message at most: a blank one is not compared, and a repeated one is
            // not measured.
            if (names[i]?.Trim() is not { Length: > 0 } name) errors.Add($"{label}: {kind} {i + 1} is empty");
            else if (!known.Add(name)) errors.Add($"{label}: the {kind} '{name}' is there twice");
            else if (maxWidth >= 1 && BotNameGenerator.Width(name) > maxWidth) errors.Add($"{label}: the {kind} '{name}' is wider than {maxWidth}");
        }
    }
}
