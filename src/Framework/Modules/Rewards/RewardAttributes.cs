/*
 * Checks the rarity, star and extra text of reward and cost lines in raw campaign JSON.
 * CheckConfig finds the lines at any depth, TryRead turns each into an ItemAmount, and Check holds
 * that against the traits which TraitsOf picks for the item. Problems are added to the caller's
 * list as texts with an RW- code and the JSON path; nothing is thrown for them, so one pass can
 * report many.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Checks the rewards that campaign files name, before a player is promised something that isn't there.</summary>
public static partial class RewardAttributes
{
    public const string RarityKey = "rarity", StarKey = "star", ExtraKey = "extra";
    public const int MaxExtraLength = 200;

    public static readonly IReadOnlyList<string> LookRarities = ["common", "rare", "epic", "legendary", "mythic"];

    /// <summary>
    /// Must stay below LookRarities: static initializers run in the order they are written, and
    /// above it this would take null for the rarities, which turns the rarity check off.
    /// </summary>
    public static RewardTraits DefaultLook { get; } = new() { Rarities = LookRarities, StarMin = 1, StarMax = 5 };

    /// <summary>
    /// The prefix may be missing, but nothing else may stand around the number, and it has at most
    /// four digits: "Lv.10" gives 10, while "12345", "-5" and "10 max" don't match.
    /// </summary>
    [GeneratedRegex(@"^\s*(?:(?:lv|level)\s*[.:=]?\s*)?(\d{1,4})\s*$", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex LevelPattern { get; }

    /// <summary>
    /// The kind's own traits come first, then the look of the rules, then DefaultLook. A kind
    /// without traits is still handed out, so its item is checked against the look but counts as
    /// having a kind.
    /// </summary>
    public static RewardTraits TraitsOf(IRewardAttributeRules? rules, string? itemId, out RewardKind? kind)
    {
        rules ??= DefaultRewardAttributeRules.Instance;
        kind = string.IsNullOrEmpty(itemId) ? null : rules.KindOf(itemId);
        return kind?.Traits ?? rules.Look ?? DefaultLook;
    }

    /// <summary>Reads such texts as "10", "Lv.10" or "level: 7".</summary>
    public static bool TryParseLevel(string? extra, out int level)
    {
        level = 0;
        return !string.IsNullOrWhiteSpace(extra) && LevelPattern.Match(extra) is { Success: true } match
            && int.TryParse(match.Groups[1].Value, NumberStyles.None, CultureInfo.InvariantCulture, out level);
    }

    /// <summary>Looks through all that a module is told for lines of rewards and costs.</summary>
    public static void CheckConfig(JToken? config, IRewardAttributeRules? rules, ICollection<string> errors)
    {
        if (config is not JContainer all) return;
        // An object counts as a line when it has an itemId that reads as text and an amount,
        // whatever that amount is. Lines without either are passed over without an error.
        foreach (var line in all.DescendantsAndSelf().OfType<JObject>().Where(static one => one["itemId"].Text() is not null && one["amount"] is not null))
        {
            var path = line.Path == "" ? "config" : line.Path;
            // A line with a value of the wrong type gets just those errors; its ranges aren't
            // checked on top.
            if (TryRead(line, path, errors, out var read)) Check(read, path, rules, errors);
        }
    }

    public static bool TryRead(JObject line, string path, ICollection<string> errors, out ItemAmount read)
    {
        var isSound = true;
        var rarity = Value(RarityKey, static value => value.Text(), "must be a string");
        var star = Value(StarKey, static value => value.Whole(), "must be a whole number");
        var extra = Value(ExtraKey, static value => value.Text(), "must be a string");
        // The amount is left at 0 because Check doesn't look at it, so the result is no reward to
        // hand out.
        read = new(line["itemId"].Text() ?? "", 0, rarity, star, extra);
        return isSound;

        T? Value<T>(string key, Func<JToken, T?> as_, string otherwise)
        {
            // A missing key and a JSON null both mean "not given", which is no error here; whether
            // it is required is up to Check.
            if (line[key] is not { Type: not JTokenType.Null } told) return default;
            var value = as_(told);
            if (value is not null) return value;
            errors.Add($"RW-{key} {path}: {key} {otherwise}");
            isSound = false;
            return default;
        }
    }

    public static void Check(ItemAmount line, string path, IRewardAttributeRules? rules, ICollection<string> errors)
    {
        var traits = TraitsOf(rules, line.ItemId, out var kind);
        // Rarities are compared exactly, so "Epic" fails where "epic" is listed. Where the traits
        // list none, any rarity passes.
        if (line.Rarity is not null && traits.TakesRarity && !traits.Rarities!.Contains(line.Rarity))
            errors.Add($"RW-rarity {path}: '{line.Rarity}' is not a rarity of {line.ItemId} ({string.Join(", ", traits.Rarities!)})");
        if (line.Star is { } star && traits.TakesStar && (star < traits.StarMin || star > traits.StarMax))
            errors.Add($"RW-star {path}: {star} is outside {traits.StarMin}–{traits.StarMax} for {line.ItemId}");
        // Required traits are asked only of items that have a kind; for the others rarity and
        // stars are mere look.
        if (kind is not null && traits.RarityRequired && line.Rarity is null) errors.Add($"RW-required {path}: {line.ItemId} ({kind.Name}) needs a rarity");
        if (kind is not null && traits.StarRequired && line.Star is null) errors.Add($"RW-required {path}: {line.ItemId} ({kind.Name}) needs a star");
        if (line.Extra is { } extra) CheckExtra(line, extra, path, traits, errors);
    }

    static void CheckExtra(ItemAmount line, string extra, string path, RewardTraits traits, ICollection<string> errors)
    {
        if (extra.Length is 0 or > MaxExtraLength)
        {
            errors.Add($"RW-extra {path}: extra must be 1–{MaxExtraLength} characters");
            return;
        }
        if (!traits.TakesLevel) return;
        // With LevelMax 100 and a most of 40 at 3 stars, "Lv.50" on a 3-star line is refused with
        // "at ★3" in the text. At 4 stars, without an entry, the limit is 100 again.
        var most = traits.LevelMaxAt(line.Star);
        var ofStars = line.Star is { } star && traits.LevelMaxByStar?.ContainsKey(star) is true ? $" at ★{star}" : "";
        if (!TryParseLevel(extra, out var level)) errors.Add($"RW-level {path}: extra '{extra}' of {line.ItemId} is not a level (a whole number {traits.LevelMin}–{most}{ofStars}, e.g. 10 or Lv.10)");
        else if (level < traits.LevelMin || level > most) errors.Add($"RW-level {path}: level {level} is outside {traits.LevelMin}–{most} for {line.ItemId}{ofStars}");
    }
}
