namespace Halvane.Game;

/// <summary>Shows videos that the player watches for a reward.</summary>
public static partial class RewardAdHelper
{
    /// <summary>Whether this player is offered none.</summary>
    public static bool IsRewardVideoAdDisabled => !Ruleset.IsEnabled;

    public static RewardVideoAdRuleset Ruleset => GameInformation.instance.AdRules.RewardVideos.ForPlayer ?? RewardVideoAdRuleset.BaseRuleset;

    /// <summary>Videos a day beyond the usual ones.</summary>
    public static int GetAddEnergyTurn => Ruleset.AdditionalEnergyTurn;

    /// <inheritdoc cref="GetAddEnergyTurn"/>
    public static int GetAddLuckyWheelTurn => Ruleset.AdditionalLuckyWheelTurn;

    /// <inheritdoc cref="GetAddEnergyTurn"/>
    public static int GetAddQuickPatrolTurn => Ruleset.AdditionalQuickPatrolTurn;

    /// <returns>Whether a video is on, or the reward was given without one. If not, the player has been told.</returns>
    public static Task<bool> TaskShowAds(RequestAdData request, Action? onAdClosed = null, Action? onAdRewarded = null, Action? onAdShowFailed = null)
    {
        if (!NeedsVideo(request))
        {
            onAdClosed?.Invoke();
            Reward();
            return Task.FromResult(true);
        }
        if (QMAdsHelper.Instance.ShowRewarded(request.Placement ?? "", End))
        {
            if (InterstitialAdHelper.Ruleset.IsResetAfterRewardVideoAd == true) InterstitialAdHelper.ResetInterstitialData();
            if (LuckyWheelAdHelper.Ruleset.IsResetAfterRewardVideoAd) DataManager.Instance.AdsLuckyWheelData.ResetPoint();
            return Task.FromResult(true);
        }
        Toasts.Say(Texts.Get(Internet.Current.IsReachable ? "Error/AdNotReady" : "Error/NoInternetConnection"), "video");
        return Task.FromResult(false);

        void End(AdEnd end)
        {
            if (end is AdEnd.NotReady or AdEnd.Lost)
            {
                Toasts.Say(Texts.Get("Error/AdNotReady"), "video");
                onAdShowFailed?.Invoke();
                return;
            }
            onAdClosed?.Invoke();
            if (end == AdEnd.Watched) Reward();
        }

        void Reward()
        {
            onAdRewarded?.Invoke();
            MissionHandler.SendMessage(new MissionWatchAdsMessage(1));
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.WatchAd, 1));
        }
    }

    /// <summary>Whether the player must watch one, or is spared it.</summary>
    public static bool NeedsVideo(RequestAdData request)
    {
        var player = DataManager.Instance;
        if (DataHelper.IsActiveRemoveAdsPack(player)) return false;
        return request.ForceShow || !request.IsNewMonthlyCardActive && !DataHelper.ShouldRemoveRewardVideoAd(player);
    }
}

/// <param name="ForceShow">Even to players whose cards spare them videos.</param>
/// <param name="IsNewMonthlyCardActive">The player's card spares them this one.</param>
/// <param name="Placement">What it is for.</param>
public readonly record struct RequestAdData(bool ForceShow, bool IsNewMonthlyCardActive, string Placement);
