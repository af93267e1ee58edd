namespace Halvane.Game;

/// <summary>How far the player has filled the league's daily gift box, and how many were opened today.</summary>
public sealed class EndlessModeRewardData : IDisposable
{
    public int receivedRewardToday;

    /// <summary>Monsters popped toward the next box. They count on the next day too.</summary>
    public int currentPoint;

    // Only what the last battle has brought, for its result.
    [JsonMapperIgnore] public int limitPoint, lastPoint, rewardAvailableTimeLeft;
    [JsonMapperIgnore] public bool canGetMoreReward, canGetCurrentReward;
    [JsonMapperIgnore] public List<WSRewardData>? rewards;
    [JsonMapperIgnore] IDisposable? newDay;

    public EndlessModeRewardData() { }

    /// <summary>What a battle has answered.</summary>
    public EndlessModeRewardData(WSEndlessModeRewardData told)
    {
        (limitPoint, lastPoint, currentPoint) = (told.limitPoint, told.startPoint, told.endPoint);
        (canGetMoreReward, canGetCurrentReward) = (told.canGetMoreReward, told.canGetCurrentReward);
        (rewardAvailableTimeLeft, rewards) = (told.rewardAvailableTimeLeft, told.rewards);
    }

    /// <summary>Has boxes again with each new day.</summary>
    public void ValidateData()
    {
        if (DateTimeHelper.Instance.IsLoggedInNewDaySanFranciscoTime) receivedRewardToday = 0;
        newDay?.Dispose();
        newDay = MessageBroker.Default.Receive<MsgOnNewDateSanFranciscoTime>().Subscribe(this, static (date, box) =>
        {
            if (date.IsNewDay) box.receivedRewardToday = 0;
        });
    }

    public void Dispose()
    {
        newDay?.Dispose();
        newDay = null;
    }
}
