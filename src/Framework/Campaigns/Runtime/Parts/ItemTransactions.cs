/*
 * Spends a price, runs a module's change and records what it earns as a PendingGrant in the
 * campaign's save before giving it. Transact flushes the module's state and the grant together; a
 * failure up to then rolls both back and refunds the price. TryGrant does the giving, whether
 * straight after a transaction, when a show releases a held grant or part of one, or in the retry
 * that OnTick drives. What connects these paths is the PendingGrants list: a grant leaves it once
 * given, and stays there if giving fails.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Modules' spending and earning. What was earned is written down before it is given, so that it arrives exactly once.</summary>
sealed class ItemTransactions(ModuleRuntime whose) : RuntimePart(whose)
{
    /// <summary>So long a show may take until it hands over what it has shown.</summary>
    public const long HoldGrantSeconds = 60;

    /// <summary>
    /// Starts at 0, so the first tick already retries what an earlier session left owed.
    /// </summary>
    long nextGrantRetryAt;

    /// <summary>Whether a show will hand it over. One that seems to take longer was begun by a clock that ran ahead.</summary>
    public static bool IsHeld(PendingGrant grant, long now) => now < grant.HoldUntil && grant.HoldUntil <= now + HoldGrantSeconds;

    /// <summary>
    /// The change runs after the price is paid, and may throw: that ends as Failed, with the state
    /// restored and the price refunded. Success means that the transaction was written, not that
    /// the reward has arrived; the receipt tells that.
    /// </summary>
    public TransactionResult Transact(ModuleInstance instance, IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change, bool isHeld)
    {
        var (campaign, source, now) = (instance.Campaign, instance.InstanceId, clock.NowUnix);
        var price = campaign.ToStorage(cost);
        if (!CanTransact(instance, price.Count > 0, now)) return new(TransactionOutcome.NotActive, null);

        var kept = campaign.Save!;
        var owner = instance.Module as IModuleSaveOwner;
        // Taken before anything changes. The slot is cloned so that later edits to the stored
        // token can't reach the copy, and null means that the node had no entry yet.
        var (before, slot) = (owner?.CaptureSave(), kept.Nodes.GetValueOrDefault(instance.NodeId)?.DeepClone());
        try
        {
            if (price.Count > 0 && !runtime.Inventory.TrySpend(price, source))
            {
                PublishShortage(instance, cost);
                return new(TransactionOutcome.NotEnoughItems, null);
            }
        }
        catch (Exception fault)
        {
            log.Exception(source, fault);
            return new(TransactionOutcome.Failed, null);
        }

        // Declared outside the try so that the catch can tell whether a grant was already added.
        PendingGrant? grant = null;
        try
        {
            var rewards = campaign.ToStorage(change());
            // Captured after the change, so that its effects and the grant below go into the same
            // campaign record.
            if (owner is not null) kept.Nodes[instance.NodeId] = QuellmarkJson.ParseToken(owner.CaptureSave());
            // Held at 1000, a grant is left alone by the retry until 1060; with 0 it is due at
            // once.
            if (rewards.Count > 0) kept.PendingGrants.Add(grant = new() { NodeId = instance.NodeId, Items = rewards, CreatedAt = now, HoldUntil = isHeld ? now + HoldGrantSeconds : 0 });
            runtime.writer.StoreCampaign(campaign);
            // Unlike SafeFlush, this lets a disk failure through to the catch, so no reward is
            // given on the strength of an unwritten record.
            runtime.writer.FlushNow();
        }
        catch (Exception fault)
        {
            RollBack(instance, owner, before, slot, grant);
            SafeRefund(price, source + ModuleRuntime.RefundSourceSuffix);
            log.Exception(source, fault);
            runtime.analytics.Track("module_error", instance, ("stage", "transaction"), ("message", fault.Message));
            return new(TransactionOutcome.Failed, null);
        }
        foreach (var line in price) runtime.analytics.Track("module_spend", instance, ("item_id", line.ItemId), ("amount", line.Amount));
        // Nothing earned counts as granted. A held receipt gets its own copy of the items, because
        // ReleaseHeldPart later takes amounts out of the grant's list.
        return new(TransactionOutcome.Success, grant is null ? new([], source, isGranted: true)
            : isHeld ? new([.. grant.Items], source, isGranted: false, "held for its show") { HeldGrantId = grant.Id }
            : TryGrant(campaign, grant, instance));
    }

    /// <summary>
    /// With an end at 1000, a transaction with a cost is refused from 1000 on, while a free one
    /// still passes in these states. Transact relies on a joined campaign having a Save.
    /// </summary>
    static bool CanTransact(ModuleInstance instance, bool hasCost, long now) =>
        instance.Module is not null && instance.Campaign is { IsJoined: true, IsSettling: false, IsSettled: false } campaign
        && instance.State switch
        {
            ModuleState.Active or ModuleState.Completed => !hasCost || now < campaign.EndUnix,
            // What was won can still be fetched.
            ModuleState.Ended => !hasCost,
            _ => false,
        };

    void PublishShortage(ModuleInstance instance, IReadOnlyList<ItemAmount>? cost) => log.Guard(() =>
    {
        // Storage ids serve for the lookup alone; the event carries the ids that the module used.
        // A cost of 50 against 30 owned reports 20.
        List<ItemAmount> missing = [.. from line in ItemAmount.MergeAmounts(cost)
                                       let lacks = line.Amount - runtime.Inventory.GetAmount(instance.Campaign.ToStorageId(line.ItemId))
                                       where lacks > 0
                                       select line with { Amount = lacks }];
        if (missing.Count > 0) bus.Publish(new ItemShortageEvent(instance.InstanceId, missing));
    });

    /// <summary>
    /// Puts the record back first, then the module's own state, then stores the campaign again,
    /// since the failed attempt may already have handed the changed record to the store.
    /// </summary>
    void RollBack(ModuleInstance instance, IModuleSaveOwner? owner, string? before, JToken? slot, PendingGrant? grant)
    {
        var kept = instance.Campaign.Save!;
        if (grant is not null) kept.PendingGrants.Remove(grant);
        if (slot is null) kept.Nodes.Remove(instance.NodeId);
        else kept.Nodes[instance.NodeId] = slot;
        log.Guard(() => owner?.RestoreSave(before), instance.InstanceId);
        log.Guard(() => runtime.writer.StoreCampaign(instance.Campaign), instance.InstanceId);
    }

    /// <summary>
    /// Called from Transact's catch, so a failing refund is logged here instead of replacing the
    /// Failed result with an exception.
    /// </summary>
    void SafeRefund(List<ItemAmount> items, string source)
    {
        try
        {
            runtime.Inventory.Refund(items, source);
        }
        catch (Exception fault)
        {
            log.Exception(source, fault);
            log.Error(Tag, $"{source}: refund of {string.Join(", ", items)} failed");
        }
    }

    public override void OnTick(long now)
    {
        if (now >= nextGrantRetryAt) RetryPendingGrants(now);
    }

    /// <summary>
    /// The next retry was reckoned from the clock that ran ahead, and would otherwise wait until
    /// that time came round again.
    /// </summary>
    public override void OnTimeWentBack() => nextGrantRetryAt = 0;

    void RetryPendingGrants(long now)
    {
        // Set before the loop, so that failed grants wait a whole interval, at least one second,
        // instead of being tried on every tick.
        nextGrantRetryAt = now + Math.Max(1, options.PendingGrantRetrySeconds);
        // Both lists are copied, because TryGrant removes grants from the one being walked.
        foreach (var campaign in runtime.Campaigns.Where(static one => one is { IsJoined: true, IsSettling: false }).ToArray())
            foreach (var grant in campaign.Save!.PendingGrants.Where(grant => !IsHeld(grant, now)).ToArray())
                TryGrant(campaign, grant);
    }

    /// <summary>Gives what is owed. What can't be given now stays owed.</summary>
    RewardReceipt TryGrant(CampaignRuntime campaign, PendingGrant grant, ModuleInstance? instance = null)
    {
        var source = ContractIds.InstanceId(campaign.CampaignId, grant.NodeId);
        RewardReceipt receipt;
        try
        {
            // No receipt counts as not granted, so the grant stays owed.
            receipt = runtime.Rewards.Grant(grant.Items, source) ?? new(grant.Items, source, isGranted: false, "no receipt");
        }
        catch (Exception fault)
        {
            log.Exception(source, fault);
            receipt = new(grant.Items, source, isGranted: false, fault.Message);
        }
        if (!receipt.IsGranted)
        {
            grant.Attempts++;
            runtime.writer.StoreCampaign(campaign);
            log.Warning(Tag, $"{source}: grant failed ({receipt.Error}), retried later");
            return receipt;
        }
        // Removed only after the giving succeeded, then flushed at once, so that a restart doesn't
        // find the grant still owed.
        campaign.Save?.PendingGrants.Remove(grant);
        runtime.writer.StoreCampaign(campaign);
        runtime.writer.SafeFlush();
        // Needed for analytics alone; a retry comes without an instance, and there may be none to
        // find.
        instance ??= campaign.FindInstance(grant.NodeId);
        foreach (var line in grant.Items)
        {
            if (instance is not null) runtime.analytics.Track("module_reward", instance, ("item_id", line.ItemId), ("amount", line.Amount));
            else runtime.analytics.TrackCampaign("module_reward", campaign, grant.NodeId, ("item_id", line.ItemId), ("amount", line.Amount));
        }
        return receipt;
    }

    PendingGrant? FindHeld(ModuleInstance instance, RewardReceipt receipt) => instance.Campaign.Save?.PendingGrants.Find(grant => grant.Id == receipt.HeldGrantId);

    public RewardReceipt? ReleaseHeldGrant(ModuleInstance instance, RewardReceipt? receipt)
    {
        if (receipt?.HeldGrantId is null) return receipt;
        // Without it, the player has had it already.
        if (FindHeld(instance, receipt) is not { } grant) return new(receipt.Items, receipt.Source, isGranted: true);
        // Ends the hold, so that if giving fails now the regular retry takes over without waiting
        // for the rest of it.
        grant.HoldUntil = 0;
        return TryGrant(instance.Campaign, grant, instance);
    }

    public RewardReceipt? ReleaseHeldPart(ModuleInstance instance, RewardReceipt? receipt, IReadOnlyList<ItemAmount> part)
    {
        if (receipt is null) return null;
        var wanted = ItemAmount.Merge(part);
        if (receipt.HeldGrantId is null) return new(wanted, receipt.Source, receipt.IsGranted, receipt.Error);
        if (FindHeld(instance, receipt) is not { } grant) return new(wanted, receipt.Source, isGranted: true);
        // Take shortens the held list as it goes. With 5 held, a wish for 8 releases 5, and lines
        // that find nothing are dropped.
        List<ItemAmount> released = [.. wanted.Select(line => line with { Amount = Take(grant.Items, line) }).Where(static line => line.Amount >= 1)];
        if (released.Count == 0) return new([], receipt.Source, isGranted: true);
        if (grant.Items.Count == 0) instance.Campaign.Save!.PendingGrants.Remove(grant);
        // The part becomes a grant of its own without a hold, while the remainder keeps its id and
        // hold for later calls. It is listed before it is given, so a failure leaves it owed.
        var given = new PendingGrant { NodeId = grant.NodeId, Items = released, CreatedAt = grant.CreatedAt };
        instance.Campaign.Save!.PendingGrants.Add(given);
        return TryGrant(instance.Campaign, given, instance);
    }

    /// <summary>Takes out of a list as much as there is of what is wanted.</summary>
    static long Take(List<ItemAmount> items, ItemAmount wanted)
    {
        var taken = 0L;
        // Runs backwards so that RemoveAt doesn't shift entries still to be visited. From matching
        // lines of 3 and 4, a wish for 5 uses up the 4 and leaves 2 of the 3.
        for (var i = items.Count - 1; i >= 0 && taken < wanted.Amount; i--)
        {
            if (!items[i].SameReward(wanted)) continue;
            var part = Math.Min(items[i].Amount, wanted.Amount - taken);
            taken += part;
            if (part == items[i].Amount) items.RemoveAt(i);
            else items[i] = items[i] with { Amount = items[i].Amount - part };
        }
        return taken;
    }
}
