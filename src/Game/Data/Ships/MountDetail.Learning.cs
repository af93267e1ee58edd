/*
 * Buys a skill one level at a time, with the ship's own soul stones and the player's gold. The
 * public checks pick the skill list and the cost functions and leave the decision to Check. The
 * upgrades run that check again, then pay, write the new level and end in Learned, which updates
 * levelSkills, reports the progress and saves.
 */
using Halvane.Game.Battle;
using static Halvane.Game.UpgradeSkillMountResult;

namespace Halvane.Game;

// Skills grow for gold and soul stones.
public sealed partial class MountDetail
{
    public UpgradeSkillMountResult CheckUpgradePassiveSkill(PassiveSkillDetail? skill) => passiveSkills.Count == 0 ? new(Status.SkillIsNull)
        : Check(skill is not null && passiveSkills.Contains(skill), skill?.unLocked, skill?.IsMaxLevel, skill?.ValidatedLevel ?? 0,
            MountData.SoulStoneNeedToUpgradePassiveSkill, MountData.GoldNeedToUpgradePassiveSkill);

    public UpgradeSkillMountResult CheckUpgradeActiveSkill(ActiveSkillDetail? skill) => activeSkills.Count == 0 ? new(Status.SkillIsNull)
        : Check(skill is not null && activeSkills.Contains(skill), skill?.unLocked, skill?.IsMaxLevel, skill?.ValidatedLevel ?? 0,
            MountData.SoulStoneNeedToUpgradeActiveSkill, MountData.GoldNeedToUpgradeActiveSkill);

    public UpgradeSkillMountResult UpgradePassiveSkill(PassiveSkillDetail skill)
    {
        var result = CheckUpgradePassiveSkill(skill);
        if (result.status != Status.Successful) return result;
        // The price is taken before the level is written, so that it is asked for with the same
        // ValidatedLevel as in the check.
        Pay(MountData.SoulStoneNeedToUpgradePassiveSkill(skill.ValidatedLevel), MountData.GoldNeedToUpgradePassiveSkill(skill.ValidatedLevel));
        skill.level = result.newLevel;
        return Learned(result);
    }

    public UpgradeSkillMountResult UpgradeActiveSkill(ActiveSkillDetail skill)
    {
        var result = CheckUpgradeActiveSkill(skill);
        if (result.status != Status.Successful) return result;
        Pay(MountData.SoulStoneNeedToUpgradeActiveSkill(skill.ValidatedLevel), MountData.GoldNeedToUpgradeActiveSkill(skill.ValidatedLevel));
        skill.level = result.newLevel;
        return Learned(result);
    }

    /// <summary>
    /// The order of the tests decides the answer: a null skill counts as not owned, and if both
    /// stones and gold are short, the stones are reported. With reached 3, a cost of 10 stones and
    /// 8 in hand, it gives NotEnoughSoulStone with newLevel 4, so a new level alone is no sign of
    /// success.
    /// </summary>
    UpgradeSkillMountResult Check(bool isOwn, bool? isUnlocked, bool? isMax, int reached, Func<int, int> stones, Func<int, int> gold) =>
        !hasSummoned ? new(Status.NotBeSummonedYet)
        : !isOwn ? new(Status.IndexSkillIsWrong)
        : isUnlocked != true ? new(Status.IndexSkillIsNotUnlocked)
        : isMax == true ? new(Status.IndexSkillIsMax, reached)
        : new(soulStone < stones(reached) ? Status.NotEnoughSoulStone : Player.gold < gold(reached) ? Status.NotEnoughGold : Status.Successful, reached + 1);

    void Pay(int stones, int gold)
    {
        soulStone -= stones;
        DataHelper.UpdateBalance(Player, ItemInfo.ItemID.gold, -gold);
    }

    UpgradeSkillMountResult Learned(UpgradeSkillMountResult result)
    {
        // Comes before the save, so that levelSkills already agrees with the skill that has just
        // grown.
        SyncLevelSkills();
        if (IsMaxAllActiveSkills && IsMaxAllPassiveSkills) DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.PellitMaxSkill, 1);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.UpgrageSkillPellit, 1));
        DataManager.ExecuteSave();
        return result;
    }
}
