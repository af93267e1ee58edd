using static Halvane.Game.IMountInfo;
using static Halvane.Game.IPetInfo;

namespace Halvane.Game.Debug.Lab;

// Who flies.
public sealed partial class TestGamePlay
{
    public void OpenListMount() => TestGamePlay_List.OfShips(ship => Choose(ref currentMount, ship));

    public void OpenListPetLeft() => TestGamePlay_List.OfPets(pet => Choose(ref currentPetLeft, pet));

    public void OpenListPetRight() => TestGamePlay_List.OfPets(pet => Choose(ref currentPetRight, pet));

    public void OpenListPartnerMount() => TestGamePlay_List.OfShips(ship => ChoosePartner(ref currentPartnerMount, ship));

    public void OpenListPartnerPetLeft() => TestGamePlay_List.OfPets(pet => ChoosePartner(ref currentPartnerPetLeft, pet));

    public void OpenListPartnerPetRight() => TestGamePlay_List.OfPets(pet => ChoosePartner(ref currentPartnerPetRight, pet));

    void Choose<T>(ref T seat, T one)
    {
        UseAccountLoadout = false;
        ChoosePartner(ref seat, one);
        RefreshUserDataStatus();
    }

    void ChoosePartner<T>(ref T seat, T one)
    {
        seat = one;
        ShowTeam();
    }

    void ReadLoadoutFromAccount()
    {
        var (ships, pets) = (Player.mountData, Player.petData);
        currentMount = ships.currentMountType;
        panelMountDetail.SetDataFirst(ships.currentMountDetail);
        currentPetLeft = Read(pets.currentPetOnLeftDetail, panelPetLeftDetail);
        currentPetRight = Read(pets.currentPetOnRightDetail, panelPetRightDetail);

        static PetType Read(PetDetail? pet, TestGamePlay_PanelPetDetail panel)
        {
            if (pet is null) return PetType.None;
            panel.SetDataFirst(pet);
            return pet.petType;
        }
    }

    /// <summary>Makes those who were chosen the player's: the ship is his, and of pets he has no others.</summary>
    void ApplyTestLoadout()
    {
        var (ships, pets) = (Player.mountData, Player.petData);
        var own = RecordOf(currentMount);
        own.ForcedSummon(sendNotification: true);
        ships.currentMountDetail = panelMountDetail.GetData(own) ?? own;

        pets.listPetDetail = [];
        pets.currentPetOnLeftDetail = Add(currentPetLeft, panelPetLeftDetail);
        pets.currentPetOnRightDetail = Add(currentPetRight, panelPetRightDetail);
        if (currentPartnerMount == MountType.None) return;
        panelPartnerMountDetail.GetData(RecordOf(currentPartnerMount));
        Add(currentPartnerPetLeft, panelPartnerPetLeftDetail);
        Add(currentPartnerPetRight, panelPartnerPetRightDetail);

        MountDetail RecordOf(MountType type) => ships.GetMountDetail(type) ?? ships.AddNewMount(type)!;

        PetDetail? Add(PetType type, TestGamePlay_PanelPetDetail panel)
        {
            if (type == PetType.None) return null;
            var added = pets.AddNewPet(type, -1, needLogEvent: true);
            return panel.GetData(added) ?? added;
        }
    }

    /// <summary>Takes all ships from the player, and all that they have learnt.</summary>
    public void LockAllShips()
    {
        foreach (var ship in Player.mountData.listMountDetail)
        {
            (ship.levelEvolution, ship.level, ship.hasSummoned) = (1, 1, false);
            foreach (var effect in ship.bonusEffects) effect.unLocked = false;
        }
    }

    /// <summary>Gives him all of them at their best.</summary>
    public void MaxAllShips()
    {
        foreach (var ship in Player.mountData.listMountDetail)
        {
            (ship.hasSummoned, ship.levelEvolution) = (true, ship.LevelEvolutionMax);
            ship.level = ship.LevelMax;
            foreach (var effect in ship.bonusEffects) effect.Unlock(ship.LevelEvolutionMax);
        }
    }
}
