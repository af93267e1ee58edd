namespace Halvane.Game;

/// <summary>The boxes that battles drop beside their usual rewards: how many the player has opened today, and when the last.</summary>
public sealed class GamePlayAdditionalRewardData : IDaily
{
    public enum EAdditionRewardType { VideoBox = 0, Gachapon = 1 }

    /// <summary>The first capsule has come; until then it is next.</summary>
    public bool IsDropGachaponFirstTime;
    public int numberOfRewardReceived, NumberOfGachaponReceived;
    public DateTime lastReceiveRewardTime;

    /// <summary>The player doesn't want to be reminded of closed boxes today.</summary>
    public bool dontShowNoticeAgainToday;

    static GamePlayAdditionalRewardInfo Info => GameInformation.instance.gamePlayAdditionalRewardInfo;

    static int CurrentMap => DataManager.Instance.storyModeData.currentMap;

    /// <summary>Rules that allow none leave the capsules.</summary>
    public bool IsVideoBoxAvailable => GameplayAdditionalRewardCollector.VideoBoxRuleset is not { IsEnabled: false } && numberOfRewardReceived < Info.GetMaxVideoBoxPerDay;

    public bool IsGachaponAvailable => NumberOfGachaponReceived < Info.GachaponDropConfiguration.GachaponMaxPerDay;

    public bool HasReward =>
        (IsVideoBoxAvailable || IsGachaponAvailable)
            && DateTimeHelper.Instance.LeftOf(TimeSpan.FromSeconds(Info.GetDelayBetweenEachVideoBox), lastReceiveRewardTime) <= TimeSpan.Zero;

    public bool IsMeetStageToDropReward =>
        (GameplayAdditionalRewardCollector.VideoBoxRuleset?.IsEnabled ?? Info.IsMeetRequirementToDropVideoBox(CurrentMap)) || Info.IsMeetRequirementToDropGachapon(CurrentMap);

    /// <summary>The player has opened one.</summary>
    public void LogReceivedReward(EAdditionRewardType type)
    {
        if (type == EAdditionRewardType.Gachapon) NumberOfGachaponReceived++;
        else numberOfRewardReceived++;
        lastReceiveRewardTime = DateTimeHelper.Instance.GetTimeNow();
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => 
        (numberOfRewardReceived, NumberOfGachaponReceived, lastReceiveRewardTime, dontShowNoticeAgainToday) = (0, 0, default, false);
}
