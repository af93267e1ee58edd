namespace Halvane.Game;

// The pets that the player has, and the two that fly with the ship.
public sealed partial class PetData
{
    /// <summary>The pet on the left; a battle may lend another.</summary>
    public PetDetail? currentPetOnLeftDetail
    {
        get => petOnLeftId == NoPet ? _currentPetOnLeftDetail : _currentPetOnLeftDetail ??= GetPetDetail(petOnLeftId);
        set => (_currentPetOnLeftDetail, petOnLeftId) = (value, value?.id ?? NoPet);
    }

    public PetDetail? currentPetOnRightDetail
    {
        get => petOnRightId == NoPet ? _currentPetOnRightDetail : _currentPetOnRightDetail ??= GetPetDetail(petOnRightId);
        set => (_currentPetOnRightDetail, petOnRightId) = (value, value?.id ?? NoPet);
    }

    public PetDetail? GetPetDetail(string id) => listPetDetail.Find(pet => pet.id == id);

    public PetDetail? GetPetDetail(IPetInfo.PetType petType) => listPetDetail.Find(pet => pet.petType == petType);

    /// <summary>Adds a new pet. Whoever calls this saves.</summary>
    public PetDetail AddNewPet(IPetInfo.PetType petType, int levelEvolution, bool needLogEvent) =>
        AddNewPet(new PetDetail(petType, "", levelEvolution, isNew: true), needLogEvent);

    public PetDetail AddNewPet(PetDetail pet, bool needLogEvent)
    {
        pet.id = $"{currentIdCreated++}";
        listPetDetail.Add(pet);
        DataManager.Instance.mosslingdexData.AddToMyMosslingDex(pet.petType);
        if (needLogEvent) Unbuilt.Call("reports a new pet to the analytics");
        return pet;
    }

    /// <summary>Lends a pet until the battle is over.</summary>
    public void SetTempPet(PetDetail? pet, bool isLeft)
    {
        if (isLeft) _currentPetOnLeftDetail = pet;
        else _currentPetOnRightDetail = pet;
    }

    public void ResetTempPet() => (_currentPetOnLeftDetail, _currentPetOnRightDetail) = (null, null);
}
