/*
 * Closes a campaign in two steps: Deliver hands over what is owed and records the result, and
 * CleanUp removes items, modules and save. SettleAsync first rebuilds broken modules, since only
 * living ones can say what they owe, and then calls Settle. If delivery fails, the state from
 * before is put back and a later time is set for another try. If the player is still in the
 * campaign, clean-up waits for a later call. TryDeliverOwed does the handing over from the save
 * alone.
 */
namespace Halvane.Framework;

/// <summary>The end of a campaign: whatever the player has earned and not fetched is handed over in one piece, once.</summary>
sealed class CampaignSettlement(ModuleRuntime whose, ISettlementService settlement) : RuntimePart(whose)
{
    /// <summary>So long a result can be seen by who was in the campaign when it ended.</summary>
    const long InPlaceResultSeconds = 3600;

    const string ExpirySource = "campaign_expiry";

    /// <summary>A campaign can come again under its old name, and then owes again.</summary>
    static string SettlementId(string campaignId, CampaignSave kept) => $"settlement:{campaignId}:{kept.JoinedAt}";

    /// <summary>A battle that is still fought for it, a pack that is being paid for, or a show that is on, comes first; 0 for none.</summary>
    public long SettlementHeldUntil(CampaignRuntime campaign, long now)
    {
        // Nothing is held for a campaign that has no save or has already been delivered.
        if (campaign.Save is not { IsSettlementDelivered: false } kept) return 0;
        var isBusy = campaign.Instances.Any(static one => one.GameplaysRunning >= 1) || Living(campaign).Any(static one => one.Module is IPackSeller { IsBuying: true });
        // The latest hold wins. At 100, with a grant held until 130 and a battle running, the
        // answer is 130; with only the battle it is 101, so the question comes up again a second
        // later. The appended value also keeps Max from failing on an empty list.
        return kept.PendingGrants.Where(grant => ItemTransactions.IsHeld(grant, now)).Select(static grant => grant.HoldUntil).Append(isBusy ? now + 1 : 0).Max();
    }

    /// <summary>
    /// A result without a settlement id had nothing to hand over, so it doesn't count as taken.
    /// </summary>
    public bool WasTaken(ResultSave result) => result.SettlementId is { } id && !settlement.IsWaiting(id);

    public async Task SettleAsync(CampaignRuntime campaign, long now)
    {
        // Only its modules know what they owe. One that broke begins anew from its save: what was earned there isn't lost.
        if (campaign is { IsSettled: false, IsUnsupported: false })
        {
            // A faulted module is left out by Living, and what it owes would be left out with it.
            // It is disposed so that the build that follows can make it anew.
            foreach (var broken in campaign.Instances.Where(static one => one.State == ModuleState.Faulted).ToArray()) runtime.DisposeInstance(broken);
            await runtime.BuildInstancesAsync(campaign);
        }
        Settle(campaign, now);
    }

    /// <summary>
    /// True only once the campaign has been cleaned up. False can also mean that everything was
    /// delivered and the player is still there.
    /// </summary>
    bool Settle(CampaignRuntime campaign, long now)
    {
        // Delivering publishes events, and a listener may lead back here. The flag stops a second
        // settlement inside the first, and the finally lowers it on every way out.
        if (campaign.IsSettling || !campaign.IsJoined) return false;
        campaign.IsSettling = true;
        try
        {
            if (!campaign.IsSettled && !Deliver(campaign, now))
            {
                // With the default of 60 seconds, a failure at 1000 sets the next attempt for
                // 1060.
                campaign.NextSettlementAttempt = now + Math.Max(1, options.SettlementRetrySeconds);
                return false;
            }
            // The goods are handed over, but modules and save must stay while someone is using
            // them.
            if (campaign.IsInUse) return false;
            CleanUp(campaign);
            return true;
        }
        finally
        {
            campaign.IsSettling = false;
        }
    }

