/*
 * Turns in-game rules and their ledger values into text and display rows. InGameRuleText builds
 * the sentences: it looks up a translation, falls back to the words of the action or choice, fills
 * in the number and adds the picks. InGameHome combines those texts with the ledger's progress,
 * status and ready count to make the hub rows, and InGameState.Build takes a plainer snapshot of
 * the same ledger. Nothing here changes the ledger, and a missing or broken translation leads to
 * fallback text instead of an exception.
 */
using System.Globalization;

namespace Halvane.Framework;

/// <summary>Says in words what a rule counts.</summary>
public static class InGameRuleText
{
    public const string KeyIn = "ingame.text.in", KeyProgress = "ingame.home.progress";

    const string ActionPrefix = "ingame.action.", HintPrefix = "ingame.home.hint.", OneSuffix = ".one";

    /// <summary>
    /// A missing service, an empty translation and an exception from the lookup all end in the
    /// fallback. A null fallback lets a caller notice that there was no translation and try another
    /// key, as ForStep does with the wording for one.
    /// </summary>
    public static string? Localize(ILocalizationService? localization, string key, string? fallback)
    {
        try
        {
            return localization?.Get(key) is { Length: > 0 } text ? text : fallback;
        }
        catch (Exception)
        {
            return fallback;
        }
    }

    public static string Number(long value) => value.ToString("N0", Texts.Numbers);

    /// <summary>A translation that can't be filled in stands as it is.</summary>
    public static string Format(string? format, string value) => TryFormat(format, [value]) ?? format ?? "";

    /// <summary>
    /// When the pattern is null or can't be filled in, both values are still shown, joined by a
    /// space. A pattern that asks for {2} is such a case, as only {0} and {1} are supplied.
    /// </summary>
    public static string Format2(string? format, string first, string second) => TryFormat(format, [first, second]) ?? $"{first} {second}";

    /// <summary>
    /// A step below 1 is written as 1. The number is in invariant digits without grouping, unlike
    /// the counters, which go through Number.
    /// </summary>
    public static string Of(InGameKind? kind, InGameRule? rule, ILocalizationService? localization) =>
        rule is null ? "" : Text(kind, rule, Math.Max(1, rule.Every).ToString(CultureInfo.InvariantCulture), localization);

    /// <summary>The same with how far the player has come in place of the number.</summary>
    public static string WithProgress(InGameKind? kind, InGameRule? rule, long progress, ILocalizationService? localization) =>
        rule is null ? "" : Text(kind, rule, Counter(localization, Math.Max(0, progress), Math.Max(1, rule.Every)), localization);

    public static string Text(InGameKind? kind, InGameRule rule, string number, ILocalizationService? localization)
    {
        // Without a known action there is no wording to fill, so the text is built from the raw
        // name: a step of 5 on "x" reads "5 × x".
        if (kind?.FindAction(rule.Action) is not { } action) return WithPicks(kind, rule, $"{number} × {rule.Action}", localization);
        // The wording follows the rule's step and not the number put into it. Progress of 1/10
        // therefore still takes the wording for many.
        return WithPicks(kind, rule, Format(ForStep(localization, ActionPrefix + action.Id, rule.Every, action.One, action.Many), number), localization);
    }

    public static string WithPicks(InGameKind? kind, InGameRule rule, string text, ILocalizationService? localization)
    {
        // Picks are named only where the kind filters this action; otherwise the text comes back
        // unchanged.
        if (kind is null || rule.Picks is not { Count: > 0 } picks || !kind.IsFiltered(rule.Action)) return text;
        // Each pick is named by its translation, else by the label of its choice, else by the pick
        // itself.
        return Format2(Localize(localization, KeyIn, "{0} in {1}"), text,
            Writing.List(picks.Select(pick => Localize(localization, $"ingame.{kind.FilterKey}.{pick}", kind.FindChoice(pick)?.Label ?? pick))));
    }

    /// <summary>
    /// Picks are added only to a hint that has words. Without one the result is empty, so a row
    /// never shows a bare list of picks.
    /// </summary>
    public static string Hint(InGameKind? kind, InGameRule rule, ILocalizationService? localization) =>
        PlainHint(kind?.FindAction(rule.Action), localization) is { Length: > 0 } hint ? WithPicks(kind, rule, hint, localization) : "";

    internal static string? PlainHint(InGameAction? action, ILocalizationService? localization) => action is null ? null : Localize(localization, HintPrefix + action.Id, action.Hint);

    internal static string Counter(ILocalizationService? localization, long value, long of) => Format2(Localize(localization, KeyProgress, "{0}/{1}"), Number(value), Number(of));

    /// <summary>A step of one may have words of its own.</summary>
    internal static string? ForStep(ILocalizationService? localization, string key, int every, string one, string many) =>
        every > 1 ? Localize(localization, key, many) : Localize(localization, key + OneSuffix, null) ?? Localize(localization, key, one);

    static string? TryFormat(string? format, object[] values)
    {
        try
        {
            return format is null ? null : string.Format(CultureInfo.InvariantCulture, format, values);
        }
        catch (FormatException)
        {
            return null;
        }
    }
}

/// <summary>Puts the rules on the first page of their campaign's hub.</summary>
public static class InGameHome
{
    public const string KeyExchange = "ingame.home.exchange", KeyDone = "ingame.home.done", KeyDaily = "ingame.home.daily_exchange",
        KeyEvent = "ingame.home.event_exchange", KeyAuto = "ingame.home.auto", KeyPopupTitle = "ingame.home.popup_title";
    public const string CountColor = "#FFD84A", ReachedColor = "#FF4D4D";

