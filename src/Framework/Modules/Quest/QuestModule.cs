namespace Halvane.Framework;

/// <summary>Quests: what is to be done is told by the game and by other modules.</summary>
public sealed partial class QuestModule : PopupModule<QuestConfig, QuestSettings, QuestSave>, IModuleCampaignStart
{
    public const string TypeId = "quest";

    public QuestBook Book { get; private set; } = null!;
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(Book.Quests.Select(static quest => quest.Rewards));

    public QuestState State(bool sortByState) => QuestState.Build(Book, CanClaim, IsPlayable, ResetsIn, sortByState);

    /// <summary>Whether a quest asks for more days than the campaign still has.</summary>
    public bool IsTooLate(string questId)
    {
        if (Config.Find(questId) is not { Reset: QuestReset.None } quest || quest.Filter?.Matches(QuestBook.ActiveDaySignal, null, null) is not true) return false;
        // Today has counted already.
        var missing = QuestBook.GetTarget(quest) - Book.GetProgress(quest);
        return missing > 0 && Clock.GameDayStartUtc(Clock.GameDay + missing) >= Context.CampaignEndUtc;
    }

    public TransactionResult Claim(string questId)
    {
        if (!CanClaim || Book.CheckClaim(questId) is not null) return Refused;
        var quest = Config.Find(questId)!;
        return Told(Transact([], quest.Rewards, () => Book.MarkClaimed(quest)));
    }

    public IReadOnlyList<TransactionResult> ClaimAll() => [.. Book.Quests.Where(Book.IsClaimable).ToArray().Select(quest => Claim(quest.Id!))];

    protected override void OnInitialize()
    {
        OnSaveRestored();
        Context.Events.Subscribe<SignalEvent>(signal => Count(book => book.OnSignal(signal.SignalId, signal.Value, signal.Context, signal.Subject)));
        Context.Events.Subscribe<ItemGrantedEvent>(granted =>
        {
            // What a failed purchase gives back was had before.
            if (granted.Source?.EndsWith(ModuleRuntime.RefundSourceSuffix, StringComparison.Ordinal) is not true)
                Count(book => book.OnItemGranted(granted.Amount, item => Items.Is(granted.ItemId, item)));
        });
    }

    protected override void OnSaveRestored() => Book = new(Config, Save);

    protected override void OnActivated()
    {
        if (Book.IsOwedBefore(Clock.GameDay)) Notify();
        else OnGameDayChanged(Clock.GameDay);
    }

    /// <summary>What the last day still owes is counted by others, who weren't there before.</summary>
    void IModuleCampaignStart.OnCampaignStarted() => OnGameDayChanged(Clock.GameDay);

    protected override void OnGameDayChanged(long day)
    {
        if (Book.IsOwedBefore(day))
        {
            var hasFailed = false;
            TellInPassing(() =>
            {
                var paid = Transact([], () =>
                {
                    List<ItemAmount> owed = [];
                    Book.CollectUnclaimed(owed, isDailyOnly: true);
                    return owed;
                });
                hasFailed = paid.Outcome == TransactionOutcome.Failed;
                return paid.Receipt;
            }, UIText.CampaignTitle(Context.CampaignTitleKey, Context.CampaignId) + "\n");
            // It is still owed: the new day can wait for it.
            if (hasFailed) return;
        }
        var hasChanged = Book.ApplyDay(day);
        // After the new day has begun: a quest of the day that counts days counts this one.
        if (IsPlayable) hasChanged |= Book.CountActiveDay(day);
        if (hasChanged) Persist();
        Notify();
    }

    protected override void OnCollectUnclaimed(List<ItemAmount> items) => Book.CollectUnclaimed(items);

    protected override void RefreshEntry(IEntryPoint entry)
    {
        var badge = CanClaim ? Book.ClaimableCount : 0;
        entry.Set(badge > 0 || IsPlayable, badge, iconKey: null, highlight: badge > 0);
    }

    void Count(Func<QuestBook, bool> count)
    {
        if (!IsActive || !IsPlayable || !count(Book)) return;
        Persist();
        Notify();
    }
}
