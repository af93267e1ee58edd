/*
 * Brings back the campaigns that the player has joined from the index and the saves behind it.
 * LoadJoinedCampaignsAsync parses the snapshot kept in the save, not the current config, and
 * TakeUp turns it into a runtime campaign with its flow and modules. Rebind drops the loaded
 * campaigns when the save data are replaced and sets isJoinedLoadNeeded to ask for the load again.
 */
namespace Halvane.Framework;

// What the player's save tells of campaigns that he has joined.
public sealed partial class ModuleRuntime
{
    void LoadIndex()
    {
        if (store.Load() is { } error) log.Error(Tag, $"campaign index unreadable, starting empty: {error}");
    }

    /// <summary>The player's data have been replaced: another player, or an older state.</summary>
    void Rebind()
    {
        log.Info(Tag, "save data replaced: reloading campaigns");
        foreach (var instance in instances.Values.ToArray()) DisposeInstance(instance);
        campaigns.Clear();
        orderedCampaigns.Clear();
        LoadIndex();
        (isJoinedLoadNeeded, lastGameDay) = (true, null);
        foreach (var part in parts) part.OnDataReplaced();
        MarkChanged();
    }

    async Task LoadJoinedCampaignsAsync()
    {
        // Cleared before the first await, so a Rebind during the load can set it again without
        // that being lost.
        isJoinedLoadNeeded = false;
        foreach (var (id, status) in store.Index.Campaigns.ToArray())
        {
            await Rested;
            if (isDisposed) return;
            if (status == CampaignIndex.Cleaned || campaigns.ContainsKey(id)) continue;
            CampaignSave? kept;
            try
            {
                kept = store.LoadCampaign(id);
            }
            catch (Exception fault)
            {
                log.Warning(Tag, $"{id}: save unreadable, campaign skipped ({fault.Message})");
                continue;
            }
            if (kept is null)
            {
                log.Warning(Tag, $"{id}: in the index without a save, marked cleaned");
                // Later loads pass over cleaned entries, so this one isn't looked up again.
                store.SetIndexStatus(id, CampaignIndex.Cleaned);
            }
            else if (!CampaignParser.TryParse(kept.Snapshot, out var snapshot, out var error) || snapshot.CampaignId != id) DropUnreadable(id, kept, error ?? "other campaign");
            else await TakeUp(snapshot, kept);
        }
    }

    async Task TakeUp(CampaignConfig snapshot, CampaignSave kept)
    {
        var campaign = new CampaignRuntime(snapshot)
        {
            Save = kept, Origin = Enum.TryParse<ConfigOrigin>(kept.Origin, out var origin) ? origin : ConfigOrigin.None, IsUnsupported = !eligibility.CheckSupport(snapshot),
        };
        campaign.State = clock.NowUnix < campaign.EndUnix ? CampaignState.Active : CampaignState.Ended;
        AddCampaign(campaign);
        flow.LoadFlow(campaign);
        // A campaign paused in its source starts switched off and without modules; SwitchOnAsync
        // builds them once the pause has ended.
        if (configuration.IsPausedInSource(campaign.CampaignId)) campaign.IsSwitchedOff = true;
        else if (!campaign.IsUnsupported) await BuildInstancesAsync(campaign);
    }

    void DropUnreadable(string id, CampaignSave kept, string error)
    {
        // While something owed can't be delivered, the save and its index entry stay, and a later
        // load tries again.
        if (!settlement.TryDeliverOwed(id, kept)) return;
        log.Error(Tag, $"{id}: saved snapshot unusable ({error}), dropped without settlement");
        store.DeleteCampaign(id);
        store.SetIndexStatus(id, CampaignIndex.Cleaned);
        writer.FlushSoon();
    }
}
