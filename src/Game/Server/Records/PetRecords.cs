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
}

public sealed class WSPassiveSkillDetail
{
    public IPassiveSkillInfo.Type type;
    public int level;
}
