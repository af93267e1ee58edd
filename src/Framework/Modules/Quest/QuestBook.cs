/*
 * Keeps the player's progress and claims for the quests of a config, in the QuestSave that it was
 * given. Signals and granted items go through AddAll to each quest whose filter matches, and Add
 * raises the saved progress up to the target. A claim runs from CheckClaim to MarkClaimed, which
 * only notes it; handing out the rewards is up to the caller. On a new day, collect owed daily
 * rewards first, then call ApplyDay, then CountActiveDay. QuestState turns the book into rows for
 * the screen.
 */
namespace Halvane.Framework;

public enum QuestStatus { InProgress, Claimable, Claimed }

/// <summary>How far the player has come with each quest.</summary>
public sealed class QuestBook
{
    /// <summary>Told by the module itself, once on each day on which the player is there.</summary>
    public const string ActiveDaySignal = "active_day";

    readonly QuestConfig config;

    /// <summary>
    /// Forgets progress and claims of quests that the config doesn't list, so one that comes back
    /// later begins at 0. The ids are copied to an array first, because the loop removes from the
    /// same dictionary.
    /// </summary>
    public QuestBook(QuestConfig config, QuestSave? save)
    {
        (this.config, Save) = (config ?? throw new ArgumentNullException(nameof(config)), save ?? new());
        var known = Quests.Select(static quest => quest.Id).ToHashSet();
        foreach (var gone in (Save.Progress ??= []).Keys.Where(id => !known.Contains(id)).ToArray()) Save.Progress.Remove(gone);
        (Save.Claimed ??= []).RemoveWhere(id => !known.Contains(id));
    }

    public QuestSave Save { get; }

    public IEnumerable<QuestEntry> Quests => config.Quests.Where(static quest => quest is not null);

    public bool HasDailyQuests => Quests.Any(static quest => quest.Reset == QuestReset.Daily);

    public int ClaimableCount => Quests.Count(IsClaimable);

    /// <summary>
    /// At least 1, so that a target of 0 doesn't make an untouched quest done.
    /// </summary>
    public static int GetTarget(QuestEntry? quest) => Math.Max(1, quest?.Target ?? 1);

    /// <summary>
    /// Capped on reading too: if 8 are saved and the target is now 5, this gives 5 and the quest is
    /// done. A quest without id stays at 0 and so can't be done.
    /// </summary>
    public long GetProgress(QuestEntry quest) => quest.Id is null ? 0 : Math.Min(GetTarget(quest), Save.Progress.GetValueOrDefault(quest.Id));

    public bool IsDone(QuestEntry quest) => GetProgress(quest) >= GetTarget(quest);

    public bool IsClaimed(QuestEntry quest) => quest.Id is not null && Save.Claimed.Contains(quest.Id);

    public bool IsClaimable(QuestEntry quest) => IsDone(quest) && !IsClaimed(quest);

    /// <summary>
    /// A quest that is done shows as InProgress while claiming isn't allowed.
    /// </summary>
    public QuestStatus StatusOf(QuestEntry quest, bool canClaim) => IsClaimed(quest) ? QuestStatus.Claimed : canClaim && IsClaimable(quest) ? QuestStatus.Claimable : QuestStatus.InProgress;

    /// <summary>Whether quests that were done on another day would begin anew, with their rewards still to be fetched.</summary>
    public bool IsOwedBefore(long day) => Save.Day < day && Quests.Any(IsOwedDaily);

    /// <summary>
    /// True on a new day; the same or an earlier day changes nothing. Clears progress and claims of
    /// daily quests, so rewards not yet collected are lost with them.
    /// </summary>
    public bool ApplyDay(long day)
    {
        if (Save.Day >= day) return false;
        var isFirst = Save.Day == long.MinValue;
        Save.Day = day;
        // A new save has no earlier day whose quests could lapse, so what it holds stays.
        if (isFirst) return true;
        foreach (var quest in Quests)
        {
            if (quest is not { Id: { } id, Reset: QuestReset.Daily }) continue;
            Save.Progress.Remove(id);
            Save.Claimed.Remove(id);
        }
        return true;
    }