    /// <summary>
    /// Until the settlement service has accepted the items, any failure undoes everything. After
    /// that nothing is undone, because a second try would pay twice.
    /// </summary>
    bool Deliver(CampaignRuntime campaign, long now)
    {
        var kept = campaign.Save!;
        // Deep copies, so that what is written to the nodes below can't reach the state to go back
        // to.
        var before = kept.Nodes.ToDictionary(static node => node.Key, static node => node.Value.DeepClone());
        List<(ModuleInstance Instance, IModuleSaveOwner Owner, string Save)> touched = [];
        List<ItemAmount> items;
        try
        {
            List<ItemAmount> owed = [];
            foreach (var instance in Living(campaign))
            {
                if (instance.Module is not IModuleUnclaimed generous) continue;
                // The save is taken before collecting, as collecting may change the module. It is
                // what the module gets back if the delivery fails.
                if (instance.Module is IModuleSaveOwner owner) touched.Add((instance, owner, owner.CaptureSave()));
                List<ItemAmount> unclaimed = [];
                generous.CollectUnclaimed(unclaimed);
                owed.AddRange(campaign.ToStorage(unclaimed));
            }
            // Puts the modules' state after collecting into the campaign's save, where the catch
            // can still replace it with the earlier one.
            Keep();
            owed.AddRange(kept.PendingGrants.SelectMany(static grant => grant.Items));
            List<(ItemAmount, ItemAmount)> turned = [];
            items = BuildSettlementItems(campaign, owed, turned);
            var id = SettlementId(campaign.CampaignId, kept);
            // The id also covers a delivery that went through before the save could record it: the
            // items aren't handed over again. With nothing owed no delivery is made, but the
            // campaign still counts as delivered.
            if (items.Count > 0 && !settlement.HasDelivered(id)) settlement.Deliver(new(id, campaign.CampaignId, campaign.TitleKey ?? "", items) { Turned = turned });
        }
        catch (Exception fault)
        {
            // Each module is restored by itself, so the next attempt can collect the same things
            // again.
            foreach (var (instance, owner, save) in touched) log.Guard(() => owner.RestoreSave(save), instance.InstanceId);
            kept.Nodes = before;
            runtime.writer.StoreCampaign(campaign);
            log.Exception(Tag, fault);
            log.Warning(Tag, $"{campaign.CampaignId}: settlement failed, retried later");
            return false;
        }

        // The player has it. Whatever fails from here on, he must not be able to fetch it once more.
        var result = BuildResult(campaign, items, now);
        // Captured once more, because taking the end results may have changed the modules since
        // the first time.
        log.Guard(Keep);
        // A superseded campaign leaves no result behind, nor does one whose time for showing it is
        // already over.
        var isStored = !campaign.IsSuperseded && now < result.ShownUntil;
        if (isStored) store.Index.Results[campaign.CampaignId] = result;
        store.MarkIndexDirty();
        // The mark, the emptied grants and the flush belong together: a restart must not find the
        // same grants still owed.
        kept.IsSettlementDelivered = true;
        kept.PendingGrants.Clear();
        runtime.writer.StoreCampaign(campaign);
        runtime.writer.SafeFlush();
        Conclude(campaign, items, isStored, campaign.IsSuperseded ? null : result);
        return true;

        void Keep()
        {
            foreach (var (instance, owner, _) in touched) kept.Nodes[instance.NodeId] = QuellmarkJson.ParseToken(owner.CaptureSave());
        }
    }

    ResultSave BuildResult(CampaignRuntime campaign, List<ItemAmount> items, long now)
    {
        // For a player still inside, the result stays at least an hour: at 4000, with a normal end
        // of 5000, it is shown until 7600. With nobody inside it stays 5000. The settlement id is
        // left out when there were no items.
        var result = new ResultSave
        {
            TitleKey = campaign.TitleKey, Skin = campaign.Skin, Banner = campaign.Banner, TemplateId = campaign.Config.TemplateId,
            Items = [.. items], SettlementId = items.Count == 0 ? null : SettlementId(campaign.CampaignId, campaign.Save!),
            EndedAt = campaign.EndUnix, ShownUntil = campaign.IsInUse ? Math.Max(campaign.ResultShownUntilUnix, now + InPlaceResultSeconds) : campaign.ResultShownUntilUnix,
        };
        foreach (var instance in Living(campaign))
        {
            // Each question to a module has its own guard, so one that fails doesn't cost the
            // others their place in the result.
            log.Guard(() =>
            {
                if ((instance.Module as IModuleEndResult)?.TakeEndResult() is { } data) result.EndResults.Add(new() { TypeId = instance.TypeId, NodeId = instance.NodeId, Data = data });
            }, instance.InstanceId);
            log.Guard(() =>
            {
                Dictionary<string, long> totals = [];
                (instance.Module as IModuleAnalyticsTotals)?.CollectAnalyticsTotals(totals);
                // Modules of one type are added up: two of type "x" that report 3 and 4 wins give
                // "x.wins" 7.
                foreach (var (key, total) in totals) result.Totals[$"{instance.TypeId}.{key}"] = result.Totals.GetValueOrDefault($"{instance.TypeId}.{key}") + total;
            }, instance.InstanceId);
        }
        return result;
    }

    void Conclude(CampaignRuntime campaign, List<ItemAmount> items, bool isStored, ResultSave? result)
    {
        log.Info(Tag, $"{campaign.CampaignId} settled: {(items.Count == 0 ? "nothing left" : string.Join(", ", items))}");
        foreach (var line in items) runtime.analytics.TrackCampaign("module_reward", campaign, null, ("item_id", line.ItemId), ("amount", line.Amount), ("source", ExpirySource), ("trigger", "end"));
        foreach (var instance in campaign.Instances.ToArray()) runtime.RefreshEntry(instance);
        runtime.RefreshCampaignEntry(campaign);
        runtime.MarkChanged();
        // The event goes out only if there is a result to find or someone is still in the campaign
        // to see it.
        if (isStored || campaign.IsInUse) bus.Publish(new CampaignSettledEvent(campaign.CampaignId));
        if (result is not null) runtime.RaiseSettled(campaign.CampaignId, result);
    }

