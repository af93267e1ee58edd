using Halvane.Framework;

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

    /// <summary>The best pet at home that could fly on a free side; null where there is none of both.</summary>
    public PetDetail? FindPassenger()
    {
        var (left, right) = (currentPetOnLeftDetail, currentPetOnRightDetail);
        return left is not null && right is not null ? null : BestAtHome(pet => pet.petType != (left ?? right)?.petType);
    }

    /// <summary>The best of those pets at home that could come along.</summary>
    public PetDetail? BestAtHome(Func<PetDetail, bool> fits) => listPetDetail.Where(pet => pet is { IsFood: false, IsAway: false, IsEquipped: false } && fits(pet))
        .OrderByDescending(static pet => pet.level).ThenByDescending(static pet => pet.levelEvolution).ThenByDescending(static pet => pet.myInfo.Rarity).ThenByDescending(static pet => pet.petType).FirstOrDefault();

    /// <summary>Adds a new pet. Whoever calls this saves.</summary>
    public PetDetail AddNewPet(IPetInfo.PetType petType, int levelEvolution, bool needLogEvent) =>
        AddNewPet(new PetDetail(petType, "", levelEvolution, isNew: true), needLogEvent);

    public PetDetail AddNewPet(PetDetail pet, bool needLogEvent)
    {
        pet.id = $"{currentIdCreated++}";
        listPetDetail.Add(pet);
        DataManager.Instance.mosslingdexData.AddToMyMosslingDex(pet.petType);
        if (needLogEvent) AnalyticEventManager.LogEvent("pet_summon", new Dictionary<string, string> { ["pet_type"] = $"{(int)pet.petType}" });
        return pet;
    }

    /// <summary>Lets a pet fly on the left instead of whichever did. Two of a kind don't fly together.</summary>
    public void SetPetOnLeftSlot(PetDetail pet, Action? onEquipPetSuccessfully = null)
    {
        if (!MayFlyBeside(pet, currentPetOnRightDetail)) return;
        currentPetOnLeftDetail = pet;
        Joined(onEquipPetSuccessfully);
    }

    public void SetPetOnRightSlot(PetDetail pet, Action? onEquipPetSuccessfully = null)
    {
        if (!MayFlyBeside(pet, currentPetOnLeftDetail)) return;
        currentPetOnRightDetail = pet;
        Joined(onEquipPetSuccessfully);
    }

    public void SetUnEquipPetOnLeft(Action? onUnEquipPetSuccessfully = null)
    {
        if (currentPetOnLeftDetail is null) return;
        currentPetOnLeftDetail = null;
        SquadChanged(onUnEquipPetSuccessfully);
    }

    public void SetUnEquipPetOnRight(Action? onUnEquipPetSuccessfully = null)
    {
        if (currentPetOnRightDetail is null) return;
        currentPetOnRightDetail = null;
        SquadChanged(onUnEquipPetSuccessfully);
    }

    /// <summary>Lends a pet until the battle is over.</summary>
    public void SetTempPet(PetDetail? pet, bool isLeft)
    {
        if (isLeft) _currentPetOnLeftDetail = pet;
        else _currentPetOnRightDetail = pet;
    }

    public void ResetTempPet() => (_currentPetOnLeftDetail, _currentPetOnRightDetail) = (null, null);

    static bool MayFlyBeside(PetDetail pet, PetDetail? other)
    {
        if (pet.IsFood) return false;
        var (isAway, isTwin) = (pet.IsAway, other?.petType == pet.petType);
        if (isAway) PopupManager.Instance.CreateToast(PetDetail.AwayText, "patrol");
        else if (isTwin) PopupManager.Instance.CreateToast(Texts.Get("Error/DuplicatePet"), "info");
        return !isAway && !isTwin;
    }

    static void Joined(Action? onSuccess)
    {
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.EquipPet, 1));
        SquadChanged(onSuccess);
    }

    static void SquadChanged(Action? onSuccess)
    {
        EventSystemServiceStatic.DispatchAll(GameConstant.OnEquipDrone);
        DataManager.ExecuteSave();
        onSuccess?.Invoke();
    }
}
