namespace Halvane.Game;

// Missions that are done. Who asks hands out what they pay.
public sealed partial class WebserviceHelper
{
    public void ClaimMissionReward(WSOrderedMissionDetail mission, Answered<WSClaimMissionRewardResponse> onFinished)
    {
        var (data, rules) = (DataManager.Instance, GameInformation.instance);
        var answer = new WSClaimMissionRewardResponse();
        // A second tap that came too soon pays nothing.
        if (!mission.isClaimedReward && mission.GetMissionInfo() is { } info)
        {
            mission.isClaimedReward = true;
            data.playerData.SeasonPass.AddPoints(info.GetTotalWorth((int)ItemInfo.ItemID.SeasonPoint));
            var (level, exp) = (data.playerData.level, data.playerData.exp + info.GetTotalWorth((int)ItemInfo.ItemID.exp));
            for (; !rules.isLevelMaxed(level) && exp >= rules.GetExpForLevel(level); level++) exp -= rules.GetExpForLevel(level);
            if (level > data.playerData.level) answer.levelUpRewards = rules.levelUpInfos.GenerateLevelUpReward(level, data.mountData.originalMountType);
        }
        onFinished(true, null, answer);
    }
}
