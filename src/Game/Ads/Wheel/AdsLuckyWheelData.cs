namespace Halvane.Game;

/// <summary>The small wheel that turns after an advert: every fifth turn pays many times as much.</summary>
public sealed class AdsLuckyWheelData
{
    /// <summary>Turns of this round.</summary>
    public int TimesWatchAds;

    /// <summary>Gathered towards the next wheel.</summary>
    public int LuckyWheelAdsPoint;

    public bool HadForceWatchAds;

    public void Reset() => TimesWatchAds = 0;

    public void ResetPoint() => LuckyWheelAdsPoint = 0;

    public void IncreaseTimesWatchAds() => TimesWatchAds++;
}
