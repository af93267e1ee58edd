namespace Halvane.Game;

/// <summary>How a starter pack stands with the player: it opens once, runs for its time, and never comes again.</summary>
public sealed class StarterPackData
{
    public enum StatusCode { InActive, Active, Expired, Bought }

    public DateTime activeDateTime, expiredDateTime, boughtDateTime;

    /// <summary>Which of the packs it is.</summary>
    public int starterIndex;

    /// <summary>The other one has passed unbought, and this one is not to come.</summary>
    public bool IsBlock { get; set; }

    public StarterPackInfo Info => GameInformation.instance.starterPackInfos[starterIndex];

    public bool IsBought => boughtDateTime != default;

    public bool IsActive => CheckActivation() == StatusCode.Active;

    public double RemainedTimeInSeconds => IsActive ? Math.Max(0, (expiredDateTime - Now).TotalSeconds) : -1;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    /// <summary>Opens the offer if its time has come.</summary>
    public StatusCode CheckActivation()
    {
        const int RaisedByHand = 3;
        var (player, info) = (DataManager.Instance, Info);
        var ship = player.mountData.GetMountDetail(info.MountReward);
        // Nobody needs a ship twice; the second pack still helps it to grow.
        if (IsBought || ship is { hasSummoned: true } && (starterIndex == 0 || ship.LevelEvolution > RaisedByHand)) return StatusCode.Bought;
        // Nor one that he can call for nothing but gold.
        if (starterIndex == 0 && ship is { HasSoulStonesToSummon: true }) return StatusCode.Bought;
        if (IsBlock) return StatusCode.Expired;
        var isBeginner = player.storyModeData.currentMap < info.MaxStageActive && player.playerData.level < info.MaxPlayerLevelActive && ship is { IsHiddenByApeparSegments: false };
        // A clock that ran ahead has opened it.
        if (activeDateTime > Now) activeDateTime = default;
        if (activeDateTime != default) return isBeginner && activeDateTime <= Now && Now <= expiredDateTime ? StatusCode.Active : StatusCode.Expired;
        if (player.storyModeData.currentMap < info.UnlockStage) return StatusCode.InActive;
        if (!isBeginner) return StatusCode.Expired;
        // It waits until the player can have it in time.
        if (!new PriceInfo(PriceInfo.Currency.iap, 0, info.PackageID).CanBeSavedUpIn(TimeSpan.FromSeconds(info.ActiveTimeInSeconds))) return StatusCode.InActive;
        (activeDateTime, expiredDateTime) = (Now, Now.AddSeconds(info.ActiveTimeInSeconds - 1));
        return StatusCode.Active;
    }

    public void OnBuyPackSuccess() => boughtDateTime = Now;
}

public sealed partial class ShopData
{
    public StarterPackData? starterPackData, starterPackData_2;

    /// <summary>The one to offer, if it is active.</summary>
    public StarterPackData CurrentStarterPack
    {
        get
        {
            var first = starterPackData ??= new();
            var status = first.CheckActivation();
            if (status == StarterPackData.StatusCode.Active) return first;
            var second = starterPackData_2 ??= new() { starterIndex = 1 };
            if (status != StarterPackData.StatusCode.Expired || DataManager.Instance.mountData.GetMountDetail(second.Info.MountReward) is { hasSummoned: true }) return second;
            // Who did not want the first is left in peace, unless he has the other's ship anyway.
            if (!TrustedTime.Current.MaySettle) return first;
            second.IsBlock = true;
            return second;
        }
    }
}
