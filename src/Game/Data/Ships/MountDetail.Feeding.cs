using static Halvane.Game.FeedMountResult;

namespace Halvane.Game;

// Growing by levels.
public sealed partial class MountDetail
{
    /// <summary>The element's shards that the next level takes.</summary>
    public WSRewardData GetShardUpgrade() => new(DataHelper.ConvertToShardElementItem(element), Costs.GetUpgradeShardCost(level + 1));

    public bool HasEnoughShardToUpgrade => HasShards(Costs.GetUpgradeShardCost(level + 1));

    /// <summary>Feeds the ship, for gold and shards of its element. Whoever calls this saves.</summary>
    /// <param name="isGift">Costs nothing.</param>
    public FeedMountResult Feed(int experience, bool isGift = false)
    {
        // So much experience comes for one gold.
        var price = GoldNeedToUpLevel > 0 ? experience / Math.Max(1, ExpLimit / GoldNeedToUpLevel) : 0;
        var status = !hasSummoned ? Status.NotBeSummonedYet
            : IsMaxLevel ? Status.MaxLevel
            : isGift ? Status.Successful
            : Player.gold < price ? Status.NotEnoughGold
            : !HasEnoughShardToUpgrade ? Status.NotEnoughSoulStone : Status.Successful;
        if (status != Status.Successful) return new(status, level, exp);

        var (before, shards) = (level, GetShardUpgrade().item!);
        for (exp += experience; !IsMaxLevel && ExpLimit is > 0 and var need && exp >= need; level++) exp -= need;
        if (IsMaxLevel) exp = 0;
        if (!isGift)
        {
            DataHelper.UpdateBalance(Player, ItemInfo.ItemID.gold, -price);
            DataHelper.UpdateBalance(Player, shards.infoId, -shards.quantity);
        }
        CountLevels(before);
        return new(Status.Successful, level, exp);
    }

    /// <summary>Tells of the levels that it has gained, however it did. Some achievements count the ships that have come to one.</summary>
    void CountLevels(int before)
    {
        LiveOpsActivity.ShipLeveledUp(this, level - before);
        Count(MountData.AchivementPellit50LevelCompareValue, AchievementValueType.Pellit50Level);
        Count(MountData.AchivementPellit100LevelCompareValue, AchievementValueType.Vazaruda100Level);

        void Count(int reached, AchievementValueType achievement)
        {
            if (before < reached && level >= reached) DataManager.Instance.achievementData.AddValueToAchievement(achievement, 1);
        }
    }
}
