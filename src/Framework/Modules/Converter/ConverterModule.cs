/*
 * Counts a module's number or granted items and pays rewards by the rules of its config. Events
 * reach Add, which stores the count in the ledger, asks it for an exchange and passes that to
 * Grant. Grant pays in a transaction, then queues the lines that aren't silent for
 * PresentWaitingAsync. The queue and the isPresenting flag are shared between payouts, so that one
 * running presenter serves them all.
 */
namespace Halvane.Framework;

/// <summary>Watches a number or an item, and pays for so many of them. It has no screen: a popup tells what it has paid.</summary>
public sealed class ConverterModule : ModuleEventBase<ConverterConfig, ConverterSettings, RateSave>, IValueConverter
{
    public const string TypeId = "converter";

    readonly CancellationTokenSource lifetime = new();
    readonly List<ItemAmount> unshown = [];
    RewardReceipt? lastReceipt;
    bool isPresenting;

    public RateLedger Ledger { get; private set; } = null!;
    public bool IsPlayable => Context.State is ModuleState.Active or ModuleState.Completed;
    public bool IsCounting => IsPlayable && !Context.IsLocked;

    bool IsSafeToShow => !Services.TryGet<IGameStateService>(out var game) || game.IsSafeToInterrupt;

    /// <summary>
    /// Finds the first rule that rewards the item, comparing storage ids, and gives null if there
    /// is none. With 7 counted towards an Every of 10 it reports 7 of 10.
    /// </summary>
    public ConverterProgress? ProgressTo(string itemId)
    {
        if (Ledger.Rules.FirstOrDefault(rule => rule?.Rewards?.Any(line => Items.Is(Items.ToStorageId(line.ItemId), itemId)) is true) is not { } rule) return null;
        var state = Ledger.Of(rule);
        return new(state.Progress, rule.Every, state.PaidToday, rule.DailyLimit);
    }

    protected override void OnInitialize()
    {
        // The ledger must exist before the handlers below can be called, as Add uses it at once.
        OnSaveRestored();
        Context.Events.Subscribe<ModuleValueEvent>(told =>
        {
            if (told is { Value: >= 1, IsPaid: false } && Config.Source?.Matches(told, Context.CampaignId) is true) Add(told.Value);
        });
        Context.Events.Subscribe<ItemGrantedEvent>(granted =>
        {
            // Grants made during a converter's own payout are left out; otherwise a rule that
            // counts gold and pays gold would feed itself.
            if (granted.Amount >= 1 && !ConverterPayout.IsGranting && Config.Source?.MatchesGrant(granted, Context.CampaignId, Items.Is) is true) Add(granted.Amount);
        });
    }

    protected override void OnSaveRestored() => Ledger = new(Config.RuleList, Save, countsAtLimit: false);

    protected override void OnActivated() => OnGameDayChanged(Clock.GameDay);

    protected override void OnGameDayChanged(long day)
    {
        // Activation comes through here too, so a day that changed while the module was inactive
        // is still applied.
        if (Ledger.ApplyDay(day)) Persist();
    }

    protected override void OnCollectUnclaimed(List<ItemAmount> items) => Ledger.CollectUnclaimed(items);

    protected override void OnDisposed()
    {
        // Cancelling comes first: a disposed source can't be cancelled, and a waiting presenter
        // would not learn that the module has gone.
        lifetime.Cancel();
        lifetime.Dispose();
    }

    void Add(long amount)
    {
        if (!IsCounting) return;
        var count = Ledger.Count(amount);
        if (count.IsChanged)
        {
            Ledger.Apply(count);
            Persist();
        }
        // Asked even if the count changed nothing, so an exchange that is still due gets another
        // try.
        if (Ledger.Exchange(Ledger.Rules) is { } exchange) Grant(exchange);
    }

    void Grant(RateExchange exchange)
    {
        TransactionResult result;
        ConverterPayout.Enter();
        ModulePayout.Enter();
        try
        {
            // The ledger is booked in the transaction's callback, which keeps the payout and its
            // record together.
            result = Transact([], exchange.Rewards, () => Ledger.Apply(exchange));
        }
        finally
        {
            ModulePayout.Exit();
            ConverterPayout.Exit();
        }
        if (!result.IsSuccess)
        {
            Log.Warning($"payout of {string.Join(", ", exchange.RuleIds)} not made: {result.Outcome}");
            return;
        }
        // Multiplies each line by how often its rule paid: 5 gold paid 3 times shows as 15. Rules
        // that paid 0 times drop out.
        var shown = Config.Rules!.Where(static rule => rule is { Silent: false, Rewards: not null })
            .SelectMany(rule => rule.Rewards.Select(line => line with { Amount = line.Amount * exchange.TimesOf(rule.Id) })).Where(static line => line.Amount > 0).ToArray();
        if (shown.Length == 0 || result.Receipt is null || PassingPayout.Take(shown.Select(line => line with { ItemId = Items.ToStorageId(line.ItemId) }))) return;
        unshown.AddRange(shown);
        lastReceipt = result.Receipt;
        lastReceipt.IsFlightOnly = Config.Source!.IsNumber;
        _ = PresentWaitingAsync(lifetime.Token);
    }

    /// <summary>Shows what has been paid as soon as the player isn't in the middle of something, all that waits in one popup.</summary>
    async Task PresentWaitingAsync(CancellationToken cancellation)
    {
        // The presenter already at work will find the new lines in the queue.
        if (isPresenting) return;
        isPresenting = true;
        try
        {
            // Cancellation ends the wait as well, or it could go on for as long as the game stays
            // busy.
            await Wait.Until(() => IsSafeToShow || cancellation.IsCancellationRequested);
            for (var frame = 0; frame < (Settings?.PopupDelayFrames ?? 0); frame++) await Wait.NextFrame;
            while (unshown.Count > 0 && !cancellation.IsCancellationRequested)
            {
                var items = ItemAmount.Merge(unshown);
                // Emptied before the await, so that payouts made while the popup is up stay queued
                // for the next round.
                unshown.Clear();
                await Items.PresentAsync(lastReceipt, items, cancellation);
            }
        }
        catch (OperationCanceledException)
        {
            // The module has gone. The player has his rewards all the same.
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
        }
        finally
        {
            isPresenting = false;
        }
    }
}
