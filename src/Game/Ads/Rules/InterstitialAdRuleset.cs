namespace Halvane.Game;

/// <summary>When adverts come between battles. Those from afar may leave numbers out.</summary>
public sealed record InterstitialAdRuleset : BaseAdRuleset, IAdRuleset<InterstitialAdRuleset>
{
    public static InterstitialAdRuleset BaseRuleset { get; } = new()
    {
        PointSystem = new(ThresholdPoint: 4, WinPoints: 2, LossPoints: 1), DelayFirstShowSeconds = 180, DelayEachShowSeconds = 180, IsResetAfterRewardVideoAd = true,
    };

    public InterstitialAdPointSystem PointSystem { get; init; } = new();

    /// <summary>From the game's start.</summary>
    public int? DelayFirstShowSeconds { get; init; }

    /// <summary>From the last one.</summary>
    public int? DelayEachShowSeconds { get; init; }

    // Whether one may follow on a battle in which the player has watched a video of his own accord.
    public bool IsShowAfterReviveAd { get; init; }
    public bool IsShowAfterRewardAdBox { get; init; }
    public bool IsShowAfterAdGoldBonus { get; init; }

    public bool? IsResetAfterRewardVideoAd { get; init; }

    public InterstitialAdRuleset Over(InterstitialAdRuleset local) => this with
    {
        PointSystem = new(
            Known(PointSystem.ThresholdPoint, local.PointSystem.ThresholdPoint, "PointSystem.ThresholdPoint"),
            Known(PointSystem.WinPoints, local.PointSystem.WinPoints, "PointSystem.WinPoints"),
            Known(PointSystem.LossPoints, local.PointSystem.LossPoints, "PointSystem.LossPoints")),
        DelayFirstShowSeconds = Known(DelayFirstShowSeconds, local.DelayFirstShowSeconds, nameof(DelayFirstShowSeconds)),
        DelayEachShowSeconds = Known(DelayEachShowSeconds, local.DelayEachShowSeconds, nameof(DelayEachShowSeconds)),
        IsResetAfterRewardVideoAd = Known(IsResetAfterRewardVideoAd, local.IsResetAfterRewardVideoAd, nameof(IsResetAfterRewardVideoAd)),
    };

    static T? Known<T>(T? remote, T? local, string name) where T : struct
    {
        if (remote is null) Log.Warn($"[InterstitialAd] Remote ruleset has no {name}, using the local value {local}");
        return remote ?? local;
    }
}

/// <summary>An advert is due at so many points; battles give them.</summary>
public sealed record InterstitialAdPointSystem(int? ThresholdPoint = null, int? WinPoints = null, int? LossPoints = null);