    /// <summary>
    /// Rules that are null or have no id are left out, since a row is created with the id of its
    /// rule.
    /// </summary>
    public static IReadOnlyList<HomeRow> Rows(InGameKind? kind, InGameLedger ledger, bool canExchange, ILocalizationService? localization) =>
        [.. ledger.Rules.Where(static rule => rule is { Id: not null }).Select(rule => Row(kind, ledger, rule, canExchange, localization))];

    public static string Cost(InGameAction? action, int every, ILocalizationService? localization)
    {
        var number = InGameRuleText.Number(every);
        return action is null ? number : InGameRuleText.Format(InGameRuleText.ForStep(localization, "ingame.home.unit." + action.Id, every, action.UnitOne, action.Unit), number);
    }

    /// <summary>
    /// The colour changes as soon as the limit is reached: 2 of 3 takes CountColor, 3 of 3 takes
    /// ReachedColor. The coloured counter is then put into the translated pattern.
    /// </summary>
    public static string Limit(ILocalizationService? localization, string key, string fallback, int paid, int limit) =>
        InGameRuleText.Format(InGameRuleText.Localize(localization, key, fallback), $"<color={(paid < limit ? CountColor : ReachedColor)}>{InGameRuleText.Counter(localization, paid, limit)}</color>");

    static HomeRow Row(InGameKind? kind, InGameLedger ledger, InGameRule rule, bool canExchange, ILocalizationService? localization)
    {
        // When exchanging is not allowed, ready is forced to 0. The row then reads NotEnough even
        // if the ledger has payouts waiting, unless the status is DoneToday or Done, which take
        // precedence.
        var (saved, status, ready, action) = (ledger.Of(rule), ledger.StatusOf(rule), canExchange ? ledger.ReadyOf(rule) : 0, kind?.FindAction(rule.Action));
        // The step is at least 1 because progress is divided by it below. Progress 3 of 10 fills
        // 0.3 of the bar, 25 of 10 is capped at 1, and a rule that is Done shows a full bar
        // whatever is saved.
        var (every, progress, isDone) = (Math.Max(1, rule.Every), Math.Max(0, saved.Progress), status == InGameRuleStatus.Done);
        var title = (action is null ? null : InGameRuleText.Localize(localization, "ingame.home.title." + action.Id, action.Title)) ?? rule.Action ?? "";
        // An empty subtitle also decides the popup: its title then uses the row's title. Otherwise
        // it uses the hint without the picks.
        var subtitle = InGameRuleText.Hint(kind, rule, localization);
        // A rule that pays by itself gets no collect text and false for the flag after it, however
        // many payouts are ready. It gets the automatic text as the last argument instead.
        return new(rule.Id, title, rule.Rewards, rule.AutoExchange ? "" : InGameRuleText.Localize(localization, KeyExchange, "Collect")!, ready > 0 && !rule.AutoExchange,
            rule.AutoExchange ? InGameRuleText.Localize(localization, KeyAuto, "Comes by itself") : null)
        {
            State = status switch
            {
                InGameRuleStatus.DoneToday => HomeRowState.DailyLimit,
                InGameRuleStatus.Done => HomeRowState.EventLimit,
                _ => ready < 1 ? HomeRowState.NotEnough : HomeRowState.Ready,
            },
            Ready = ready,
            PromptCount = rule.PromptExchange,
            Subtitle = subtitle,
            ProgressText = isDone ? InGameRuleText.Localize(localization, KeyDone, "Done") : InGameRuleText.Counter(localization, progress, every),
            Progress = isDone ? 1 : Math.Min(1, progress / (float)every),
            CostText = Cost(action, every, localization),
            DailyText = rule.DailyLimit >= 1 ? Limit(localization, KeyDaily, "Today {0}", saved.PaidToday, rule.DailyLimit) : null,
            EventText = rule.EventLimit >= 1 ? Limit(localization, KeyEvent, "In all {0}", saved.PaidTotal, rule.EventLimit) : null,
            PopupTitle = InGameRuleText.Format(InGameRuleText.Localize(localization, KeyPopupTitle, "Collect: {0}"),
                subtitle == "" ? title : InGameRuleText.PlainHint(action, localization) ?? title),
        };
    }
}

public sealed record InGameRuleState(
    string Id, string Text, IReadOnlyList<ItemAmount> Rewards, long Progress, int Every, int Ready, int PaidToday, int DailyLimit, int PaidTotal, int EventLimit, InGameRuleStatus Status, bool IsAuto);

/// <summary>All rules, those that pay by themselves too.</summary>
public sealed record InGameState(IReadOnlyList<InGameRuleState> Rows, bool IsCounting)
{
    /// <summary>
    /// Skips null rules only, so a rule without an id stays in, unlike in the hub rows. The ready
    /// count comes straight from the ledger and doesn't depend on whether exchanging is allowed.
    /// Negative progress and limits become 0, and a step below 1 becomes 1.
    /// </summary>
    public static InGameState Build(InGameKind? kind, InGameLedger ledger, bool isCounting, ILocalizationService? localization) => new(
    [
        .. from rule in ledger.Rules
           where rule is not null
           let saved = ledger.Of(rule)
           select new InGameRuleState(rule.Id, InGameRuleText.Of(kind, rule, localization), rule.Rewards ?? [], Math.Max(0, saved.Progress), Math.Max(1, rule.Every), ledger.ReadyOf(rule),
               saved.PaidToday, Math.Max(0, rule.DailyLimit), saved.PaidTotal, Math.Max(0, rule.EventLimit), ledger.StatusOf(rule), rule.AutoExchange),
    ], isCounting);
}
