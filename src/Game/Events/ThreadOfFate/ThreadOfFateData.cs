namespace Halvane.Game;

/// <summary>A part of the thread of fate in which the player may have rewards that he hasn't taken.</summary>
public interface IThreadOfFateDataProvider
{
    /// <summary>How many things can be taken now, whatever each of them holds.</summary>
    int Waiting => 0;

    IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd();

    void Reset();
}

/// <summary>What the player has reached in the thread of fate.</summary>
public sealed class ThreadOfFateData
{
    const int LimitWithoutEvent = 8000;

    /// <summary>Nobody has looked at it yet.</summary>
    public bool IsOpenFirstTime = true;

    public ThreadOfFateMissionData _missionsData = new();
    public ThreadOfFateGachaData _threadOfFateGachaData = new();
    public ThreadOfFateEventPassData _threadOfFateEventPassData = new();
    public ThreadOfFateShopData _threadOfFateShopData = new();
    public ThreadOfFateSkinData _skinData = new();

    /// <summary>What he got at the end of a season, and hasn't seen yet.</summary>
    public List<WSRewardData> ListExpireRewards = [];

    /// <summary>The tokens of today's battles.</summary>
    public int TotalTokenCollectInBattle;

    /// <summary>In the order in which their rewards are given at the end.</summary>
    public IThreadOfFateDataProvider[] Parts => [_missionsData, _threadOfFateEventPassData, _threadOfFateGachaData, _threadOfFateShopData, _skinData];

    /// <summary>Whether a reward can be taken.</summary>
    public bool HasGifts => Parts.Any(static part => part.Waiting > 0);

    /// <summary>How many tokens the player can find today.</summary>
    public int DailyLimitTokenCanCollectInBattle => MetaEvent_ThreadOfFateData.Event.Current?.DailyLimitDropTokenConfig is { Count: > 0 } limits
        ? limits[Math.Min(_missionsData.Chapter, limits.Count - 1)] : LimitWithoutEvent;

    /// <summary>How many of them may still drop; below 1 there are none.</summary>
    public int GetNumberTokenCanDrop(int adding) => adding < 0 ? 0 : Math.Min(adding, DailyLimitTokenCanCollectInBattle - TotalTokenCollectInBattle);

    public void ResetDaily()
    {
        TotalTokenCollectInBattle = 0;
        _threadOfFateShopData.ResetDaily();
        _threadOfFateEventPassData.HasShowPopupPremiumOfferDaily = false;
    }
}