    /// <summary>
    /// Counts once a day, by a day of its own beside Save.Day. If ApplyDay came after it on a new
    /// day, it would wipe what this added to daily quests, and a second call wouldn't add it again.
    /// </summary>
    public bool CountActiveDay(long day)
    {
        if (Save.ActiveDay >= day) return false;
        Save.ActiveDay = day;
        OnSignal(ActiveDaySignal, 1, null, null);
        return true;
    }

    /// <summary>Says whether it has brought any quest forward.</summary>
    public bool OnSignal(string signalId, long value, string? context, string? subject) => AddAll(value, filter => filter.Matches(signalId, context, subject));

    /// <inheritdoc cref="OnSignal"/>
    public bool OnItemGranted(long amount, Func<string, bool> isItem) => AddAll(amount, filter => !string.IsNullOrEmpty(filter.ItemGranted) && isItem(filter.ItemGranted));

    /// <summary>
    /// With 8 of 10 and an amount of 5 it saves 10; the rest is lost. AddAll lets through amounts
    /// from 1 up.
    /// </summary>
    public bool Add(QuestEntry quest, long amount)
    {
        if (quest.Id is null || IsDone(quest)) return false;
        Save.Progress[quest.Id] = Math.Min(GetTarget(quest), ItemAmount.Sum(GetProgress(quest), amount));
        return true;
    }

    /// <summary>Why a quest can't be claimed; null if it can.</summary>
    public string? CheckClaim(string? questId) => config.Find(questId) switch
    {
        null => "unknown quest",
        { } quest when IsClaimed(quest) => "already claimed",
        { } quest when !IsDone(quest) => "not done",
        _ => null,
    };

    public void MarkClaimed(QuestEntry quest) => Save.Claimed.Add(quest.Id!);

    /// <summary>
    /// Marks each quest as claimed while adding its rewards, so a second call adds nothing for it.
    /// The caller must hand out what is in owed.
    /// </summary>
    public void CollectUnclaimed(List<ItemAmount> owed, bool isDailyOnly = false)
    {
        foreach (var quest in Quests.Where(isDailyOnly ? IsOwedDaily : IsClaimable).ToArray())
        {
            MarkClaimed(quest);
            owed.AddRange(quest.Rewards);
        }
    }

    bool IsOwedDaily(QuestEntry quest) => quest.Reset == QuestReset.Daily && IsClaimable(quest);

    /// <summary>
    /// One signal can advance several quests, since |= still calls Add after the first success.
    /// False if the matching quests were done already.
    /// </summary>
    bool AddAll(long amount, Func<QuestFilter, bool> counts)
    {
        var hasAdvanced = false;
        foreach (var quest in Quests)
            if (amount >= 1 && quest.Filter is { } filter && counts(filter)) hasAdvanced |= Add(quest, amount);
        return hasAdvanced;
    }
}

public sealed record QuestRowState(string Id, string? Title, string? Image, IReadOnlyList<ItemAmount> Rewards, long Progress, int Target, QuestStatus Status);

/// <summary>What the screen shows.</summary>
/// <param name="ResetsIn">Nothing where no quest comes back on the next day.</param>
public sealed record QuestState(IReadOnlyList<QuestRowState> Rows, bool CanClaimAll, TimeSpan? ResetsIn)
{
    /// <summary>
    /// CanClaimAll needs 2 or more claimable quests. Sorting is stable, so quests of equal status
    /// keep the order of the config.
    /// </summary>
    public static QuestState Build(QuestBook book, bool canClaim, bool isPlayable, TimeSpan? resetsIn, bool sortByState)
    {
        var rows = book.Quests.Select(quest => new QuestRowState(
            quest.Id!, string.IsNullOrEmpty(quest.Title) ? null : quest.Title, quest.Image, quest.Rewards, book.GetProgress(quest), QuestBook.GetTarget(quest), book.StatusOf(quest, canClaim)));
        return new([.. sortByState ? rows.OrderBy(static row => Order(row.Status)) : rows], canClaim && book.ClaimableCount > 1, book.HasDailyQuests && isPlayable ? resetsIn : null);
    }

    /// <summary>
    /// The enum's own values would put InProgress before Claimable, so the order is spelled out
    /// here.
    /// </summary>
    public static int Order(QuestStatus status) => status switch { QuestStatus.Claimable => 0, QuestStatus.InProgress => 1, _ => 2 };
}
