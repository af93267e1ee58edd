namespace Halvane.Game;

// Off they go, and home again.
public sealed partial class TreasureHuntV2DetailController
{
    void OnStartClicked()
    {
        if (!VerifyHuntingCondition) return;
        _data.StartHunt([.. _selectedDrones.Select(static place => place.Data!)]);
        DataManager.ExecuteSave();
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.StartTreasureHunt, 1));
        Changed();
    }

    /// <summary>They stay in their places, so that they can set out again at once.</summary>
    void OnStopClicked() => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_OnStopTreasureHunt")
        .WithTitle(Texts.Get("TreasureHuntV2/PopUpStopHuntTitle"), ETitlePanelAssetType.Blue)
        .WithMessage(Texts.Get("TreasureHuntV2/PopUpStopHuntMessage"))
        .WithButtonLeft(Texts.Get("TreasureHuntV2/HuntStop"), EButtonAssetType.Blue, () =>
        {
            _data.StopHunt();
            DataManager.ExecuteSave();
            Changed();
        })
        .WithButtonRight(Texts.Get("UI/Cancel"), EButtonAssetType.Red, null)
        .Build());

    void OnQuickFinishClicked()
    {
        var cost = _data.GetRefreshCost();
        if (DataManager.Instance.playerData.diamond < cost)
        {
            PromptForResourceFactory.CreatePromptForResource(ResourceType.Diamond, cost);
            return;
        }
        PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_OnClaimNowTreasureHunt")
            .WithTitle(Texts.Get("UI/Warning"), ETitlePanelAssetType.Blue)
            .WithMessage(Texts.Get("Error/FinishNow", cost))
            .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, () => FinishNow(cost))
            .WithButtonRight(Texts.Get("UI/Cancel"), EButtonAssetType.Red, null)
            .Build());
    }

    /// <summary>Whoever comes home while the player still thinks about it costs nothing.</summary>
    void FinishNow(int cost)
    {
        if (_data.State == TreasureLandV2State.Hunting && !_data.IsDue) DataHelper.UpdateBalance(DataManager.Instance.playerData, ItemInfo.ItemID.diamond, -cost);
        _data.FinishHunt();
        OnClaimClicked();
    }

    void OnClaimClicked()
    {
        Close();
        onClaim?.Invoke(_data);
    }

    void Changed()
    {
        RefreshUI();
        onChanged?.Invoke();
    }
}
