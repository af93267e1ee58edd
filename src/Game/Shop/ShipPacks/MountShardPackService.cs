namespace Halvane.Game;

/// <summary>
/// Knows which pack of soul stones is on offer, and for which ship. The packs are sold one after the other, each once; the next
/// time begins with the first again.
/// </summary>
public static class MountShardPackService
{
    static readonly TimeSpan Announced = TimeSpan.FromDays(3);

    static MountShardPackInfo Info => GameInformation.instance.mountShardPackInfo;

    static ShopData Shop => DataManager.Instance.shopData;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    /// <summary>The present time, or the next.</summary>
    static MountShardPackConfig? PackConfig => GameInformation.instance.MountShardPackTimes.Find(static time => Now < time.TimeInActive);

    static IMountInfo.MountType MountTypeConfig => PackConfig is { MountReward: not IMountInfo.MountType.None and var named } ? named : Info.MountReward;

    public static IMountInfo? Mount => GameInformation.instance.MountMasterConfig.GetMountInfo(MountTypeConfig);

    /// <summary>How many of them the player has bought this time.</summary>
    static int Progress => PackConfig is { } time && time.TimeActive > Shop.lastTimeUpdateMountShardPack ? 0 : Shop.currentProgressMountShardPack;

    public static VazarudaPackInfo? CurrentPack => Info.Packages.ElementAtOrDefault(Progress);

    public static bool IsActive =>
        PackConfig is { } time && time.TimeActive <= Now && IsForPlayer && CurrentPack is { } pack && pack.CanBeHadIn(time.TimeInActive - Now);

    /// <summary>How long it takes until the next time begins, once that is near; null while one is on, and for a ship that isn't for the player.</summary>
    public static TimeSpan? TimeToNext => !IsActive && PackConfig is { } next && next.TimeActive - Now is var left && left > TimeSpan.Zero && left <= Announced && IsForPlayer
        && Info.Packages is [var first, ..] && first.CanBeHadIn(next.TimeInActive - Now) ? left : null;

    /// <summary>A ship that he may know of, and that can still grow.</summary>
    static bool IsForPlayer => DataManager.Instance.mountData.GetMountDetail(MountTypeConfig) is { IsHiddenByApeparSegments: false, NeedsSoulStones: true };

    /// <summary>In seconds; nothing while none is on offer.</summary>
    public static double RemainedTime => IsActive ? (PackConfig!.TimeInActive - Now).TotalSeconds : 0;

    /// <summary>The next one follows. One that was paid late, when others stood in its place, changes nothing about them.</summary>
    public static void CountAsBought(VazarudaPackInfo pack)
    {
        if (CurrentPack == pack) (Shop.currentProgressMountShardPack, Shop.lastTimeUpdateMountShardPack) = (Progress + 1, Now);
    }
}

public sealed partial class ShopData
{
    /// <summary>How many packs of soul stones the player had bought of those that were on offer then.</summary>
    public int currentProgressMountShardPack;

    public DateTime lastTimeUpdateMountShardPack;
}
