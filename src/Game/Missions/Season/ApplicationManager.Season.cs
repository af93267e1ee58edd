using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

// What a season leaves behind comes by mail.
public sealed partial class ApplicationManager
{
    const int SecondsOfRewards = 7 * 24 * 60 * 60;

    /// <summary>Begins a season anew. What missions that are done would still have brought counts for the old one.</summary>
    public static void ResetSeasonPass()
    {
        var data = DataManager.Instance;
        data.playerData.SeasonPass.Reset(() =>
        {
            // A season ends with a day.
            if (data.missionData.IsDailyMissionOn) data.missionData.ResetIfOver();
            data.playerData.SeasonPass.AddPoints(CollectPointsFromUnclaimedMissions(data.missionData.CurrentWeeklyMissions.SelectMany(static week => week ?? [])));
            AddUnclaimedRewards();
        }, data.RepopulateWeeklyMissionCache);
    }

    /// <summary>Sends what the player has reached and not taken. Helps that end with the season are lost.</summary>
    public static void AddUnclaimedRewards()
    {
        var season = DataManager.Instance.playerData.SeasonPass;
        foreach (var level in season.ReachedRewards)
            foreach (var row in SeasonPassData.Rows)
                if (season.IsClaimable(level, row) && IsItemACollectibleReward(level[row].reward)) SendSeasonPassRewardToMail(level[row]);
    }

    /// <summary>Pets and equipment come one by one.</summary>
    public static void SendSeasonPassRewardToMail(RewardInfo rewardInfo)
    {
        var mails = rewardInfo.IsPet || rewardInfo.IsEquipment ? rewardInfo.quantity : 1;
        for (var i = 0; i < mails; i++)
        {
            var reward = rewardInfo.AsRewardData()!;
            (reward.petCount, reward.equipmentCount) = (1, 1);
            Post(reward);
        }
    }

    /// <summary>Missions whose time is up pay by themselves what the player has not taken: season points are the answer, all else comes by mail.</summary>
    public static int CollectPointsFromUnclaimedMissions(IEnumerable<WSOrderedMissionDetail> over)
    {
        var (points, left) = (0, new List<WSRewardData>());
        foreach (var mission in over)
        {
            if (mission is not { IsCompleted: true, isClaimedReward: false } || mission.GetMissionInfo() is not { } info) continue;
            mission.isClaimedReward = true;
            foreach (var reward in info.Prizes)
            {
                if (reward.rewardItem == ItemID.SeasonPoint) points += reward.numberOfRewardItem;
                else if (reward.AsRewardData is { } other) left.Add(other);
            }
        }
        DataManager.Instance.mailBoxData.SendLeft("Season/Missions", "Season/MissionsLetter", left);
        return points;
    }

    static void Post(WSRewardData reward) =>
        DataManager.Instance.mailBoxData.CreateAndAddNewMail(Constant.ProductName, MailDetail.MailType.SeasonPassReward, reward, SecondsOfRewards);
}
