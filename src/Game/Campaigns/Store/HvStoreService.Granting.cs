using Halvane.Framework;

namespace Halvane.Game;

// Who has paid gets what he has paid for. What can't be given now stays written down, and is tried again at the next start.
public sealed partial class HvStoreService
{
    public bool HasPending(string productId) => Load().ContainsKey(productId);

    public IReadOnlyList<ItemAmount> ContentsOf(string productId) => Load().GetValueOrDefault(productId)?.Rewards ?? [];

    public async Task<RewardReceipt?> GrantPaidAsync(string productId, CancellationToken cancel)
    {
        var patience = World.Current.Clock.RealNow + ReadyTimeout;
        await Wait.Until(() => IsReady || cancel.IsCancellationRequested || World.Current.Clock.RealNow >= patience);
        if (IsReady) return GrantPaid(productId);
        KeepPaid(productId, Load().GetValueOrDefault(productId) ?? new(Pack: null, Rewards: null, NowUnix));
        log?.Error($"store paid {productId} before the runtime was ready: kept to grant later");
        return null;
    }

    /// <summary>Gives what an earlier run of the game still owes.</summary>
    public async Task GrantLeftoversAsync(CancellationToken cancellation)
    {
        await Wait.Until(() => IsReady || cancellation.IsCancellationRequested);
        if (cancellation.IsCancellationRequested) return;
        // What was only asked for stays, however old: the store may tell later in this start that it was paid. While the player looks at
        // one, it may have settled the next.
        foreach (var product in Load().Where(static one => one.Value.IsPaid).Select(static one => one.Key).ToArray())
            if (HasPending(product) && GrantPaid(product) is { } receipt) await rewards.PresentAsync(receipt, cancellation);
    }

    RewardReceipt? GrantPaid(string productId)
    {
        var campaigns = runtime()!;
        var paid = Load().GetValueOrDefault(productId);
        if (paid?.Pack is null && campaigns.TryFindPaidPack(productId, out var found) && campaigns.TryGetPackRewards(found, out var contents))
        {
            log?.Warning($"store paid {productId} with no record: granting {found} (best effort)");
            paid = Begin(found, contents);
        }
        KeepPaid(productId, paid ??= new(Pack: null, Rewards: null, NowUnix));
        if (paid.Pack is not { } pack)
        {
            log?.Error($"store paid {productId} with no pack to grant (no record, no live pack sells it): kept to grant later");
            return null;
        }
        var result = campaigns.GrantPaidPack(pack);
        var receipt = result.Outcome == TransactionOutcome.NotActive ? GrantWithoutModule(productId, pack, paid) : result is { IsSuccess: true } ? result.Receipt : null;
        if (receipt is null)
        {
            log?.Error($"store paid {productId} for {pack}: the grant failed ({result.Outcome}), kept to grant later");
            return null;
        }
        events?.OnIapPaid(productId, pack);
        Change(pending => pending.Remove(productId));
        return receipt;
    }

    /// <summary>Whose campaign has gone gets what its items are worth without it.</summary>
    RewardReceipt? GrantWithoutModule(string productId, PackRef pack, PendingPurchase paid)
    {
        var (ofGame, ofCampaigns) = HvInventoryService.Split(paid.Rewards ?? []);
        foreach (var line in ofCampaigns)
        {
            if (paid.Expiry?.GetValueOrDefault(line.ItemId) is not { } expiry)
            {
                log?.Error($"store paid {productId} for {pack}, which is gone: nothing says what {line} is worth now");
                return null;
            }
            if (expiry.IsConversion) ofGame.Add(expiry.Convert(line.Amount, runtime()!.Trade));
            // As for all who had it when the campaign ended.
            else log?.Warning($"store paid {productId} for {pack}, which is gone, and {line} with it");
        }
        return rewards.Grant(ofGame, Source) is { IsGranted: true } receipt ? receipt : null;
    }

    PendingPurchase Begin(PackRef pack, List<ItemAmount> contents)
    {
        Dictionary<string, ItemExpiry> expiry = [];
        foreach (var line in contents)
            if (runtime()?.FindExpiry(line.ItemId) is { } rule) expiry[line.ItemId] = rule;
        return new(pack, contents, NowUnix, Expiry: expiry);
    }

    void KeepPaid(string productId, PendingPurchase paid) => Change(pending => pending[productId] = paid with { IsPaid = true });
}
