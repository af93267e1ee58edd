namespace Halvane.Game;

/// <summary>A ship with its two pets.</summary>
public sealed class SquadData
{
    public MountDetail? mountDetail;
    public PetDetail? leftPet, rightPet;
}

public enum SquadStatus { NONE, AVAILABLE, WAITING_UNLOCK, LOCKED }

// There is one squad: the ship in use and the pets beside it.
public static partial class DataHelper
{
    public static SquadData GetSquadData(int index)
    {
        var pets = DataManager.Instance.petData;
        return new()
        {
            mountDetail = DataManager.Instance.mountData.GetMountFormation(index),
            leftPet = pets.currentPetOnLeftDetail,
            rightPet = pets.currentPetOnRightDetail,
        };
    }

    /// <summary>The squad that a pet flies in; -1 for none.</summary>
    public static int DroneOfSquad(PetDetail? pet)
    {
        var pets = DataManager.Instance.petData;
        return pet is not null && (pet == pets.currentPetOnLeftDetail || pet == pets.currentPetOnRightDetail) ? 0 : -1;
    }

    public static SquadStatus GetSquadStatus(int index) => index switch
    {
        < 1 => SquadStatus.AVAILABLE,
        1 => SquadStatus.WAITING_UNLOCK,
        _ => SquadStatus.LOCKED,
    };

    /// <summary>Takes a pet out of the squad.</summary>
    public static void RemoveDroneOnAllSquad(string petId)
    {
        var pets = DataManager.Instance.petData;
        if (pets.petOnLeftId == petId) pets.SetUnEquipPetOnLeft();
        else if (pets.petOnRightId == petId) pets.SetUnEquipPetOnRight();
    }
}
