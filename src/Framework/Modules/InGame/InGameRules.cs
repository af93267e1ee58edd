/*
 * Defines the configurable rules that turn counted in-game actions into payouts, and checks a list
 * of them. A rule carries the shared amounts and limits, while the gacha and battle variants add a
 * pick list and decide whether the subject or the context is compared with it. The generic config
 * binds one rule type to one kind and exposes the rules through an interface without the type
 * parameter. Validation goes through RateRules.Validate, with a callback that checks each rule's
 * action and then its picks against the kind.
 */
namespace Halvane.Framework;

/// <summary>So many of something that the player does in the game pay one set of rewards.</summary>
public class InGameRule : IRateRule
{
    [JsonProperty("id"), RequiredField] public string Id { get; set; } = "";

    /// <summary>What is counted: one of the actions of the module's kind.</summary>
    [JsonProperty("action"), RequiredField] public string? Action { get; set; }
    [JsonProperty("every"), Minimum(1)] public int Every { get; set; } = 1;
    [JsonProperty("rewards"), OutputPort("rewards")] public List<ItemAmount> Rewards { get; set; } = [];
    [JsonProperty("dailyLimit"), Minimum(0)] public int DailyLimit { get; set; }
    [JsonProperty("eventLimit"), Minimum(0)] public int EventLimit { get; set; }

    /// <summary>Pays by itself.</summary>
    [JsonProperty("autoExchange")] public bool AutoExchange { get; set; }

    /// <summary>Asks how many payouts are wanted.</summary>
    [JsonProperty("promptExchange")] public bool PromptExchange { get; set; }

    IReadOnlyList<ItemAmount> IRateRule.Rewards => Rewards;

    /// <summary>Only these count; nothing for all.</summary>
    [JsonIgnore] public virtual List<string>? Picks => null;

    public virtual bool MatchesFilter(string? context, string? subject) => true;

    /// <summary>
    /// A null or empty list lets every value through, null included. Once the list has an entry, a
    /// null value fails: picks of "a" accept "a" but refuse "b" and null.
    /// </summary>
    public static bool IsPicked(List<string>? picks, string? value) => picks is not { Count: > 0 } || value is not null && picks.Contains(value);
}

public sealed class InGameGachaRule : InGameRule
{
    [JsonProperty("sources")] public List<string>? Sources { get; set; }

    public override List<string>? Picks => Sources;

    public override bool MatchesFilter(string? context, string? subject) => IsPicked(Sources, subject);
}

public sealed class InGameBattleRule : InGameRule
{
    [JsonProperty("modes")] public List<string>? Modes { get; set; }

    public override List<string>? Picks => Modes;

    public override bool MatchesFilter(string? context, string? subject) => IsPicked(Modes, context);
}

public interface IInGameConfig
{
    InGameKind Kind { get; }
    IReadOnlyList<InGameRule> RuleList { get; }
}

public abstract class InGameConfig<TRule> : ModuleConfig, IInGameConfig where TRule : InGameRule
{
    [JsonProperty("rules")] public List<TRule>? Rules = [];

    [JsonIgnore] public abstract InGameKind Kind { get; }
    /// <summary>
    /// JSON can set the list to null, so readers get an empty list instead and can loop without a
    /// check.
    /// </summary>
    [JsonIgnore] public IReadOnlyList<InGameRule> RuleList => Rules ?? [];

    public override void Validate(ICollection<string> errors) => RateRules.Validate(Rules, errors, rule =>
    {
        if (Kind.FindAction(rule.Action) is null) errors.Add($"{rule.Id}: unknown action '{rule.Action}'");
        ValidatePicks(Kind, rule, rule.Id ?? "", errors);
    });

    static void ValidatePicks(InGameKind kind, InGameRule rule, string name, ICollection<string> errors)
    {
        if (rule.Picks is not { Count: > 0 } picks || !kind.HasFilter) return;
        // Picks on an action that takes no filter give one error and end the check, so the single
        // picks are not looked up as well.
        if (!kind.IsFiltered(rule.Action))
        {
            errors.Add($"{name}: {kind.FilterKey} only apply to {string.Join(", ", kind.FilterActions!)}");
            return;
        }
        HashSet<string> known = [];
        foreach (var pick in picks)
        {
            // Only a known pick enters the set, so an unknown one is reported as unknown each time
            // it occurs. A known pick listed three times gives two duplicate errors.
            if (kind.FindChoice(pick) is null) errors.Add($"{name}: unknown {kind.FilterWord} '{pick}'");
            else if (!known.Add(pick)) errors.Add($"{name}: {kind.FilterWord} '{pick}' is listed twice");
        }
    }
}

public sealed class InGameGachaConfig : InGameConfig<InGameGachaRule>
{
    public override InGameKind Kind => InGameKinds.Gacha;
}

public sealed class InGameBattleConfig : InGameConfig<InGameBattleRule>
{
    public override InGameKind Kind => InGameKinds.Battle;
}

public sealed class InGameMonetizationConfig : InGameConfig<InGameRule>
{
    public override InGameKind Kind => InGameKinds.Monetization;
}

public sealed class InGamePowerUpConfig : InGameConfig<InGameRule>
{
    public override InGameKind Kind => InGameKinds.PowerUp;
}
