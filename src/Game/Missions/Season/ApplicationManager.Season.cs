using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

// What a season leaves behind comes by mail.
public sealed partial class ApplicationManager
{
    const int SecondsOfRewards = 7 * 24 * 60 * 60;

    /// <summary>Begins a season anew. What weekly missions would still have brought counts for the old one.</summary>
    public static void ResetSeasonPass()
    {
        var data = DataManager.Instance;
        data.playerData.SeasonPass.Reset(() =>
        {
            data.playerData.SeasonPass.AddPoints(CollectPointsFromUnclaimedMissions());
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
            Post(reward, SecondsOfRewards);
        }
    }

    /// <summary>What weekly missions that are done would still have added to the season. All else that they pay is sent.</summary>
    public static int CollectPointsFromUnclaimedMissions()
    {
        var points = 0;
        foreach (var mission in DataManager.Instance.missionData.CurrentWeeklyMissions.SelectMany(static week => week ?? []))
        {
            if (mission is not { IsCompleted: true, isClaimedReward: false } || mission.GetMissionInfo() is not { } info) continue;
            foreach (var (item, count) in info.rewards)
            {
                if (item == ItemID.SeasonPoint) points += count;
                else if (item is { } other) Post(new(other, count), MailDetail.DefaultTimeLeft);
            }
        }
        return points;
    }

    static void Post(WSRewardData reward, int seconds) =>
        DataManager.Instance.mailBoxData.CreateAndAddNewMail(Constant.ProductName, MailDetail.MailType.SeasonPassReward, reward, seconds);
}
