using Halvane.Game.Battle;
using static Halvane.Game.IPetInfo;

namespace Halvane.Game;

public static partial class UtilitiesForWebserviceOffline
{
    const int LevelsForOneStar = 10;

    /// <summary>A new pet, with a skill for each of its stars, drawn by chance. Food is as rich as its stars allow, and knows nothing.</summary>
    /// <param name="levelEvolution">Its stars; -1 for those that its kind hatches with.</param>
    public static WSPetDetail CreateNewPetDetail(PetType petType, int levelEvolution, Random? stream = null)
    {
        var info = GameInformation.instance.PetMasterConfig.GetPetInfo(petType)!;
        var pet = new WSPetDetail { petType = petType, levelEvolution = levelEvolution >= 0 ? levelEvolution : info.rarityValue };
        if (petType is PetType.PetFoodExp or PetType.PetFoodSkill) pet.level = pet.levelEvolution * LevelsForOneStar;
        while (pet.passiveSkills.Count < pet.levelEvolution && DrawPassiveSkill(info, pet.passiveSkills.ConvertAll(static skill => skill.type), stream) is { } skill)
            pet.passiveSkills.Add(skill);
        return pet;
    }

    /// <summary>A skill that the pet may learn and does not know yet; null when it knows them all.</summary>
    public static WSPassiveSkillDetail? DrawPassiveSkill(IPetInfo pet, IReadOnlyCollection<IPassiveSkillInfo.Type> known, Random? stream = null)
    {
        var others = pet.poolSkill.Except(known).ToArray();
        return others.Length == 0 ? null : new() { type = others[(stream ?? World.Current.Random).Next(others.Length)], level = 1 };
    }
}
