namespace Halvane.Game;

/// <summary>Until when the player has bought adverts off, or that it is for good.</summary>
public sealed class RemoveAdsData
{
    public bool IsBuyRemoveAdsPermanent;
    bool _isFreeBannerAdsPermanent, _isFreeInterstitialAdsPermanent;
    long _expireTimeInTicks;

    // What was given for good stays.

    public bool IsFreeBannerAdsPermanent { get => _isFreeBannerAdsPermanent; set => _isFreeBannerAdsPermanent |= value; }

    public bool IsFreeInterstitialAdsPermanent { get => _isFreeInterstitialAdsPermanent; set => _isFreeInterstitialAdsPermanent |= value; }

    public DateTime ExpireTime { get => new(_expireTimeInTicks); set => _expireTimeInTicks = value.Ticks; }

    public TimeSpan RemainedTimeSpan => ExpireTime - DateTimeHelper.Instance.GetTimeNow();

    public bool IsExpired => RemainedTimeSpan <= TimeSpan.Zero;
}

/// <summary>A card that keeps adverts away.</summary>
public sealed record RemoveAdsCardInfo
{
    public enum TimeType { Day, LifeTime }

    public string IAPPackId { get; init; } = "";

    /// <summary>In dollars.</summary>
    public float Price { get; init; }

    public int VipPoint { get; init; }

    /// <summary>What a sale leaves of the old price; 0 for no sale.</summary>
    public float SaleOff { get; init; }

    public TimeType DurationTimeType { get; init; }

    /// <summary>In days.</summary>
    public int Duration { get; init; }

    public TimeType InterstitialAdsTimeType { get; init; }

    public TimeType BannerAdsTimeType { get; init; }
}

public sealed partial class GameInformation
{
    /// <summary>The one for a while, and the one for good.</summary>
    public List<RemoveAdsCardInfo> RemoveAdsConfig => Table<List<RemoveAdsCardInfo>>("remove-ads");
}
