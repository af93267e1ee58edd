namespace Halvane.Game;

// Who goes: one place after the other is filled with a pet that it asks for.
public sealed partial class TreasureHuntV2DetailController
{
    int _selectedDronePointer;
    IReadOnlyList<PetDetail> candidates = [];
    RowKind? rows;

    SelectedDroneCell Current => _selectedDrones[_selectedDronePointer];

    public bool VerifyHuntingCondition => _selectedDrones.All(static place => place.Data is not null);

    /// <summary>Whether somebody at home fits a free place.</summary>
    bool CanFill => _selectedDrones.Any(place => place.Data is null && AtHome().Any(place.RequirementData.IsDroneMeetRequirement));

    /// <summary>Those at home who are free to go, the strongest first.</summary>
    IEnumerable<PetDetail> AtHome()
    {
        var away = DataManager.Instance.TreasureHuntV2Data.ParticipatedDronesList
            .Concat(_selectedDrones.Select(static place => place.Data).OfType<LightweightDroneInfo>()).Select(static drone => drone.ID).ToHashSet();
        return from pet in DataManager.Instance.petData.listPetDetail
               where pet.isSummoned && !pet.IsEquipped && !away.Contains(pet.id)
               orderby pet.levelEvolution descending, pet.level descending
               select pet;
    }

    /// <param name="glides">The pets have set out or come back before the player's eyes.</param>
    void RefreshIdleDronesCells(bool glides = false)
    {
        var isReady = _data.State == TreasureLandV2State.ReadyToHunt;
        foreach (var place in _selectedDrones)
        {
            place.SetPointerBorderEnabled(isReady && place == Current);
            place.button.interactable = isReady;
        }
        // While the others are away, those at home fade as they stand.
        if (isReady)
        {
            candidates = [.. AtHome().Where(Current.RequirementData.IsDroneMeetRequirement)];
            rows ??= CellRows.Of(IdleSide, static () => InventoryPetCellUI.Cell(IdleSide), (cell, index) => Fill(cell, candidates.ElementAtOrDefault(index)));
            idle.Show(CellRows.For(candidates.Count), rows);
        }
        ShowHome(isReady && candidates.Count > 0, glides);
        nobody.SceneObject.SetActive(isReady && candidates.Count == 0 && !VerifyHuntingCondition);
        nobody.text = Current.RequirementData is { IsCompareElement: false, Evolution: > 0 and var stars }
            ? Texts.Get("TreasureHuntV2/NeedsStars", stars)
            : Texts.Get("TreasureHuntV2/NobodyFits");
        (_btnStart.interactable, _btnFill.interactable) = (VerifyHuntingCondition, CanFill);
    }

    /// <summary>Those at home fade, and the popup closes up; or it opens again, and there they are.</summary>
    void ShowHome(bool isShown, bool glides)
    {
        folding.Stop();
        home.StopFading();
        if (!glides || isShown == idle.IsActive || Screens.Current.movesLittle)
        {
            idle.Height(IdleHeight).SceneObject.SetActive(isShown);
            home.alpha = 1;
            return;
        }
        idle.SceneObject.Activate();
        home.alpha = isShown ? 0 : 1;
        if (isShown) Fold(0, IdleHeight, () => home.FadeTo(1, FadeSeconds).Ease(Ease.OutSine).InRealTime());
        else home.FadeTo(0, FadeSeconds).Ease(Ease.OutSine).InRealTime().Then(() => Fold(IdleHeight, 0, idle.SceneObject.Deactivate));

        void Fold(float from, float to, Action then) =>
            folding = this.Count(from, to, FoldSeconds, height => idle.Height(height)).Ease(Ease.OutSine).InRealTime().Then(then);
    }

    void Fill(InventoryPetCellUI cell, PetDetail? pet)
    {
        cell.SceneObject.SetActive(pet is not null);
        cell.Init(pet, tapped: tapped => OnIdleDroneSelection(tapped, cell.Rect));
    }

    void OnIdleDroneSelection(PetDetail pet, RectTransform from)
    {
        // They fade for a moment after the others have set out.
        if (_data.State != TreasureLandV2State.ReadyToHunt) return;
        // Who had the place before makes room.
        Current.FlyOut(popup.panel);
        Current.SetDroneData(LightweightDroneInfo.Of(pet));
        Current.FlyIn(popup.panel, from);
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
        Current.FlyOut(popup.panel);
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
