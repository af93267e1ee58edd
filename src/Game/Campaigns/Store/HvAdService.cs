using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Shows videos that campaigns give something for. Whose cards spare him videos gets it without.</summary>
public sealed class HvAdService(BridgeLogger? log, HvEventAnalytics? events) : IAdService
{
    /// <summary>The reward may come a moment after the video has closed.</summary>
    const float RewardGraceSeconds = 1;

    public bool IsAvailable => SkipsAds || QMAdsHelper.Instance.Network is not null;

    public bool SkipsAds => DataManager.CanHandleData && !RewardAdHelper.NeedsVideo(Request(""));

    public async Task<AdOutcome> ShowRewardedAsync(string placement, CancellationToken cancellation = default)
    {
        var isSpared = SkipsAds;
        var outcome = await ShowAsync(placement, cancellation);
        if (outcome == AdOutcome.Rewarded && !isSpared) events?.OnAdWatched(placement);
        return outcome;
    }

    async Task<AdOutcome> ShowAsync(string placement, CancellationToken cancellation)
    {
        var (isRewarded, isFailed, closed) = (false, false, (double?)null);
        try
        {
            var hasBegun = await RewardAdHelper.TaskShowAds(Request(placement), () => closed = World.Current.Clock.RealNow, () => isRewarded = true, () => isFailed = true);
            if (!hasBegun) return isFailed ? AdOutcome.Failed : AdOutcome.NotReady;
        }
        catch (Exception fault)
        {
            log?.Exception(fault);
            return AdOutcome.Failed;
        }
        await Wait.Until(() => isRewarded || isFailed || cancellation.IsCancellationRequested || closed + RewardGraceSeconds <= World.Current.Clock.RealNow);
        cancellation.ThrowIfCancellationRequested();
        return isRewarded ? AdOutcome.Rewarded : isFailed ? AdOutcome.Failed : AdOutcome.Closed;
    }

    static RequestAdData Request(string placement) => new(ForceShow: false, DataManager.CanHandleData && DataHelper.HasMonthlyCard(DataManager.Instance), placement);
}
