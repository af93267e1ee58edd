using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The player's pets as the server tells them.</summary>
public sealed class WSPetData
{
    public List<WSPetDetail> listPetDetail = [];
    public List<PetShard>? petShards;
    public string? listPetDetailStr;
    public string? petOnLeftId = "-1", petOnRightId = "-1";
    public BasicSlotInfo? basicSlotPetInfo;
    public int countTimeExtendSlotPet;
}

/// <summary>One pet, in a reward or in the player's hands.</summary>
public sealed class WSPetDetail
{
    public int level = 1, levelEvolution = 1;
    public string id = "";
    public int exp;
    public IPetInfo.PetType petType;
    public List<WSPassiveSkillDetail> passiveSkills = [];
    public bool isLocked;

    public WSPetDetail() { }

    public WSPetDetail(PetDetail pet)
    {
        (level, levelEvolution, id, exp, petType, isLocked) = (pet.level, pet.levelEvolution, pet.id, pet.exp, pet.petType, pet.isLocked);
        passiveSkills = [.. pet.passiveSkills.Select(skill => new WSPassiveSkillDetail { type = skill.myType, level = skill.level })];
    }

    public WSPetDetail Clone()
    {
        var copy = (WSPetDetail)MemberwiseClone();
        copy.passiveSkills = [.. (passiveSkills ?? []).Select(skill => new WSPassiveSkillDetail { type = skill.type, level = skill.level })];
        return copy;
    }
}

public sealed class WSPassiveSkillDetail
{
    public IPassiveSkillInfo.Type type;
    public int level;
}

public sealed class WSRerollPassiveSkillPetResponse : WSBaseDataResponse
{
    /// <summary>One for each skill that was to be drawn anew, in their order.</summary>
    public List<IPassiveSkillInfo.Type>? listPassiveSkillAfterRerolling;

    public int diamond;
}
