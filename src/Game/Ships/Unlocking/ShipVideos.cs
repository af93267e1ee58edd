namespace Halvane.Game;

/// <summary>Videos that bring ships, or soul stones for them. So many count in a day.</summary>
public static class ShipVideos
{
    /// <summary>Cards that spare others don't spare these.</summary>
    public static RequestAdData Film => new(ForceShow: true, IsNewMonthlyCardActive: false, "");

    /// <summary>Until there are more: they are counted by the calendar.</summary>
    public static double SecondsToNext => Math.Max(1, (TimeSpan.FromDays(1) - DateTimeHelper.Instance.GetTimeNow().TimeOfDay).TotalSeconds);

    public static void WatchForShards(MountDetail ship, Action? then = null) =>
        Watch("mount_shard", DataHelper.GetRemainAdsGainShardToday(ship), () => DataHelper.IncreaseAdsGainShards(ship), then);

    /// <param name="hasCome">It was the last one that was needed.</param>
    public static void WatchForShip(MountDetail ship, Action hasCome, Action? then = null) => Watch("mount_summon", DataHelper.GetRemainAdsToday(ship), () =>
    {
        DataHelper.IncreaseAdsUnlockMount(ship);
        if (ship.hasSummoned) hasCome();
    }, then);

    // The reward goes to the ship that the video was started for, whichever is on display by then.
    static void Watch(string placement, int left, Action reward, Action? then)
    {
        if (left == 0) Toasts.Say(Texts.Get("Error/AdRefreshTomorrow"), "video");
        else RewardAdHelper.TaskShowAds(Film with { Placement = placement }, onAdRewarded: () =>
        {
            reward();
            then?.Invoke();
        }).Forget();
    }
}
