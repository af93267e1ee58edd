namespace Halvane.Game;

/// <summary>All pets that there are.</summary>
public sealed class DOListPet
{
    Dictionary<IPetInfo.PetType, IPetInfo> byType = [];

    public List<IPetInfo> listPetData { get; init; } = [];

    /// <summary>Those that are in the game.</summary>
    public IEnumerable<IPetInfo> ListPetData => listPetData.Where(pet => pet.rarityValue > 0);

    public IEnumerable<IPetInfo.PetType> ListGlobalMosslingdexPetTypes => from pet in ListPetData where pet.canAddGlobalMosslingdex select pet.petType;

    public IPetInfo? GetPetInfo(IPetInfo.PetType petType)
    {
        // Some may have joined since.
        if (byType.Count != listPetData.Count) byType = listPetData.ToDictionary(static pet => pet.petType);
        return byType.GetValueOrDefault(petType) is { rarityValue: > 0 } pet ? pet : null;
    }

    /// <summary>Stands for another player's pet that this version doesn't know, always the same one.</summary>
    public IPetInfo? GetRandomPetInfo(int petIndex) =>
        DOListShip.StandIn([.. ListPetData.Where(static pet => pet.petType is not (IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill))], petIndex);
}

public sealed partial class GameInformation
{
    public DOListPet PetMasterConfig => Table<DOListPet>("pets");
}
