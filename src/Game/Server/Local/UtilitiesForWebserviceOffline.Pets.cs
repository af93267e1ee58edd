using Halvane.Game.Battle;
using static Halvane.Game.IPetInfo;

namespace Halvane.Game;

public static partial class UtilitiesForWebserviceOffline
{
    const int LevelsForOneStar = 10;

    /// <summary>Where among the skills that it may learn the one stands that every Roundabat has from the egg on.</summary>
    const int OwnSkillOfRoundabat = 16;

    /// <summary>A new pet, with a skill for each of its stars, drawn by chance. Food is as rich as its stars allow, and knows nothing.</summary>
    /// <param name="levelEvolution">Its stars; -1 for those that its kind hatches with.</param>
    /// <returns>Null, and an error in the log, for a pet that the game doesn't have.</returns>
    public static WSPetDetail? CreateNewPetDetail(PetType petType, int levelEvolution = -1, Random? stream = null) =>
        FillPetDetail(new() { petType = petType, levelEvolution = levelEvolution }, stream);

    /// <summary>Draws what a pet is missing; the skills that it has stay.</summary>
    public static WSPetDetail? FillPetDetail(WSPetDetail pet, Random? stream = null)
    {
        if (GameInformation.instance.PetMasterConfig.GetPetInfo(pet.petType) is not { } info)
        {
            Log.Error($"PetInfo is Null - {pet.petType}");
            return null;
        }
        var filled = pet.Clone();
        if (filled.levelEvolution < 1) filled.levelEvolution = StarsFromTheEgg(info);
        if (filled.petType is PetType.PetFoodExp or PetType.PetFoodSkill)
        {
            filled.level = filled.levelEvolution * LevelsForOneStar;
            return filled;
        }
        filled.level = Math.Max(1, filled.level);
        // A newer server may send some that this version has not learned yet.
        filled.passiveSkills.RemoveAll(static skill => !Enum.IsDefined(skill.type));
        // A kind that would run out of skills on the way to its last star learns none.
        if (info.poolSkill.Count < PetData.levelEvolutionMax) return filled;
        while (filled.passiveSkills.Count < filled.levelEvolution && NextSkill(info, filled, stream) is { } skill) filled.passiveSkills.Add(skill);
        return filled;
    }

    /// <summary>A skill that the pet may learn and does not know yet; null when it knows them all.</summary>
    public static WSPassiveSkillDetail? DrawPassiveSkill(IPetInfo pet, IReadOnlyCollection<IPassiveSkillInfo.Type> known, Random? stream = null)
    {
        var others = pet.poolSkill.Except(known).ToArray();
        return others.Length == 0 ? null : new() { type = others[(stream ?? World.Current.Random).Next(others.Length)], level = 1 };
    }

    static WSPassiveSkillDetail? NextSkill(IPetInfo info, WSPetDetail pet, Random? stream) =>
        info.petType == PetType.Pet_15 && pet.passiveSkills.Count == 0 && info.poolSkill.Count > OwnSkillOfRoundabat
            ? new() { type = info.poolSkill[OwnSkillOfRoundabat], level = 1 }
            : DrawPassiveSkill(info, pet.passiveSkills.ConvertAll(static skill => skill.type), stream);

    static int StarsFromTheEgg(IPetInfo info) =>
        DataManager.Instance.mosslingdexData.ListDroneRarity.ElementAtOrDefault(info.rarityValue - 1)?.baseEvolution ?? info.rarityValue;
}
