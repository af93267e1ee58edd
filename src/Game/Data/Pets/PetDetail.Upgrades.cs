/*
 * Raises a pet's level, stars or a passive skill at the cost of gold and other pets. Leveling,
 * Evolve and UpgradePassiveSkill first ask their check, and a refusal is returned with nothing
 * changed. Otherwise they write the new values to the pet, then call Pay, which saves, so those
 * values must be set before it.
 */
using Halvane.Game.Battle;
using static Halvane.Game.AchievementValueType;

namespace Halvane.Game;

// Makes it stronger. The other pets are gone afterwards, and so is the gold.
public sealed partial class PetDetail
{
    const int StarsOfAchievement = 5;

    static AchievementData Achievements => DataManager.Instance.achievementData;

    public LevelingPetResult Leveling(IReadOnlyCollection<PetDetail> sacrifices)
    {
        // Without a meal bonus, a level 3 PetFoodExp with no exp gives 200 + 400 = 600, which
        // takes a one-star pet from level 1 to 3 for 60 gold.
        var result = CheckLeveling(sacrifices);
        if (!result.IsSuccessful) return result;
        // Must come before the new level is written, or the difference would be 0.
        LiveOpsActivity.PetLeveledUp(petType, result.newLevel - level);
        (level, exp) = (result.newLevel, result.newExp);
        Pay(result, sacrifices);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.FeedPet, sacrifices.Count));
        Report("pet_level_up", "level", level);
        return result;
    }

    /// <summary>Gives it another star, with which it learns a new skill.</summary>
    public EvolvePetResult Evolve(IReadOnlyCollection<PetDetail> sacrifices)
    {
        var result = CheckEvolve(sacrifices);
        if (!result.IsSuccessful) return result;
        (levelEvolution, exp) = (result.newLevelEvolution, 0);
        // Stars rise by one at a time, so this counts a pet once, on its step from 4 to 5.
        if (levelEvolution == StarsOfAchievement) Achievements.AddValueToAchievement(Pet5Stars, 1);
        var learned = UtilitiesForWebserviceOffline.DrawPassiveSkill(myInfo, passiveSkills.ConvertAll(static skill => skill.myType));
        // The count is read before the skill is added, so it is the new skill's index.
        if (learned is not null) passiveSkills.Add(new(learned, passiveSkills.Count));
        Pay(result, sacrifices);
        LiveOpsActivity.DroneEvolved(petType);
        Report("pet_evolve", "star", levelEvolution);
        return result with { listPassiveSkillUnlocked = learned is null ? [] : [passiveSkills[^1]] };
    }

    public UpgradePassiveSkillPetResult UpgradePassiveSkill(PassiveSkillDetail skill, IReadOnlyCollection<PetDetail> sacrifices)
    {
        var result = CheckUpgradePassiveSkill(skill, sacrifices);
        if (!result.IsSuccessful) return result;
        skill.level = result.newLevel;
        // Comes before the count below, so that the eaten pet is no longer in it.
        Pay(result, sacrifices);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.UpgradeSkillPet, 1));
        // Another star brings another skill, but not another pet.
        Achievements.SetValueToAchievement(PetMaxSkill, Pets.listPetDetail.Count(static pet => pet.HasMasteredAllSkills));
        return result;
    }

    /// <summary>
    /// TrueForAll is true for an empty list, hence the count.
    /// </summary>
    bool HasMasteredAllSkills => passiveSkills.Count > 0 && passiveSkills.TrueForAll(static skill => skill.IsMaxLevel);

    /// <summary>Protects it from being sold or eaten, or no longer.</summary>
    public void SetLockStatus()
    {
        isLocked = !isLocked;
        DataManager.ExecuteSave();
    }

    static void Pay(PetUpgradeResult result, IReadOnlyCollection<PetDetail> sacrifices)
    {
        DataHelper.UpdateBalance(DataManager.Instance.playerData, ItemInfo.ItemID.gold, -result.goldNeeded);
        // RemovePet keeps a locked pet and only logs it; the checks have refused those already.
        foreach (var pet in sacrifices) Pets.RemovePet(pet);
        DataManager.ExecuteSave();
    }

    void Report(string name, string what, int value) =>
        AnalyticEventManager.LogEvent(name, new Dictionary<string, string> { ["pet_type"] = $"{(int)petType}", [what] = $"{value}" });
}
