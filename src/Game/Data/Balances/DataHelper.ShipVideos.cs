using System.Globalization;

namespace Halvane.Game;

// Videos that call a ship, and those that bring soul stones for it. So many a day count.
public static partial class DataHelper
{
    /// <summary>So many videos a day bring soul stones to those who have bought the super card as it was once.</summary>
    const int LimitWithSuperCard = 5;

    public static string GetMountAdsKey() => DateTimeHelper.Instance.GetTimeNow().ToString("ddMMyyyy", CultureInfo.InvariantCulture);

    public static int GetTotalAdsWatched(MountDetail ship) => ship.mountUnlockByAdsProgress?.TotalAdsWatched ?? 0;

    public static int GetRemainAdsToday(MountDetail ship) =>
        Math.Max(0, ship.myInfo.CurrentAdsUnlockData.NumAdsDailyLimit - (ship.mountUnlockByAdsProgress?.GetAdsElementWatchAd(GetMountAdsKey())?.listWatchedAds.Count ?? 0));

    public static int GetRemainAdsGainShardToday(MountDetail ship)
    {
        var hasOldCard = DataManager.Instance.PremiumCardData.HadReceiveSuperCardVariant && IsPurchasedCardAndAvailable(DataManager.Instance, PremiumCardData.Super);
        var most = hasOldCard ? LimitWithSuperCard : ship.myInfo.CurrentAdsUnlockData.NumAdsDailyLimitForShards;
        return Math.Max(0, most - (ship.mountUnlockByAdsProgress?.GetAdsElementGainShard(GetMountAdsKey())?.listWatchedAds.Count ?? 0));
    }

    /// <summary>Notes a video; the last one that was needed brings the ship.</summary>
    public static void IncreaseAdsUnlockMount(MountDetail ship)
    {
        var progress = ship.mountUnlockByAdsProgress ??= new();
        Note(progress.wacthAdsHistory);
        if (progress.TotalAdsWatched >= ship.myInfo.CurrentAdsUnlockData.NumAdsRequiredToSummon) Rewards.Give([new() { rewardMount = ship.mountType }], "videos");
        DataManager.ExecuteSave();
    }

    /// <summary>Notes a video and gives what it brings.</summary>
    /// <returns>How many soul stones that is.</returns>
    public static int IncreaseAdsGainShards(MountDetail ship)
    {
        if (!ship.hasSummoned) return 0;
        Note((ship.mountUnlockByAdsProgress ??= new()).gainShardHistory ??= []);
        var stones = ship.myInfo.CurrentAdsUnlockData.NumShardsPerAds;
        Rewards.Give([new(ItemInfo.ItemIdFromMountType(ship.mountType), stones)], "a video");
        return stones;
    }

    static void Note(List<MountUnlockByAdsElement> days)
    {
        var key = GetMountAdsKey();
        if (days.Find(day => day.dateKey == key) is not { } today) days.Add(today = new() { dateKey = key });
        today.listWatchedAds.Add(DateTimeHelper.Instance.GetTimeNow());
    }
}
