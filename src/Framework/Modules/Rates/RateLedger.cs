namespace Halvane.Framework;

/// <summary>
/// Counts towards payouts and pays them, in two steps each: what would change is worked out first, and applied by who
/// knows that the rewards have been given.
/// </summary>
/// <param name="countsAtLimit">Goes on counting when the day's payouts are used up.</param>
public sealed class RateLedger
{
    readonly bool countsAtLimit;

    public RateLedger(IReadOnlyList<IRateRule>? rules, RateSave? save, bool countsAtLimit)
    {
        (Rules, Save, this.countsAtLimit) = (rules ?? [], save ?? new(), countsAtLimit);
        foreach (var gone in (Save.Rules ??= []).Keys.Where(id => Find(id) is null).ToArray()) Save.Rules.Remove(gone);
    }

    public IReadOnlyList<IRateRule> Rules { get; }

    public RateSave Save { get; }

    public bool CountsAtLimit => countsAtLimit;

    public static bool IsDailyLimitReached(IRateRule rule, RateRuleSave state) => rule.DailyLimit >= 1 && state.PaidToday >= rule.DailyLimit;

    public static bool IsEventLimitReached(IRateRule rule, RateRuleSave state) => rule.EventLimit >= 1 && state.PaidTotal >= rule.EventLimit;

    /// <summary>How many payouts may still come; the largest number where nothing limits them.</summary>
    public static long Allowed(IRateRule rule, RateRuleSave state) => Math.Max(0, Math.Min(
        rule.DailyLimit >= 1 ? rule.DailyLimit - state.PaidToday : long.MaxValue,
        rule.EventLimit >= 1 ? rule.EventLimit - state.PaidTotal : long.MaxValue));

    public IRateRule? Find(string? ruleId) => ruleId is null ? null : Rules.FirstOrDefault(rule => rule?.Id == ruleId);

    public RateRuleSave Of(IRateRule? rule) => rule?.Id is { } id && Save.Rules.TryGetValue(id, out var state) && state is not null ? state : new();

    public int ReadyOf(IRateRule? rule) => rule is not { Every: >= 1 } ? 0 : (int)Math.Min(int.MaxValue, Math.Min(Math.Max(0, Of(rule).Progress) / rule.Every, Allowed(rule, Of(rule))));

    /// <summary>A new day brings new payouts. Whether it was a new one.</summary>
    public bool ApplyDay(long gameDay)
    {
        if (Save.Day >= gameDay) return false;
        Save.Day = gameDay;
        foreach (var (id, state) in Save.Rules.ToArray()) Save.Rules[id] = (state ?? new()) with { PaidToday = 0 };
        return true;
    }

    /// <param name="which">Only rules that it agrees to; all without it.</param>
    public RateCount Count(long value, Func<IRateRule, bool>? which = null)
    {
        List<(string, RateRuleSave)> changes = [];
        if (value >= 1)
            foreach (var rule in Rules)
            {
                if (rule is not { Id: not null, Every: >= 1, Rewards: not null } || which?.Invoke(rule) is false) continue;
                var state = Of(rule);
                if (countsAtLimit ? IsEventLimitReached(rule, state) : Allowed(rule, state) < 1) continue;
                var most = countsAtLimit || Allowed(rule, state) == long.MaxValue ? long.MaxValue : Allowed(rule, state) * rule.Every;
                var progress = Math.Min(most, ItemAmount.Sum(Math.Max(0, state.Progress), value));
                if (progress != state.Progress) changes.Add((rule.Id, state with { Progress = progress }));
            }
        return new(changes);
    }

    public void Apply(RateCount count)
    {
        foreach (var (id, after) in count.Changes) Save.Rules[id] = after;
    }

    /// <summary>What is ready to be paid; null for nothing.</summary>
    /// <param name="most">Payouts of each rule; 0 for all of them.</param>
    public RateExchange? Exchange(IEnumerable<IRateRule>? rules, int most = 0)
    {
        List<(string, RateRuleSave, int)> changes = [];
        List<ItemAmount> rewards = [];
        foreach (var rule in rules ?? [])
        {
            if (rule is not { Id: not null, Rewards: not null }) continue;
            var times = most > 0 ? Math.Min(most, ReadyOf(rule)) : ReadyOf(rule);
            if (times < 1) continue;
            changes.Add((rule.Id, After(rule, times), times));
            rewards.AddRange(Paid(rule, times));
        }
        return changes.Count == 0 ? null : new(changes, ItemAmount.Merge(rewards));
    }

    public void Apply(RateExchange exchange)
    {
        foreach (var (id, after, _) in exchange.Changes) Save.Rules[id] = after;
    }

    /// <summary>A rule's state once it has paid so many times. What was counted beyond a limit that is then reached is lost.</summary>
    public RateRuleSave After(IRateRule rule, int times)
    {
        var before = Of(rule);
        var after = new RateRuleSave(before.Progress - (long)rule.Every * times, before.PaidToday + times, before.PaidTotal + times);
        return IsEventLimitReached(rule, after) || !countsAtLimit && IsDailyLimitReached(rule, after) ? after with { Progress = 0 } : after;
    }

    /// <summary>Hands over all that is ready, at the campaign's end.</summary>
    public void CollectUnclaimed(List<ItemAmount> owed)
    {
        foreach (var rule in Rules)
        {
            if (rule?.Rewards is null || ReadyOf(rule) is not (> 0 and var ready)) continue;
            Save.Rules[rule.Id] = After(rule, ready);
            owed.AddRange(Paid(rule, ready));
        }
    }

    static IEnumerable<ItemAmount> Paid(IRateRule rule, int times) => rule.Rewards.Select(line => line with { Amount = line.Amount * times });
}
