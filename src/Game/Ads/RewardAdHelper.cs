namespace Halvane.Game;

/// <summary>Shows videos that the player watches for a reward. There are none yet.</summary>
public static partial class RewardAdHelper
{
    /// <summary>Whether this player is offered none.</summary>
    public static bool IsRewardVideoAdDisabled
    {
        get
        {
            Unbuilt.Call("offers videos for rewards");
            return true;
        }
    }

    /// <returns>Whether a video is on, or the reward was given without one. If not, the player has been told.</returns>
    public static async Task<bool> TaskShowAds(RequestAdData request, Action? onAdClosed = null, Action? onAdRewarded = null, Action? onAdShowFailed = null)
    {
        Unbuilt.Call("shows a video for a reward");
        await NextFrame;
        Toasts.Say(Texts.Get("Error/AdNotReady"));
        return false;
    }
}

/// <param name="ForceShow">Even to players whose cards spare them videos.</param>
/// <param name="IsNewMonthlyCardActive">The player's card spares them this one.</param>
/// <param name="Placement">What it is for.</param>
public readonly record struct RequestAdData(bool ForceShow, bool IsNewMonthlyCardActive, string Placement);
