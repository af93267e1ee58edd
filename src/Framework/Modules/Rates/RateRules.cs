namespace Halvane.Framework;

/// <summary>So many counted units pay one set of rewards.</summary>
public interface IRateRule
{
    string Id { get; }
    int Every { get; }
    IReadOnlyList<ItemAmount> Rewards { get; }

    /// <summary>Payouts in a day; below 1 as many as there are.</summary>
    int DailyLimit { get; }

    /// <summary>The same for the whole campaign.</summary>
    int EventLimit { get; }
}

public sealed class RateSave
{
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("d")] public long Day;
    [JsonProperty("r")] public Dictionary<string, RateRuleSave> Rules = [];
}

/// <summary>How far the player has come with one rule.</summary>
/// <param name="Progress">Units that have not paid yet.</param>
public sealed record RateRuleSave([property: JsonProperty("p")] long Progress = 0, [property: JsonProperty("t")] int PaidToday = 0, [property: JsonProperty("n")] int PaidTotal = 0);

/// <summary>What counting would change.</summary>
public sealed record RateCount(IReadOnlyList<(string RuleId, RateRuleSave After)> Changes)
{
    public bool IsChanged => Changes.Count > 0;
}

/// <summary>Payouts that are ready, and what they would change.</summary>
public sealed record RateExchange(IReadOnlyList<(string RuleId, RateRuleSave After, int Times)> Changes, IReadOnlyList<ItemAmount> Rewards)
{
    public IEnumerable<string> RuleIds => Changes.Select(static change => change.RuleId);

    public int TimesOf(string ruleId) => Changes.FirstOrDefault(change => change.RuleId == ruleId).Times;
}

public static class RateRules
{
    /// <param name="checkKind">What else must be true of rules of this kind.</param>
    public static void Validate<T>(IReadOnlyList<T?>? rules, ICollection<string> errors, Action<T>? checkKind = null) where T : class, IRateRule
    {
        if (rules is not { Count: > 0 }) errors.Add("no rule");
        HashSet<string> known = [];
        foreach (var rule in rules ?? [])
        {
            if (rule is null)
            {
                errors.Add("empty rule entry");
                continue;
            }
            if (string.IsNullOrWhiteSpace(rule.Id)) errors.Add("a rule without id");
            else if (!known.Add(rule.Id)) errors.Add($"rule '{rule.Id}' is declared twice");
            checkKind?.Invoke(rule);
            if (rule.Every < 1) errors.Add($"{rule.Id}: every must be at least 1");
            if (PackRules.RewardError(rule.Rewards) is { } error) errors.Add($"{rule.Id}: {error}");
            if (rule.DailyLimit < 0) errors.Add($"{rule.Id}: dailyLimit can't be negative");
            if (rule.EventLimit < 0) errors.Add($"{rule.Id}: eventLimit can't be negative");
        }
    }
}
