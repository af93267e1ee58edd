namespace Halvane.Game;

public sealed class WSOpenHatchedEggResponse : WSBaseDataResponse
{
    public List<WSRewardData>? rewards;
}

public sealed class WSOpenHatchedEggNowResponse : WSBaseDataResponse
{
    public int diamond;
    public List<WSRewardData>? rewards;
}

public sealed class WSRollRouletResponse : WSBaseDataResponse
{
    /// <summary>Where the wheel has stopped.</summary>
    public int position;

    public WSRewardData? reward;
    public int gold, diamond;
}

public sealed class WSRefreshLuckyWheelResponse : WSBaseDataResponse
{
    public int diamond;
    public WSLuckyWheelData? luckyWheelData;
}

/// <summary>The lucky wheel as the player finds it today.</summary>
public sealed class WSLuckyWheelData
{
    public int spinLeft;
    public List<StackableItemData>? rewards;
    public DateTime refreshTime;
    public int refreshPrice, numberOfFreeRoll, numberOfAdsWatched;
    public List<int>? listSlotIndex;

    public float refreshTimeLeft { set => refreshTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(value); }
}

public sealed class WSStartHuntingV2Response : WSBaseDataResponse;

public sealed class WSFinishHuntingNowV2Response : WSBaseDataResponse;

public sealed class WSClaimHuntingRewardV2Response : WSBaseDataResponse;
