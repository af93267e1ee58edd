namespace Halvane.Game;

/// <summary>How far the player has filled the league's daily gift box, and how many were opened today.</summary>
public sealed class EndlessModeRewardData : IDaily
{
    public int receivedRewardToday;

    /// <summary>Monsters popped toward the next box. They count on the next day too.</summary>
    public int currentPoint;

    // Only what the last battle has brought, for its result.
    [JsonMapperIgnore] public int limitPoint, lastPoint, rewardAvailableTimeLeft;
    [JsonMapperIgnore] public bool canGetMoreReward, canGetCurrentReward;
    [JsonMapperIgnore] public List<WSRewardData>? rewards;

    public EndlessModeRewardData() { }

    /// <summary>What a battle has answered.</summary>
    public EndlessModeRewardData(WSEndlessModeRewardData told)
    {
        (limitPoint, lastPoint, currentPoint) = (told.limitPoint, told.startPoint, told.endPoint);
        (canGetMoreReward, canGetCurrentReward) = (told.canGetMoreReward, told.canGetCurrentReward);
        (rewardAvailableTimeLeft, rewards) = (told.rewardAvailableTimeLeft, told.rewards);
    }

    /// <summary>Has boxes again with each new day.</summary>
    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => receivedRewardToday = 0;
}
