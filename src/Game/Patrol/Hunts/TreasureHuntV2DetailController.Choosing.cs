namespace Halvane.Game;

// Who goes: one place after the other is filled with a pet that it asks for.
public sealed partial class TreasureHuntV2DetailController
{
    int _selectedDronePointer;
    IReadOnlyList<PetDetail> candidates = [];
    RowKind? rows;

    SelectedDroneCell Current => _selectedDrones[_selectedDronePointer];

    public bool VerifyHuntingCondition => _selectedDrones.All(static place => place.Data is not null);

    /// <summary>Those at home who are free to go, the strongest first.</summary>
    IEnumerable<PetDetail> AtHome()
    {
        var away = DataManager.Instance.TreasureHuntV2Data.ParticipatedDronesList.Concat(_selectedDrones.Select(static place => place.Data).OfType<LightweightDroneInfo>()).Select(static drone => drone.ID).ToHashSet();
        return from pet in DataManager.Instance.petData.listPetDetail
               where pet.isSummoned && !pet.IsEquipped && !away.Contains(pet.id)
               orderby pet.levelEvolution descending, pet.level descending
               select pet;
    }

    void RefreshIdleDronesCells()
    {
        var isReady = _data.State == TreasureLandV2State.ReadyToHunt;
        foreach (var place in _selectedDrones)
        {
            place.SetPointerBorderEnabled(isReady && place == Current);
            place.button.interactable = isReady;
        }
        candidates = isReady ? [.. AtHome().Where(Current.RequirementData.IsDroneMeetRequirement)] : [];
        rows ??= CellRows.Of(IdleSide, static () => InventoryPetCellUI.Cell(IdleSide), (cell, index) => Fill(cell, candidates.ElementAtOrDefault(index)));
        idle.SceneObject.SetActive(candidates.Count > 0);
        idle.Show(CellRows.For(candidates.Count), rows);
        nobody.SceneObject.SetActive(isReady && candidates.Count == 0 && !VerifyHuntingCondition);
        nobody.text = Texts.Get("TreasureHuntV2/NobodyFits");
        _btnStart.interactable = VerifyHuntingCondition;
    }

    void Fill(InventoryPetCellUI cell, PetDetail? pet)
    {
        cell.SceneObject.SetActive(pet is not null);
        cell.Init(pet, tapped: tapped => OnIdleDroneSelection(tapped, cell.Rect));
    }

    void OnIdleDroneSelection(PetDetail pet, RectTransform from)
    {
        Current.SetDroneData(LightweightDroneInfo.Of(pet));
        Current.FlyIn(from);
        GoOn();
    }

    /// <summary>To the next free place.</summary>
    void GoOn()
    {
        if (Array.FindIndex(_selectedDrones, static place => place.Data is null) is var free and >= 0) _selectedDronePointer = free;
        RefreshIdleDronesCells();
    }

    /// <summary>Sends home who was there, so that another can be chosen.</summary>
    void OnSelectedDroneClicked(int index)
    {
        _selectedDronePointer = index;
        Current.SetDroneData(null);
        RefreshIdleDronesCells();
    }

    /// <summary>Fills the free places, those that want an element first, and spares the strongest where weaker ones will do.</summary>
    void OnAutoFillClicked()
    {
        foreach (var place in _selectedDrones.Where(static place => place.Data is null).OrderByDescending(static place => place.RequirementData.IsCompareElement).ToArray())
        {
            var fitting = AtHome().Where(place.RequirementData.IsDroneMeetRequirement).ToList();
            if (fitting is not [var best, ..]) continue;
            place.SetDroneData(LightweightDroneInfo.Of(fitting.FindLast(pet => pet.levelEvolution < best.levelEvolution) ?? best));
        }
        GoOn();
    }
}
