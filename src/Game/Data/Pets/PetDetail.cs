using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>One pet of the player's.</summary>
public sealed partial class PetDetail
{
    /// <summary>Whether the player has not looked at it yet.</summary>
    public bool isNew;

    public int level, levelEvolution;
    public string id = "";
    public int exp;
    public IPetInfo.PetType petType;
    public List<PassiveSkillDetail>? _passiveSkills = [];

    /// <summary>Whether it can be neither sold nor fed to another.</summary>
    public bool isLocked;

    public int salePriceDefault = 100;

    /// <summary>False only for one that is shown before it is called.</summary>
    public bool isSummoned = true;

    public PetDetail() { }

    /// <summary>A pet at its first level.</summary>
    /// <param name="levelEvolution">Its stars; -1 for one.</param>
    public PetDetail(IPetInfo.PetType petType, string id, int levelEvolution, bool isNew)
    {
        (this.petType, this.id, this.isNew) = (petType, id, isNew);
        (level, this.levelEvolution) = (1, levelEvolution == -1 ? 1 : levelEvolution);
    }

    /// <summary>A pet as the server tells it.</summary>
    public PetDetail(WSPetDetail told, bool isNewPet)
    {
        (isNew, level, levelEvolution, id) = (isNewPet, told.level, told.levelEvolution, told.id);
        (exp, petType, isLocked) = (told.exp, told.petType, told.isLocked);
        foreach (var skill in told.passiveSkills) passiveSkills.Add(new(skill, passiveSkills.Count));
    }

    /// <summary>What the tables say about it; null for one that the game has no longer.</summary>
    public IPetInfo myInfo => GameInformation.instance.PetMasterConfig.GetPetInfo(petType)!;

    public List<PassiveSkillDetail> passiveSkills { get => _passiveSkills ??= []; set => _passiveSkills = value; }

    public ICharacterController.Element element => myInfo.element;

    public PetModelInfo? GetCurrentModelInfo() => myInfo.GetModelInfoAtEvolution(levelEvolution);
}
