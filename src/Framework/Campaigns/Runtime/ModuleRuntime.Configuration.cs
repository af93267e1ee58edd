/*
 * Brings together the campaigns that the player has joined, read from saves, and those that the
 * configuration lists. The joined ones must be loaded first, since the load skips an id that is
 * already known. ApplyConfig then follows known campaigns, announces new ones and deals with those
 * no longer listed. Rebind empties everything and sets the flags that ask for both steps again.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

// Which campaigns there are. One that the player has joined goes on by the file that it had then, until a newer one can
// take its place unnoticed.
public sealed partial class ModuleRuntime
{
    /// <summary>
    /// Keys of what has been logged. Rebind doesn't clear them, so a lasting problem isn't written
    /// again each time a configuration is applied.
    /// </summary>
    readonly HashSet<string> reported = [];
    (ConfigOrigin Origin, string? Version) applied;

    void LoadIndex()
    {
        if (store.Load() is { } error) log.Error(Tag, $"campaign index unreadable, starting empty: {error}");
    }

    /// <summary>The player's data have been replaced: another player, or an older state.</summary>
    void Rebind()
    {
        log.Info(Tag, "save data replaced: reloading campaigns");
        // Modules are taken down while their campaigns are still known, and before the new index
        // is read.
        foreach (var instance in instances.Values.ToArray()) DisposeInstance(instance);
        campaigns.Clear();
        orderedCampaigns.Clear();
        LoadIndex();
        (applied, lastGameDay) = (default, null);
        // Told only once the new index is loaded. The applied version has been reset by then, so
        // the same configuration will be applied again to the new data.
        foreach (var part in parts) part.OnDataReplaced();
        (isJoinedLoadNeeded, isConfigDirty) = (true, true);
        MarkChanged();
    }

    async Task LoadJoinedCampaignsAsync()
    {
        // Cleared before the first wait, so that a Rebind during the load can set it again without
        // being lost.
        isJoinedLoadNeeded = false;
        // A copy, since the loop itself changes statuses and other code may run during the waits.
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
                // Save and index stay as they are, so a later load can try again.
                ReportOnce($"blob:{id}", $"{id}: save unreadable, campaign skipped ({fault.Message})");
                continue;
            }
            if (kept is null)
            {
                log.Warning(Tag, $"{id}: in the index without a save, marked cleaned");
                // With this status ApplyConfig passes over the campaign, instead of announcing it
                // as new.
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
        // EndUnix takes an early end from Save, which is why Save is set first. With a configured
        // end of 1000 and an early one at 800, it is Ended at 900; the second of the end itself
        // already counts as Ended.
        campaign.State = clock.NowUnix < campaign.EndUnix ? CampaignState.Active : CampaignState.Ended;
        AddCampaign(campaign);
        flow.LoadFlow(campaign);
        // A paused or unsupported campaign still stands in the list, but gets no modules.
        if (IsPausedInSource(campaign.CampaignId)) campaign.IsSwitchedOff = true;
        else if (!campaign.IsUnsupported) await BuildInstancesAsync(campaign);
    }

    void DropUnreadable(string id, CampaignSave kept, string error)
    {
        // What the player is owed is read from this save, so it is deleted only after the delivery
        // has succeeded; otherwise everything stays for another load.
        if (!settlement.TryDeliverOwed(id, kept)) return;
        log.Error(Tag, $"{id}: saved snapshot unusable ({error}), dropped without settlement");
        store.DeleteCampaign(id);
        store.SetIndexStatus(id, CampaignIndex.Cleaned);
        writer.FlushSoon();
    }

    void ApplyConfig()
    {
        isConfigDirty = false;
        // If reading the configuration throws, all campaigns stay as they are. A null one counts
        // as Empty and is applied. The same origin and version are not applied twice in a row.
        if (log.Ask(() => config.Current ?? ConfigSnapshot.Empty, null!) is not { } snapshot || applied == (snapshot.Origin, snapshot.Version)) return;
        applied = (snapshot.Origin, snapshot.Version);
        Dictionary<string, CampaignConfig> listed = [];
        foreach (var text in snapshot.Campaigns)
        {
            if (!CampaignParser.TryParse(text, out var read, out var error)) ReportOnce($"config:{error}", $"campaign skipped: {error}");
            else if (!listed.TryAdd(read.CampaignId, read)) ReportOnce($"duplicate:{read.CampaignId}", $"campaign {read.CampaignId} listed twice: the first one is used");
        }
        foreach (var read in listed.Values)
        {
            if (store.Index.Campaigns.GetValueOrDefault(read.CampaignId) == CampaignIndex.Cleaned)
            {
                if (reported.Add($"over:{read.CampaignId}")) log.Info(Tag, $"{read.CampaignId}: over for this player");
                continue;
            }
            // Cancelling outweighs a pause.
            var isPaused = !read.IsCancelled && snapshot.IsPaused(read.CampaignId);
            if (campaigns.TryGetValue(read.CampaignId, out var known)) Follow(known, read, snapshot.Origin, isPaused);
            else Announce(read, snapshot.Origin, isPaused);
        }
        // A copy, because Miss takes campaigns that weren't joined off this very list.
        foreach (var gone in orderedCampaigns.Where(campaign => !listed.ContainsKey(campaign.CampaignId)).ToArray()) Miss(gone, snapshot);
        // One that nobody lists any more can't come back by itself: it need not be remembered.
        if (snapshot.Origin != ConfigOrigin.None)
            foreach (var (id, status) in store.Index.Campaigns.ToArray())
                if (status == CampaignIndex.Cleaned && !listed.ContainsKey(id) && store.Index.Campaigns.Remove(id)) store.MarkIndexDirty();
        MarkChanged();
    }

    void Follow(CampaignRuntime campaign, CampaignConfig read, ConfigOrigin origin, bool isPaused)
    {
        campaign.IsInSource = true;
        SetOrigin(campaign, origin);
        SetPaused(campaign, isPaused);
        if (!campaign.IsJoined)
        {
            (campaign.Config, campaign.IsUnsupported) = (read, !eligibility.CheckSupport(read));
            // Nothing of the player's depends on the old file yet, so the new one takes its place
            // at once.
            return;
        }
        // Compared with the waiting file, if there is one: with 3 in play and 5 waiting, a 4 is
        // passed over and doesn't push out the 5.
        var newest = campaign.PendingConfig ?? campaign.Config;
        if (read.Revision < newest.Revision) ReportOnce($"older:{read.CampaignId}:{read.Revision}", $"{read.CampaignId}: revision {read.Revision} passed over, the player has {newest.Revision}");
        if (read.IsCancelled && read.Revision >= newest.Revision) EndEarly(campaign, "cancelled", clock.NowUnix);
        // A changed file under the same revision is taken as well. It only waits here, while
        // Config stays as it was.
        if (read.Revision > newest.Revision || read.Revision == newest.Revision && !JToken.DeepEquals(read.Source, newest.Source)) campaign.PendingConfig = read;
    }

    void Announce(CampaignConfig read, ConfigOrigin origin, bool isPaused)
    {
        if (read.IsCancelled || clock.NowUnix >= UnixTime.FromDateTime(read.EndUtc)) return;
        // One that this build can't run by its build number is left out altogether, whereas one
        // that fails CheckSupport is listed as Unsupported.
        if (!eligibility.SafeIsBuildSupported(read))
        {
            ReportOnce($"build:{read.CampaignId}", $"{read.CampaignId} requires build {read.MinBuild}");
            return;
        }
        var isUnsupported = !eligibility.CheckSupport(read);
        AddCampaign(new(read) { IsInSource = true, IsPaused = isPaused, Origin = origin, IsUnsupported = isUnsupported, State = isUnsupported ? CampaignState.Unsupported : CampaignState.Upcoming });
    }

    /// <summary>The list no longer has it.</summary>
    void Miss(CampaignRuntime campaign, ConfigSnapshot snapshot)
    {
        campaign.IsInSource = false;
        SetPaused(campaign, false);
        // A joined campaign goes on by its saved file, except in two cases: the list comes from
        // the campaign's own origin and says that missing ones end, or the feed has taken over
        // from RemoteConfig or Local.
        if (!campaign.IsJoined) RemoveCampaign(campaign);
        else if (snapshot.Origin != ConfigOrigin.None && snapshot.EndsMissingCampaigns && campaign.Origin == snapshot.Origin) EndEarly(campaign, "removed", clock.NowUnix);
        else if (snapshot.Origin == ConfigOrigin.Feed && campaign.Origin is (ConfigOrigin.RemoteConfig or ConfigOrigin.Local)) EndEarly(campaign, CampaignRuntime.SupersededReason, clock.NowUnix);
    }

    bool ReportOnce(string key, string message)
    {
        // The key alone decides: a different message under a known key is not written.
        if (!reported.Add(key)) return false;
        log.Warning(Tag, message);
        return true;
    }

    /// <summary>
    /// If the configuration can't be read, the campaign counts as not paused, and TakeUp goes on to
    /// build its modules.
    /// </summary>
    bool IsPausedInSource(string campaignId) => log.Ask(() => (config.Current ?? ConfigSnapshot.Empty).IsPaused(campaignId), false);
}
