namespace Halvane.Game;

// What the buttons do.
public sealed partial class UIEquipmentDetailController
{
    void OnClickButtonEquip()
    {
        if (IsWornHere) TakeOff();
        else if (Player.IsEquipmentUsedByMount(_equipmentData) is null) PutOn();
        else PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Warning("PopupExchangeEquipmentId", Texts.Get("UI/EquippedItemWarning"))
            .WithButtonLeft(Texts.Get("UI/MoveOver"), EButtonAssetType.Yellow, PutOn)
            .WithButtonRight(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .WithButtonClose(true)
            .Build());
    }

    void PutOn()
    {
        _selectedMountDetail!.EquipEquipment(_equipmentData);
        AchievementHandler.Instance.EarnAchievement(Constant.kAchievementFirstTimeEquipItem);
        Finish();
    }

    void TakeOff()
    {
        _selectedMountDetail!.UnEquipEquipment(_equipmentData);
        Finish();
    }

    void OnClickButtonSell()
    {
        var question = Texts.Get("Error/SellEquipment", Writing.Amount(_equipmentData.GetSalePrice()), _equipmentData.Name);
        // Perhaps by another ship than the one on view.
        if (Player.IsEquipmentUsedByMount(_equipmentData) is { } wearer) question = $"{Texts.Get("Equipment/WornBy", wearer.myInfo.MountName)} {question}";
        PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Warning("PopupSellEquipmentId", question)
            .WithButtonLeft(Texts.Get("UI/Sell"), EButtonAssetType.Red, Sell)
            .WithButtonRight(Texts.Get("UI/Keep"), EButtonAssetType.Yellow, null)
            .Build());
    }

    void Sell()
    {
        Player.inventoryData.Sell(_equipmentData);
        Sounds.Play("menu/purchase");
        Finish();
    }

    void OnClickButtonLock()
    {
        _equipmentData.SetLockStatus();
        PopupManager.Instance.CreateToast(Texts.Get(_equipmentData.IsLocked ? "UI/EquipmentLocked" : "UI/EquipmentUnlocked"), "lock");
        RefreshButtons();
        MessageBroker.Default.Publish(new MsgOnEquipmentChange());
    }

    void Finish()
    {
        DataManager.ExecuteSave();
        MessageBroker.Default.Publish(new MsgOnEquipmentChange());
        Close();
    }
}
