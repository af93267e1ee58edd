/*
 * Joins the rules of one kind of counters to a RateLedger, which keeps the save and the counts.
 * Count and the Exchange methods work out a change, and the matching Apply takes it in, so a
 * caller can put Apply inside a transaction. Added here is which signals a rule hears and which
 * rules pay by themselves.
 */
namespace Halvane.Framework;

public enum InGameRuleStatus
{
    Counting,

    /// <summary>No more payouts today; what is done now pays tomorrow.</summary>
    DoneToday, Done,
}

/// <summary>Counts what the player does, and knows what it is worth.</summary>
public sealed class InGameLedger(InGameKind kind, IReadOnlyList<InGameRule>? rules, RateSave? save)
{
    readonly InGameKind kind = kind ?? throw new ArgumentNullException(nameof(kind));
    readonly RateLedger rates = new(rules, save, countsAtLimit: true);

    public RateSave Save => rates.Save;

    public IReadOnlyList<InGameRule> Rules { get; } = rules ?? [];

    public RateRuleSave Of(InGameRule? rule) => rates.Of(rule);

    public InGameRule? Find(string? ruleId) => (InGameRule?)rates.Find(ruleId);

    public int ReadyOf(InGameRule? rule) => rates.ReadyOf(rule);

    /// <summary>
    /// The limit of the whole event is asked first: a rule that has reached both is Done, since no
    /// tomorrow will pay it.
    /// </summary>
    public InGameRuleStatus StatusOf(InGameRule rule) => RateLedger.IsEventLimitReached(rule, Of(rule)) ? InGameRuleStatus.Done
        : RateLedger.IsDailyLimitReached(rule, Of(rule)) ? InGameRuleStatus.DoneToday : InGameRuleStatus.Counting;

    public bool ApplyDay(long gameDay) => rates.ApplyDay(gameDay);

    public RateCount Count(string signalId, long value, string? context, string? subject) => rates.Count(value, rule => Matches((InGameRule)rule, signalId, context, subject));

    public void Apply(RateCount count) => rates.Apply(count);

    /// <summary>What one rule has ready; null for nothing.</summary>
    /// <param name="most">0 for all.</param>
    public RateExchange? Exchange(string? ruleId, int most) => Find(ruleId) is { AutoExchange: false } rule ? rates.Exchange([rule], most) : null;

    public RateExchange? ExchangeAuto() => rates.Exchange(Rules.Where(static rule => rule is { AutoExchange: true }));

    public void Apply(RateExchange exchange) => rates.Apply(exchange);

    public void CollectUnclaimed(List<ItemAmount> owed) => rates.CollectUnclaimed(owed);

    /// <summary>
    /// An unknown action matches nothing. An action without Accepts takes its signal in any
    /// context, as null is not false, and a rule's filter is asked only where the kind filters that
    /// action.
    /// </summary>
    public bool Matches(InGameRule rule, string signalId, string? context, string? subject) =>
        kind.FindAction(rule.Action) is { } action && action.Signal.Equals(signalId, StringComparison.OrdinalIgnoreCase)
        && action.Accepts?.Invoke(context, subject) is not false && (!kind.IsFiltered(rule.Action) || rule.MatchesFilter(context, subject));
}
