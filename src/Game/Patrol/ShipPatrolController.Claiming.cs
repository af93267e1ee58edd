using static Halvane.Game.FreeDailyData;

namespace Halvane.Game;

// What the ships have gathered becomes the player's, or comes faster.
public sealed partial class ShipPatrolController
{
    const string RewardedAdAutoPatrolPlacement = "auto_patrol";

    /// <summary>A second tap that comes so soon was none.</summary>
    const double BetweenClicks = 0.5;

    readonly List<WSRewardData> unseenRewards = [];
    double lastClickedQuickClaim = double.MinValue;
    bool isShowingRewards;

    public static bool IsFreeDaily => DataManager.Instance.FreeDailyData.IsFreeDaily(FreeDailyType.Patrol);

    public void ClaimItem()
    {
        ReceiveItemToPool();
        if (!UnlockStatus) return;
        unseenRewards.AddRange(Storage.Claim());
        ShipPatrolStorage.Instance.Save();
        if (!isShowingRewards && unseenRewards.Count > 0) ShowRewards().Forget();
    }

    /// <summary>The free one of the day first, then those for videos.</summary>
    public void OnQuickClaim()
    {
        var now = World.Current.Clock.RealNow;
        if (!UnlockStatus || now - lastClickedQuickClaim <= BetweenClicks) return;
        lastClickedQuickClaim = now;
        if (IsFreeDaily)
        {
            if (QuickClaimPatrol(VideoAdInfo.MaxDurationSpeedUpPatrol, minusTurn: false)) DataManager.Instance.FreeDailyData.Minus(FreeDailyType.Patrol);
        }
        else if (Storage.RemainQuickClaimPatrol < 1) PopupManager.Instance.CreateToast(Texts.Get("Error/CanNotClaimAll"), "timer");
        else RewardAdHelper.TaskShowAds(new(ForceShow: false, IsNewMonthlyCardActive: false, RewardedAdAutoPatrolPlacement),
            onAdClosed: () => Changed?.Invoke(), onAdRewarded: OnRewardVideoValidated).Forget();
        Changed?.Invoke();
    }

    /// <summary>Gathers at once what takes so many seconds.</summary>
    public bool QuickClaimPatrol(float totalSecs, bool minusTurn)
    {
        Log.Info($"[ADS] ShipPatrolController > QuickClaimPatrol! {totalSecs} {minusTurn}");
        if (!UnlockStatus || !Storage.QuickClaimShipPatrol(CurrentLevel, totalSecs, minusTurn)) return false;
        ShipPatrolStorage.Instance.Save();
        Changed?.Invoke();
        return true;
    }

    void OnRewardVideoValidated()
    {
        QuickClaimPatrol(VideoAdInfo.MaxDurationSpeedUpPatrol, minusTurn: true);
    }

    /// <summary>All of them in one window; those that come in meanwhile in the next.</summary>
    async Task ShowRewards()
    {
        isShowingRewards = true;
        try
        {
            while (!IsDestroyed && unseenRewards.Count > 0)
            {
                var rewards = unseenRewards.ToList();
                unseenRewards.Clear();
                await PopupManager.Instance.TaskReveal(rewards, SeeItGo);
            }
        }
        finally
        {
            isShowingRewards = false;
        }
    }

    /// <summary>The stores have just been emptied.</summary>
    static async Routine SeeItGo() => await Seconds(0.3f);
}
