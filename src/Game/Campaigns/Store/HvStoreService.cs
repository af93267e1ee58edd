using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// Sells the packs of campaigns for money. What was paid for is given once, however late the store answers, and also when the campaign
/// has ended or the program was closed in between: who has paid is written down before anything is given.
/// </summary>
public sealed partial class HvStoreService : IStoreService, ILiveOpsPacks
{
    const string SaveKey = "hv.store.pending", Source = "liveops_iap";
    const float OutcomeTimeout = 150, ReadyTimeout = 30;

    public sealed class PendingPurchases
    {
        public int Version = 1;
        public Dictionary<string, PendingPurchase>? ByProduct = [];
    }

    /// <param name="Pack">Null where somebody has paid, and nobody knows what for.</param>
    /// <param name="StartedUnix">Tells one attempt from the next.</param>
    /// <param name="Expiry">What the campaign's own items turn into if it is gone by the time of the payment.</param>
    public sealed record PendingPurchase(PackRef? Pack, List<ItemAmount>? Rewards, long StartedUnix, bool IsPaid = false, Dictionary<string, ItemExpiry>? Expiry = null);

    readonly ISaveLoadService save;
    readonly IRewardService rewards;
    readonly ITimeService time;
    readonly Func<ModuleRuntime?> runtime;
    readonly BridgeLogger? log;
    readonly HvEventAnalytics? events;

    public HvStoreService(ISaveLoadService save, IRewardService rewards, ITimeService time, Func<ModuleRuntime?> runtime, BridgeLogger? log, HvEventAnalytics? events)
    {
        ArgumentNullException.ThrowIfNull(save);
        ArgumentNullException.ThrowIfNull(rewards);
        ArgumentNullException.ThrowIfNull(time);
        ArgumentNullException.ThrowIfNull(runtime);
        (this.save, this.rewards, this.time, this.runtime, this.log, this.events) = (save, rewards, time, runtime, log, events);
    }

    public bool IsReady => runtime() is { IsReady: true };

    static PurchaseManager Store => PurchaseManager.Instance;

    long NowUnix => UnixTime.FromDateTime(time.UtcNow);

    public bool IsAvailable(string productId) => Store.IsProductAvailable(productId);

    public string LocalizedPrice(string productId) => Store.GetProductLocalizedPrice(productId);

    public string LocalizedPriceBefore(string productId, int discountPercent) =>
        discountPercent is < 1 or > PackIap.MaxDiscountPercent ? "" : Store.GetProductLocalizedPriceBeforeDiscount(productId, 1 - discountPercent / 100f);

    public void Beside(ScreenPart price) => price.SceneObject.Add(new PocketMoneyValue.Beside());

    public async Task<StorePurchaseOutcome> PurchaseAsync(string productId, PackRef pack, CancellationToken cancellation = default)
    {
        if (!IsAvailable(productId)) return StorePurchaseOutcome.Unavailable;
        if (runtime()?.TryGetPackRewards(pack, out var contents) is not true) return StorePurchaseOutcome.Failed;
        var before = Load().GetValueOrDefault(productId);
        if (before is { IsPaid: true }) return StorePurchaseOutcome.Busy;
        var mine = Begin(pack, contents);
        Change(pending => pending[productId] = mine);

        StorePurchaseOutcome? outcome = null;
        using var failures = new FailureListener(productId, reason => outcome ??= ToOutcome(reason));
        Store.TaskInitiatePurchase(new(productId) { ScreenLabel = LiveOpsPurchaseRewardHandler.ScreenLabel, Callback = (isBought, _) => Hear(isBought).Forget() }).Forget();
        var patience = World.Current.Clock.RealNow + OutcomeTimeout;
        await Wait.Until(() => outcome is not null || cancellation.IsCancellationRequested || World.Current.Clock.RealNow >= patience);
        cancellation.ThrowIfCancellationRequested();
        if (outcome is not { } known)
        {
            log?.Warning($"store purchase {productId} for {pack}: no answer in {OutcomeTimeout:0} s");
            return StorePurchaseOutcome.Failed;
        }
        if (known != StorePurchaseOutcome.Succeeded) Settle(productId, mine, known == StorePurchaseOutcome.Busy ? before : null);
        return known;

        // Why it failed comes in the same frame, and says more.
        async Task Hear(bool isBought)
        {
            if (!isBought) await Wait.NextFrame;
            outcome ??= isBought ? StorePurchaseOutcome.Succeeded : StorePurchaseOutcome.Failed;
        }
    }

    /// <summary>An attempt has come to nothing. A later one of the same product stays as it is.</summary>
    void Settle(string productId, PendingPurchase mine, PendingPurchase? before)
    {
        if (Load().GetValueOrDefault(productId) is not { IsPaid: false } known || known.StartedUnix != mine.StartedUnix) return;
        Change(pending =>
        {
            if (before is null) pending.Remove(productId);
            else pending[productId] = before;
        });
    }

    Dictionary<string, PendingPurchase> Load() => (save.TryLoad<PendingPurchases>(SaveKey, out var known) ? known?.ByProduct : null) ?? [];

    void Change(Action<Dictionary<string, PendingPurchase>> change)
    {
        var pending = Load();
        change(pending);
        save.Save(SaveKey, new PendingPurchases { ByProduct = pending });
        save.Flush();
    }

    static StorePurchaseOutcome ToOutcome(PurchaseFailureReason reason) => reason switch
    {
        PurchaseFailureReason.PurchasingUnavailable or PurchaseFailureReason.ProductUnavailable => StorePurchaseOutcome.Unavailable,
        PurchaseFailureReason.ExistingPurchasePending => StorePurchaseOutcome.Busy,
        PurchaseFailureReason.UserCancelled => StorePurchaseOutcome.Cancelled,
        _ => StorePurchaseOutcome.Failed,
    };

    sealed class FailureListener(string productId, Action<PurchaseFailureReason> heard) : IDisposable
    {
        readonly IDisposable subscription = MessageBroker.Default.Receive<MsgPurchaseFailed>().Subscribe(failure =>
        {
            if (failure.ProductId == productId) heard(failure.Reason);
        });

        public void Dispose() => subscription.Dispose();
    }
}
