namespace Halvane.Game;

/// <summary>How far the player has come with an achievement.</summary>
public sealed class WSAchievementDetail : WSBaseDataResponse
{
    public int achievementId;
    public int currentValue;
    public bool isClaimedReward;

    public WSAchievementDetail() { }

    public WSAchievementDetail(int achievementId) => this.achievementId = achievementId;

    public bool IsCompleted => GetAchievementInfo() is { } info && currentValue >= info.ValueTarget;

    public bool IsClaimable => IsCompleted && !isClaimedReward;

    /// <summary>The gold that it pays.</summary>
    public int Gold => GetAchievementInfo()!.Prizes.Select(static reward => reward?.AsRewardData?.item).Sum(static item => item?.infoId == ItemInfo.ItemID.gold ? item.quantity : 0);

    /// <summary>Hands out what it pays, once.</summary>
    public List<WSRewardData> Claim()
    {
        if (!IsClaimable) return [];
        isClaimedReward = true;
        return Rewards.Give(GetAchievementInfo()!.Prizes.Select(static reward => reward.AsRewardData), "an achievement");
    }

    public AchievementInfomation? GetAchievementInfo() => GameInformation.instance.ListAchievementConfig.GetAchievementInfo(achievementId);
}
