using static Halvane.Game.EPetInventoryMode;

namespace Halvane.Game;

// What the buttons do.
public sealed partial class InventoryPetDetailController
{
    public RectTransform GetButtonEquipRect => ButtonController.equip.Rect;

    public void OnClickButtonEquip() => Equip(isTutorial: false);

    /// <summary>The same without a way back from choosing the side.</summary>
    public void TutorialOnClickButtonEquip() => Equip(isTutorial: true);

    void Equip(bool isTutorial)
    {
        var pet = _currentPetDetail;
        Hide();
        if (pet.IsEquipped) Inventory.UnEquipPet(pet);
        else if (InventoryPetController.SideFor(pet) is { } side) Inventory.EquipPet(new(pet, side));
        else if (isTutorial) Inventory.TutorialChangeInventoryMode(ChangePetOnBase, new(pet, null));
        else Inventory.ChangeInventoryMode(ChangePetOnBase, new(pet, null));
    }

    void OnClickButtonLock()
    {
        _currentPetDetail.SetLockStatus();
        PopupManager.Instance.CreateToast(Texts.Get(_currentPetDetail.isLocked ? "MountPetDetail/PetLocked" : "MountPetDetail/PetUnlocked"), "lock");
        _petBasicInfo.Load(_currentPetDetail);
        if (tabs.chosen == SkillsTab) ButtonController.Load(_currentPetDetail);
    }

    void OnClickButtonSell() => PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
        .Warning("PopupDialog_SellPetInInventory", Texts.Get("MountPetDetail/SellPet", Writing.Amount(_currentPetDetail.GetSalePrice()), _currentPetDetail.myInfo.PetName))
        .WithButtonLeft(Texts.Get("UI/Keep"), EButtonAssetType.Yellow, null)
        .WithButtonRight(Texts.Get("UI/Sell"), EButtonAssetType.Red, Sell)
        .Build());

    void Sell()
    {
        if (Data.Sell(_currentPetDetail).status != SellPetResult.Status.Successful) return;
        Sounds.Play("menu/purchase");
        Hide();
    }

    void OnClickButtonSummon() => Data.SummonPet(_currentPetDetail.petType).Sell(called => TaskSummon([.. called]).Forget());

    void LeadToShards()
    {
        var areSold = UIMainMenuBottomBarController.IsOpen(UIName.BottomBarShop) && DailyShopManager.Sells(ItemInfo.ItemIdFromPetType(_currentPetDetail.petType));
        var few = new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_FewPetShards")
            .WithTitle(Texts.Get("Pets/Shards"), ETitlePanelAssetType.Blue)
            .WithMessage(areSold ? Texts.Get("Pets/FewShards") : $"{Texts.Get("Pets/FewShards")}\n{Texts.Get("Pets/NoShardsText")}")
            .WithButtonClose(true);
        PopupManager.Instance.CreateNewPopupDialogAsync((areSold
            ? few.WithButtonRight(Texts.Get("Shop/TodaysGoods"), EButtonAssetType.Yellow, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.ShopSoulstone, forceSetTab: true))
            : few.WithButtonRight(Constant.kOk, EButtonAssetType.Blue, null)).Build());
    }

    /// <summary>The shadow trembles, more and more, and a pet steps out into the light.</summary>
    async Task TaskSummon(WSRewardData[] called)
    {
        const int Cracks = 10;
        const float CrackSeconds = 0.2f;
        const float AboveItsFace = 110;
        var pet = Data.GetPetDetail(called[0].pet!.id)!;
        using (var hurry = new Hurry())
        {
            for (var crack = 1; crack <= Cracks && !hurry.IsAsked; crack++)
            {
                Sounds.Play("rewards/egg-crack");
                _petBasicInfo.avatar.Transform.ScaleTo(1 + 0.02f * crack, CrackSeconds / 2).Cycles(2, CycleMode.Yoyo).InRealTime();
                await hurry.Rest(CrackSeconds);
            }
            await hurry.Rest(CrackSeconds);
        }
        if (IsDestroyed) return;
        pet.isNew = false;
        Init(pet);
        RewardReveal.Show(called, () =>
        {
            if (IsDestroyed) return;
            _petBasicInfo.PlayLevelUpEffect();
            Toasts.Say(Texts.Get("Pets/Called", pet.myInfo.PetName), "pet", top: AboveItsFace);
        });
    }
}
