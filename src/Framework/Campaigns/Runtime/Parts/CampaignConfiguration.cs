/*
 * Brings the runtime's campaigns into line with the configuration's current snapshot. A change
 * only sets IsDirty and requests an update; ApplyConfig then reads the list and sends each
 * campaign one of three ways: Follow for a known one, Announce for a new one, Miss for one no
 * longer listed. A campaign not yet joined takes a new file at once, while a joined one gets it as
 * PendingConfig. Forget makes the next ApplyConfig go through the list even if origin and version
 * are the same.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>
/// Which campaigns there are, as the game's configuration lists them. One that the player has joined goes on by the file that
/// it had then, until a newer one can take its place unnoticed.
/// </summary>
sealed class CampaignConfiguration(ModuleRuntime whose, IConfigService config) : RuntimePart(whose)
{
    /// <summary>
    /// Keys of what has been logged already. Forget leaves them alone, so going through the same
    /// list again doesn't repeat the messages.
    /// </summary>
    readonly HashSet<string> reported = [];
    (ConfigOrigin Origin, string? Version) applied;

    /// <summary>The list may have changed.</summary>
    public bool IsDirty { get; private set; } = true;

    /// <summary>What is wrong with the campaigns that can't be read.</summary>
    public IReadOnlyList<string> Errors =>
        [.. (config.Current ?? ConfigSnapshot.Empty).Campaigns.Select(static text => CampaignParser.TryParse(text, out _, out var error) ? null : error).OfType<string>()];

    public bool IsPausedInSource(string campaignId) => log.Ask(() => (config.Current ?? ConfigSnapshot.Empty).IsPaused(campaignId), false);

    public override void OnStart() => config.Changed += OnConfigChanged;

    /// <summary>
    /// A campaign passed over because its end had come may be in time again once the clock stands
    /// earlier, though the list itself is the same.
    /// </summary>
    public override void OnTimeWentBack() => Forget();

    /// <summary>
    /// Other data brings another index and other joined campaigns, so the same list can lead to
    /// another outcome.
    /// </summary>
    public override void OnDataReplaced() => Forget();

    public override void OnEnd() => config.Changed -= OnConfigChanged;

    /// <summary>The list is gone through again, whether it has changed or not.</summary>
    public void Forget() => (applied, IsDirty) = (default, true);

    public async Task RefreshConfig(CancellationToken cancellation)
    {
        try
        {
            await config.RefreshAsync(cancellation);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // Only a cancellation reaches the caller. After any other failure the runtime goes on
            // with whatever config.Current holds.
            log.Exception(Tag, fault);
        }
    }

    /// <summary>Looks at the list again if it may have changed.</summary>
    public void ApplyConfig()
    {
        if (!IsDirty) return;
        // Cleared before the list is read: a change that comes in during the work sets it again
        // and isn't lost.
        IsDirty = false;
        // Origin and version together stand for the whole list. If both match what was applied
        // last, the campaigns aren't compared.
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
            // The player is done with this one. Without the mark in the index, a campaign still
            // listed after its clean-up would be announced as new.
            if (store.Index.Campaigns.GetValueOrDefault(read.CampaignId) == CampaignIndex.Cleaned)
            {
                if (reported.Add($"over:{read.CampaignId}")) log.Info(Tag, $"{read.CampaignId}: over for this player");
                continue;
            }
            // Cancelling outranks pausing, so a cancelled campaign isn't hidden as paused as well.
            var isPaused = !read.IsCancelled && snapshot.IsPaused(read.CampaignId);
            if (runtime.TryGetCampaign(read.CampaignId, out var known)) Follow(known, read, snapshot.Origin, isPaused);
            else Announce(read, snapshot.Origin, isPaused);
        }
        // Works on a copy, because Miss can take campaigns out of the runtime during the loop.
        foreach (var gone in runtime.Campaigns.Where(campaign => !listed.ContainsKey(campaign.CampaignId)).ToArray()) Miss(gone, snapshot);
        // One that nobody lists any more can't come back by itself: it need not be remembered.
        if (snapshot.Origin != ConfigOrigin.None)
            foreach (var (id, status) in store.Index.Campaigns.ToArray())
                if (status == CampaignIndex.Cleaned && !listed.ContainsKey(id) && store.Index.Campaigns.Remove(id)) store.MarkIndexDirty();
        runtime.MarkChanged();
    }

    void Follow(CampaignRuntime campaign, CampaignConfig read, ConfigOrigin origin, bool isPaused)
    {
        campaign.IsInSource = true;
        SetOrigin(campaign, origin);
        SetPaused(campaign, isPaused);
        if (!campaign.IsJoined)
        {
            (campaign.Config, campaign.IsUnsupported) = (read, !runtime.eligibility.CheckSupport(read));
            return;
        }
        // A waiting file counts as the newest. With revision 3 in play and 5 waiting, 4 is passed
        // over, 6 replaces 5, and another 5 replaces it only if its source differs.
        var newest = campaign.PendingConfig ?? campaign.Config;
        if (read.Revision < newest.Revision) ReportOnce($"older:{read.CampaignId}:{read.Revision}", $"{read.CampaignId}: revision {read.Revision} passed over, the player has {newest.Revision}");
        // A cancellation counts only from the newest known revision on: a cancelled revision 4
        // doesn't end a campaign whose newest is 5.
        if (read.IsCancelled && read.Revision >= newest.Revision) runtime.EndEarly(campaign, "cancelled", clock.NowUnix);
        if (read.Revision > newest.Revision || read.Revision == newest.Revision && !JToken.DeepEquals(read.Source, newest.Source)) campaign.PendingConfig = read;
    }

    void Announce(CampaignConfig read, ConfigOrigin origin, bool isPaused)
    {
        // The second in which the campaign ends already counts as over.
        if (read.IsCancelled || clock.NowUnix >= UnixTime.FromDateTime(read.EndUtc)) return;
        // A build that is too old keeps the campaign out of the runtime altogether. One that lacks
        // a module still gets it added, in the Unsupported state.
        if (!runtime.eligibility.SafeIsBuildSupported(read))
        {
            ReportOnce($"build:{read.CampaignId}", $"{read.CampaignId} requires build {read.MinBuild}");
            return;
        }
        var isUnsupported = !runtime.eligibility.CheckSupport(read);
        runtime.AddCampaign(new(read) { IsInSource = true, IsPaused = isPaused, Origin = origin, IsUnsupported = isUnsupported, State = isUnsupported ? CampaignState.Unsupported : CampaignState.Upcoming });
    }

    /// <summary>The list no longer has it.</summary>
    void Miss(CampaignRuntime campaign, ConfigSnapshot snapshot)
    {
        campaign.IsInSource = false;
        // A pause belongs to the list's entry and goes with it.
        SetPaused(campaign, false);
        // One that wasn't joined is simply dropped. A joined one ends early in two cases: the list
        // it came from says that missing campaigns end, or a feed has taken over from remote or
        // local configuration. Otherwise it goes on without being listed.
        if (!campaign.IsJoined) runtime.RemoveCampaign(campaign);
        else if (snapshot.Origin != ConfigOrigin.None && snapshot.EndsMissingCampaigns && campaign.Origin == snapshot.Origin) runtime.EndEarly(campaign, "removed", clock.NowUnix);
        else if (snapshot.Origin == ConfigOrigin.Feed && campaign.Origin is (ConfigOrigin.RemoteConfig or ConfigOrigin.Local)) runtime.EndEarly(campaign, CampaignRuntime.SupersededReason, clock.NowUnix);
    }

    void SetOrigin(CampaignRuntime campaign, ConfigOrigin origin)
    {
        // An empty source says nothing about where a campaign came from. The old origin must stay,
        // since Miss compares it with that of later lists.
        if (origin == ConfigOrigin.None || origin == campaign.Origin) return;
        campaign.Origin = origin;
        if (campaign.Save is not { } kept) return;
        kept.Origin = origin.ToString();
        runtime.writer.StoreCampaign(campaign);
    }

    /// <summary>Only hides it. Its modules go once nobody is at them.</summary>
    void SetPaused(CampaignRuntime campaign, bool isPaused)
    {
        if (campaign.IsPaused == isPaused) return;
        campaign.IsPaused = isPaused;
        log.Info(Tag, $"{campaign.CampaignId} {(isPaused ? "paused" : "resumed")}");
        foreach (var instance in campaign.Instances.ToArray()) runtime.RefreshEntry(instance);
        runtime.RefreshCampaignEntry(campaign);
        runtime.MarkChanged();
    }

    void OnConfigChanged()
    {
        // No list is read inside the event; the work waits for the requested update.
        IsDirty = true;
        runtime.RequestUpdate();
    }

    void ReportOnce(string key, string message)
    {
        if (reported.Add(key)) log.Warning(Tag, message);
    }
}