    /// <summary>What the player has of the campaign's own items turns into what its file says.</summary>
    List<ItemAmount> BuildSettlementItems(CampaignRuntime campaign, List<ItemAmount> owed, List<(ItemAmount Left, ItemAmount Became)> turned)
    {
        // Holds each item in the campaign's file, even at amount 0. The lookup by item further
        // down relies on that.
        var own = OwnItems(campaign).ToDictionary(static line => line.ItemId, static line => line.Amount);
        List<ItemAmount> items = [];
        foreach (var line in owed)
        {
            // Owed campaign items are added to those already held, so both are converted together.
            // One that has the campaign's prefix but isn't in its file is dropped, and anything
            // else is paid as it is.
            if (own.TryGetValue(line.ItemId, out var held)) own[line.ItemId] = ItemAmount.Sum(held, line.Amount);
            else if (!line.ItemId.StartsWith(campaign.CampaignId + ContractIds.ItemSeparator, StringComparison.Ordinal)) items.Add(line);
        }
        // With 30 held and 5 more owed, 35 are converted in one go. An item without a conversion,
        // or with none held, brings nothing.
        foreach (var item in campaign.Config.Items)
            if (item.OnExpire is { IsConversion: true } expiry && own[ContractIds.CampaignItemId(campaign.CampaignId, item.ItemId)] is >= 1 and var amount)
                turned.Add((new(ContractIds.CampaignItemId(campaign.CampaignId, item.ItemId), amount), expiry.Convert(amount, runtime.Trade)));
        return ItemAmount.Merge([.. items, .. turned.Select(static one => one.Became)]);
    }

    /// <summary>How many the player has of the items that only the campaign knows.</summary>
    IEnumerable<ItemAmount> OwnItems(CampaignRuntime campaign) =>
        campaign.Config.Items.Select(item => ContractIds.CampaignItemId(campaign.CampaignId, item.ItemId)).Select(id => new ItemAmount(id, runtime.Inventory.GetAmount(id)));

    /// <summary>For a campaign of which nobody can say any more what it was: what it owes the player stands in its save.</summary>
    public bool TryDeliverOwed(string campaignId, CampaignSave kept)
    {
        // The campaign's own items are left out, because without its file nobody can say what they
        // turn into.
        var owed = ItemAmount.Merge(kept.PendingGrants.SelectMany(static grant => grant.Items).Where(item => !item.ItemId.StartsWith(campaignId + ContractIds.ItemSeparator, StringComparison.Ordinal)));
        var id = SettlementId(campaignId, kept);
        try
        {
            // Uses the same id as the normal settlement, so what was delivered one way isn't
            // delivered again the other way. True also covers the case that there was nothing to
            // do; false means that the delivery threw.
            if (owed.Count > 0 && !kept.IsSettlementDelivered && !settlement.HasDelivered(id)) settlement.Deliver(new(id, campaignId, "", owed));
            return true;
        }
        catch (Exception fault)
        {
            log.Exception(Tag, fault);
            return false;
        }
    }

    /// <summary>
    /// The order counts: items are spent while the campaign's file is at hand, and modules are
    /// disposed before their save is deleted. The Cleaned mark keeps ApplyConfig from announcing
    /// the campaign again while it is still listed.
    /// </summary>
    void CleanUp(CampaignRuntime campaign)
    {
        RemoveCampaignItems(campaign, ExpirySource);
        foreach (var instance in campaign.Instances.ToArray()) runtime.DisposeInstance(instance);
        store.DeleteCampaign(campaign.CampaignId);
        store.SetIndexStatus(campaign.CampaignId, CampaignIndex.Cleaned);
        campaign.Save = null;
        runtime.writer.SafeFlush();
        runtime.SetCampaignState(campaign, CampaignState.Cleaned);
        runtime.RemoveCampaign(campaign);
    }

    public void RemoveCampaignItems(CampaignRuntime campaign, string source)
    {
        // Only items the player really has are spent; lines with amount 0 are left out.
        var left = OwnItems(campaign).Where(static line => line.Amount >= 1).ToArray();
        log.Guard(() => runtime.Inventory.TrySpend(left, source));
    }

    /// <summary>
    /// A copy, so that a module's code may change the list of instances while it is being gone
    /// through.
    /// </summary>
    static IEnumerable<ModuleInstance> Living(CampaignRuntime campaign) => campaign.Instances.Where(static one => one.State is not (ModuleState.Disposed or ModuleState.Faulted)).ToArray();
}
