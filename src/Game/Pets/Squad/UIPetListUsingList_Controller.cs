using Halvane.Framework;

namespace Halvane.Game;

/// <summary>The two pets beside a ship that is shown in large. A tap leads to all pets, one on a free place to a pet for it.</summary>
public sealed class UIPetListUsingList_Controller : ScreenPart
{
    public required UIPetListUsingListItem_Controller petUsingLeft, petUsingRight;

    /// <summary>As wide as the screen: the ship stands between them.</summary>
    public static UIPetListUsingList_Controller Bar() =>
        Pane(
            UIPetListUsingListItem_Controller.Slot(isLeft: true).Left(0).Top(0).As(out var left),
            UIPetListUsingListItem_Controller.Slot(isLeft: false).Right(0).Top(0).As(out var right)).Across().Height(PetStand.Height)
        .With(new UIPetListUsingList_Controller { petUsingLeft = left, petUsingRight = right });

    protected override void OnCreate() => EventSystemServiceStatic.AddListener(this, GameConstant.OnEquipDrone, StartRefresh);

    protected override void OnDestroy() => EventSystemServiceStatic.RemoveListener(this, GameConstant.OnEquipDrone, StartRefresh);

    protected override void OnEnable() => StartRefresh();

    public void StartRefresh()
    {
        petUsingLeft.StartRefresh();
        petUsingRight.StartRefresh();
    }

    /// <summary>Shows their names and levels, or hides them.</summary>
    public void EnableDrones() => Name(true);

    public void DisableDrones() => Name(false);

    void Name(bool isOn)
    {
        petUsingLeft.ShowsName = petUsingRight.ShowsName = isOn;
        StartRefresh();
    }
}

public sealed class UIPetListUsingListItem_Controller : ScreenPart
{
    public required PetStand stand;
    public required bool isLeft;

    public bool ShowsName { get; set; }

    /// <summary>The pet that was there when it was last looked at.</summary>
    public PetDetail? petDetail { get; private set; }

    public static UIPetListUsingListItem_Controller Slot(bool isLeft)
    {
        var stand = PetStand.Stand(PetStand.Beside);
        var slot = stand.With(new UIPetListUsingListItem_Controller { stand = stand, isLeft = isLeft });
        stand.With(new Button { Tapped = () => slot.OnClickView().Forget() });
        return slot;
    }

    async Task OnClickView()
    {
        var isFree = petDetail is null;
        await UIUpgradeScreen.TaskShowUpgradeScreen(UIUpgradeScreen.EUpgradeScreenTab.Pet);
        if (isFree && UIUpgradeScreen.Instance is { } screen) screen.petInventoryManager.InventoryPetController.ChooseFor(isLeft ? EPetInventoryBaseSide.Left : EPetInventoryBaseSide.Right);
    }

    public void StartRefresh()
    {
        if (!DataManager.IsInited) return;
        var squad = DataHelper.GetSquadData(0);
        stand.Show(petDetail = isLeft ? squad.leftPet : squad.rightPet);
        if (petDetail is not null) stand.plate.SceneObject.SetActive(ShowsName);
    }
}
