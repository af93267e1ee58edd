namespace Halvane.Game;

// What battles bring.
public sealed partial class WebserviceHelper
{
    static List<WSRewardData> ReceiveRewards(IEnumerable<WSRewardData?> rewards) => Rewards.Give(rewards, "a battle", quietly: true);

    /// <summary>What the player's new level brings, if the battle has raised it.</summary>
    static List<StackableItemData>? RewardsOfNewLevel(int levelBefore)
    {
        var data = DataManager.Instance;
        return data.playerData.level > levelBefore
            ? GameInformation.instance.levelUpInfos.GenerateLevelUpReward(data.playerData.level, data.mountData.originalMountType)
            : null;
    }
}
