/*
 * Moves campaigns through upcoming, joined, active, ended and settled as the clock goes on.
 * AdvanceAsync goes over them in order, and its overload for one campaign makes the due step and
 * returns the Unix time of the next; the earliest of these becomes nextTransitionAt.
 * ApplySafePointsAsync does what would disturb the player, such as new revisions and switching
 * off, while a campaign is not in use. A failure in one campaign goes to PutOff, which holds back
 * both passes for that campaign until NextAttempt.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

// The way of a campaign from its announcement to its end.
public sealed partial class ModuleRuntime
{
    /// <summary>
    /// Null until a pass has seen a day, so the first pass after a start or a Rebind tells the
    /// modules of no change.
    /// </summary>
    long? lastGameDay;

    static bool HasReadySafePoint(CampaignRuntime campaign) =>
        campaign.IsJoined && !campaign.IsInUse && (campaign.HasPendingRevision || campaign.IsPaused && !campaign.IsSwitchedOff);

    /// <summary>What changes a campaign for the player happens while he is not looking.</summary>
    async Task ApplySafePointsAsync()
    {
        foreach (var campaign in orderedCampaigns.Where(one => one is { IsJoined: true, IsSettling: false } && clock.NowUnix >= one.NextAttempt).ToArray())
        {
            // ApplyRevisionAsync clears PendingConfig before its work. After a failure the
            // revision is put back for the next attempt, unless a newer one has arrived meanwhile.
            var newest = campaign.PendingConfig;
            try
            {
                await ApplySafePointAsync(campaign);
            }
            catch (Exception fault)
            {
                PutOff(campaign, fault);
                campaign.PendingConfig ??= newest;
            }
        }
    }

    async Task ApplySafePointAsync(CampaignRuntime campaign)
    {
        if (!campaign.IsInUse)
        {
            // Comes before the revision, which then builds no modules for a campaign that is off.
            if (campaign is { IsPaused: true, IsSwitchedOff: false }) SwitchOff(campaign);
            if (campaign.HasPendingRevision) await ApplyRevisionAsync(campaign);
        }
        // Comes after the revision, so the modules are built from the new config. Switching on
        // doesn't wait for the campaign to be out of use.
        if (campaign is { IsPaused: false, IsSwitchedOff: true }) await SwitchOnAsync(campaign);
    }

    /// <summary>The other campaigns have nothing to do with what went wrong in one.</summary>
    void PutOff(CampaignRuntime campaign, Exception fault)
    {
        log.Exception(Tag, fault);
        campaign.NextAttempt = clock.NowUnix + Math.Max(1, options.SettlementRetrySeconds);
    }

    async Task ApplyRevisionAsync(CampaignRuntime campaign)
    {
        var (newest, kept) = (campaign.PendingConfig!, campaign.Save!);
        campaign.PendingConfig = null;
        // The old modules go before the config is swapped: BuildInstancesAsync skips nodes that
        // still have an instance, and these would keep their old settings.
        foreach (var instance in campaign.Instances.ToArray()) DisposeInstance(instance);
        (campaign.Config, campaign.IsUnsupported) = (newest, !eligibility.CheckSupport(newest));
        (kept.Snapshot, kept.RevisionSeen) = ((JObject)newest.Source.DeepClone(), newest.Revision);
        flow.LoadFlow(campaign);
        writer.StoreCampaign(campaign);
        log.Info(Tag, $"{campaign.CampaignId}: revision {newest.Revision} applied");
        MarkChanged();
        if (campaign is { IsUnsupported: false, IsSwitchedOff: false }) await BuildInstancesAsync(campaign);
    }

    void SwitchOff(CampaignRuntime campaign)
    {
        campaign.IsSwitchedOff = true;
        foreach (var instance in campaign.Instances.ToArray()) DisposeInstance(instance);
        log.Info(Tag, $"{campaign.CampaignId}: switched off while paused");
        MarkChanged();
    }

    async Task SwitchOnAsync(CampaignRuntime campaign)
    {
        SetCampaignState(campaign, clock.NowUnix < campaign.EndUnix ? CampaignState.Active : CampaignState.Ended);
        if (!campaign.IsUnsupported) await BuildInstancesAsync(campaign);
        SyncInstances(campaign);
        // Falls last: if building throws, the campaign stays off, and the next attempt comes here
        // again and builds what is missing.
        campaign.IsSwitchedOff = false;
        log.Info(Tag, $"{campaign.CampaignId}: switched on");
        MarkChanged();
    }

    async Task AdvanceAsync()
    {
        var (now, day, next) = (clock.NowUnix, clock.GameDay, long.MaxValue);
        foreach (var campaign in orderedCampaigns.ToArray())
        {
            // The list is a copy, and the await for an earlier campaign may have let this one be
            // removed.
            if (!campaigns.ContainsKey(campaign.CampaignId)) continue;
            if (now < campaign.NextAttempt)
            {
                next = Math.Min(next, campaign.NextAttempt);
                continue;
            }
            try
            {
                next = Math.Min(next, await AdvanceAsync(campaign, now));
            }
            catch (Exception fault)
            {
                PutOff(campaign, fault);
                next = Math.Min(next, campaign.NextAttempt);
            }
        }
        next = Math.Min(next, ForgetPastResults(now));
        if (lastGameDay is { } last && last != day) NotifyGameDay(day);
        lastGameDay = day;
        // Looks again at the next game day at the latest. With campaigns due at 500 and 900 and
        // the day starting at 700, the result is 500.
        nextTransitionAt = Math.Min(next, clock.GameDayStartUnix(day + 1));
    }

    /// <summary>Says when there is next something to do for it.</summary>
    async Task<long> AdvanceAsync(CampaignRuntime campaign, long now)
    {
        // For a campaign from 100 to 200, a pass at 50 marks it Upcoming and returns 100; at 100
        // LetIn may join it, and then the code below runs in the same pass; at 200 an unjoined one
        // is removed.
        if (!campaign.IsJoined)
        {
            if (campaign.IsUnsupported) SetCampaignState(campaign, CampaignState.Unsupported);
            else if (campaign.Config.IsCancelled || now >= campaign.EndUnix) RemoveCampaign(campaign);
            else if (now < campaign.StartUnix)
            {
                SetCampaignState(campaign, CampaignState.Upcoming);
                return campaign.StartUnix;
            }
            else if (campaign.IsPaused) return campaign.EndUnix;
            else if (now >= campaign.NextEligibilityCheck) await LetIn(campaign, now);
            // Still outside: the next look is at the next eligibility check or the end, whichever
            // comes first, and MaxValue means that nothing is left to wait for.
            if (!campaign.IsJoined) return campaign.IsUnsupported || !campaigns.ContainsKey(campaign.CampaignId) ? long.MaxValue : Math.Min(campaign.NextEligibilityCheck, campaign.EndUnix);
        }
        SetCampaignState(campaign, now < campaign.EndUnix ? CampaignState.Active : CampaignState.Ended);
        SyncInstances(campaign);
        if (now < campaign.EndUnix) return campaign.EndUnix;
        if (settlement.SettlementHeldUntil(campaign, now) is var held && now < held) return held;
        if (now >= campaign.NextSettlementAttempt) await settlement.SettleAsync(campaign, now);
        return campaigns.ContainsKey(campaign.CampaignId) && !campaign.IsSettled ? campaign.NextSettlementAttempt : long.MaxValue;
    }

    async Task LetIn(CampaignRuntime campaign, long now)
    {
        var (isMeant, hasComeFar) = (eligibility.SafeIsSegmentMatched(campaign.Config), eligibility.SafeIsStageReached(campaign.Config));
        // Locked means that the campaign is meant for the player but comes too early; a player
        // outside the segment doesn't get the lock.
        SetStageLocked(campaign, isMeant && !hasComeFar);
        if (isMeant && hasComeFar) await JoinAsync(campaign, now);
        else campaign.NextEligibilityCheck = now + Math.Max(1, isMeant ? options.StageRecheckSeconds : options.EligibilityRecheckSeconds);
    }

    /// <summary>
    /// A save that can still be read keeps its progress, and just the revision, snapshot and origin
    /// are renewed. The flush comes before the flow and the modules, so what they do builds on a
    /// join that is already written.
    /// </summary>
    async Task JoinAsync(CampaignRuntime campaign, long now)
    {
        // An index that was lost must not cost what the player had in the campaign.
        var kept = store.LoadOrSetAside(campaign.CampaignId) ?? new() { JoinedAt = now };
        (kept.RevisionSeen, kept.Snapshot) = (campaign.Config.Revision, (JObject)campaign.Config.Source.DeepClone());
        kept.Origin = campaign.Origin == ConfigOrigin.None ? null : campaign.Origin.ToString();
        campaign.Save = kept;
        try
        {
            store.SetIndexStatus(campaign.CampaignId, CampaignIndex.Active);
            writer.StoreCampaign(campaign);
            writer.FlushNow();
        }
        catch
        {
            // Half joined, it would never get its modules.
            campaign.Save = null;
            throw;
        }
        log.Info(Tag, $"joined {campaign.CampaignId} (revision {campaign.Config.Revision})");
        flow.LoadFlow(campaign);
        SetCampaignState(campaign, CampaignState.Active);
        await BuildInstancesAsync(campaign);
    }

    internal void SetCampaignState(CampaignRuntime campaign, CampaignState state)
    {
        if (campaign.State == state) return;
        campaign.State = state;
        // The index gets one of two states here: Active stays Active, and whatever else counts as
        // Ended.
        if (campaign.IsJoined) store.SetIndexStatus(campaign.CampaignId, state == CampaignState.Active ? CampaignIndex.Active : CampaignIndex.Ended);
        bus.Publish(new CampaignStateChangedEvent(campaign.CampaignId, state));
        RefreshCampaignEntry(campaign);
        MarkChanged();
    }

    void SetStageLocked(CampaignRuntime campaign, bool isLocked)
    {
        if (campaign.IsStageLocked == isLocked) return;
        campaign.IsStageLocked = isLocked;
        MarkChanged();
    }

    void NotifyGameDay(long day)
    {
        foreach (var instance in instances.Values.Where(static one => one.State is ModuleState.Active or ModuleState.Completed).ToArray())
            if (instance.Module is IModuleGameDay daily) Call(instance, "day", _ => daily.OnGameDayChanged(day));
    }
}
