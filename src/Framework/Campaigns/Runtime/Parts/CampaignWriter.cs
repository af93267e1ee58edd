namespace Halvane.Framework;

/// <summary>Sees to it that what players have in campaigns reaches the disk: some of it at once, the rest before long.</summary>
sealed class CampaignWriter(ModuleRuntime whose) : RuntimePart(whose)
{
    bool hasUnflushed;
    long nextPersistAt;

    long NextPersist => clock.NowUnix + Math.Max(1, options.PersistIntervalSeconds);

    public void StoreCampaign(CampaignRuntime campaign)
    {
        if (campaign.Save is not { } kept) return;
        store.SaveCampaign(campaign.CampaignId, kept);
        FlushSoon();
    }

    public void FlushSoon() => hasUnflushed = true;

    /// <summary>What can't be written now, since the disk is full, is written later.</summary>
    public void SafeFlush()
    {
        (hasUnflushed, nextPersistAt) = (true, NextPersist);
        log.Guard(FlushNow);
    }

    /// <summary>Fails where the disk does.</summary>
    public void FlushNow()
    {
        store.Flush();
        (hasUnflushed, nextPersistAt) = (false, NextPersist);
    }

    public override void OnTick(long now)
    {
        if (now < nextPersistAt) return;
        if (hasUnflushed) SafeFlush();
        else PersistClock();
    }

    public override void OnTimeWentBack() => nextPersistAt = 0;

    public override void OnDataReplaced() => hasUnflushed = false;

    /// <summary>The latest time that was told is kept too, or the clock could go back at the next start.</summary>
    void PersistClock()
    {
        nextPersistAt = NextPersist;
        log.Guard(store.SaveIndex);
    }
}
