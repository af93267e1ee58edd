namespace Halvane.Framework;

public enum AdOutcome { Rewarded, Closed, NotReady, Failed }

/// <summary>Shows ads that are rewarded.</summary>
public interface IAdService
{
    bool IsAvailable { get; }

    /// <summary>The player gets what ads pay for without watching them.</summary>
    bool SkipsAds { get; }

    Task<AdOutcome> ShowRewardedAsync(string placement, CancellationToken cancellation = default);
}
