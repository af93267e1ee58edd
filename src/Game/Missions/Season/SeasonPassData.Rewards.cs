using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// What its levels give.
public sealed partial class SeasonPassData
{
    public static readonly SEASON_PASS_TYPE[] Rows = Enum.GetValues<SEASON_PASS_TYPE>();

    public List<SeasonPassReward>? rewards;

    /// <summary>Weekly missions whose end the player has seen.</summary>
    public List<SeasonPassMissionInfo>? completedMissions;

    static SeasonPassRewardList Table => GameInformation.instance.seasonPassRewardList;

    public IEnumerable<SeasonPassReward> ReachedRewards => (rewards ?? []).Take(currentStep);

    public bool HasRow(SEASON_PASS_TYPE row) => row switch { SEASON_PASS_TYPE.FREE => true, SEASON_PASS_TYPE.PREMIUM => paid, _ => paidSuperPremium };

    public bool IsClaimable(SeasonPassReward level, SEASON_PASS_TYPE row) =>
        level.Index <= currentStep && HasRow(row) && level[row] is { claim: false, reward: not none };

    /// <summary>Takes what a level gives. There is no room for eggs in a full nest: then it stays where it is.</summary>
    /// <param name="chosen">What it becomes, where the player may choose.</param>
    public List<WSRewardData> Claim(SeasonPassReward level, SEASON_PASS_TYPE row, StackableItemData? chosen = null)
    {
        if (!IsClaimable(level, row) || (chosen is null ? level[row].AsRewardData() : new(chosen)) is not { } reward || !Rewards.HaveRoom([reward])) return [];
        level[row].claim = true;
        return Rewards.Give([reward], "the season");
    }

    /// <summary>What can be taken without a question: where the player may choose, he takes it himself.</summary>
    public IEnumerable<(SeasonPassReward Level, SEASON_PASS_TYPE Row)> Waiting =>
        from level in ReachedRewards
        from row in Rows
        where IsClaimable(level, row) && !ItemInfo.IsItemSelectable(level[row].reward)
        select (level, row);

    /// <summary>Takes all of it for which there is room.</summary>
    public List<WSRewardData> ClaimAll() => [.. Waiting.ToList().SelectMany(one => Claim(one.Level, one.Row))];

    /// <summary>How many levels have something to take.</summary>
    public int CountClaimable() => ReachedRewards.Count(level => Rows.Any(row => IsClaimable(level, row)));

    public void AddCompletedMission(WSOrderedMissionDetail mission) =>
        completedMissions?.Add(new() { missionDetail = mission.WiseClone(), type = mission.GetMissionInfo()?.type ?? default });

    /// <summary>Takes over from a new table how many there are, where it says so. What was taken stays taken.</summary>
    public void SyncNewSeasonPassData()
    {
        // A save from before seasons had rewards.
        if (rewards is null) ChooseRewards();
        foreach (var level in Table.rewards)
        {
            if (rewards?.Find(own => own.Index == level.Index) is not { } own) continue;
            foreach (var row in Rows)
                if (level.PoolOf(row).Append(level[row]).FirstOrDefault(one => one.overrideSaveData && one.reward == own[row].reward) is { } changed)
                    (own[row].quantity, own[row].extentData) = (changed.quantity, changed.extentData);
        }
    }

    void ChooseRewards()
    {
        // A device's clock may stand before the first season.
        var season = Math.Max(0, CompletedCycle_NewBattlePass);
        seasonIndex = Table.loopCount > 0 ? season % Table.loopCount : season;
        completedMissions = [];
        rewards = [];
        foreach (var level in Table.rewards)
        {
            var own = new SeasonPassReward { Index = level.Index, rewardGenerationMode = level.rewardGenerationMode, indexToCopyRewardFrom = level.indexToCopyRewardFrom, isPin = level.isPin };
            rewards.Add(own);
            if (level.rewardGenerationMode == RewardGenerationMode.SpecialRule1) ChooseLegend(own);
            else foreach (var row in Rows) own[row] = Choose(level, row);
            foreach (var row in Rows) own[row].claim = false;
        }
    }

    static void ChooseLegend(SeasonPassReward own)
    {
        var isEgg = World.Current.Random.Next(2) == 0;
        own.freeReward = isEgg ? new(petEgg2, 1) : new(Shard_Mossling_PetFoodSkill, 100);
        (own.premiumReward, own.superPremiumReward) = (new(isEgg ? petLegendaryEgg : Zedorur, 1), new(isEgg ? petLegendaryEgg : Zedorur, 1));
    }

    RewardInfo Choose(SeasonPassReward level, SEASON_PASS_TYPE row)
    {
        var (pool, source) = (level.PoolOf(row), rewards!.Find(own => own.Index == level.indexToCopyRewardFrom)?[row]);
        if (source is not null && level.rewardGenerationMode == RewardGenerationMode.CopyWholeRewardFromSlot) return source.Clone();
        var own = (pool.Count == 0 ? level[row] : pool[level.rewardGenerationMode switch
        {
            RewardGenerationMode.RandomizedFromPool => World.Current.Random.Next(pool.Count),
            RewardGenerationMode.RandomByMonth when Now.Month % 2 == 0 && pool.Count > 1 => 1,
            RewardGenerationMode.Loop when seasonIndex < pool.Count => seasonIndex,
            _ => 0,
        }]).Clone();
        if (source is not null && level.rewardGenerationMode == RewardGenerationMode.CopyRewardTypeFromSlot) own.reward = source.reward;
        return own;
    }
}

/// <summary>A weekly mission as it ended.</summary>
public sealed class SeasonPassMissionInfo
{
    public WSOrderedMissionDetail? missionDetail;
    public MissionInfomation.MissionValueType type;
}
