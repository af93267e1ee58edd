namespace Halvane.Game;

// Off they go, and home again.
public sealed partial class TreasureHuntV2DetailController
{
    void OnStartClicked()
    {
        // Pets that came back may have gone elsewhere since.
        foreach (var place in _selectedDrones.Where(static place => place.Data is { } chosen
            && DataManager.Instance.petData.GetPetDetail(chosen.ID) is not { IsEquipped: false, IsAway: false })) place.SetDroneData(null);
        if (!VerifyHuntingCondition)
        {
            RefreshIdleDronesCells();
            return;
        }
        _data.StartHunt([.. _selectedDrones.Select(static place => place.Data!)]);
        DataManager.ExecuteSave();
        Changed();
    }

    static void TellWhoLacks() => PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
        .Warning("PopupDialog_TreasureHuntStartNotEnoughPets", Texts.Get("TreasureHuntV2/HuntNotEnoughPets"))
        .WithButtonClose(false)
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
        .Build());

    /// <summary>They stay in their places, so that they can set out again at once.</summary>
    void OnStopClicked() => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_OnStopTreasureHunt")
        .WithTitle(Texts.Get("TreasureHuntV2/PopUpStopHuntTitle"), ETitlePanelAssetType.Blue)
        .WithMessage(Texts.Get("TreasureHuntV2/PopUpStopHuntMessage"))
        .WithButtonLeft(Texts.Get("TreasureHuntV2/HuntStop"), EButtonAssetType.Red, () =>
        {
            _data.StopHunt();
            DataManager.ExecuteSave();
            Changed();
        })
        .WithButtonRight(Texts.Get("UI/GoOn"), EButtonAssetType.Yellow, null)
        .Build());

    void OnQuickFinishClicked()
    {
        var deal = _data.HurryHome();
        if (!deal.CanSell()) return;
        PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_OnClaimNowTreasureHunt")
            .WithTitle(Texts.Get("UI/Warning"), ETitlePanelAssetType.Blue)
            .WithMessage(Question(), Question)
            .WithButtonLeft(Texts.Get("UI/Finish"), EButtonAssetType.Yellow, FinishNow)
            .WithButtonRight(Texts.Get("UI/Cancel"), EButtonAssetType.DarkBlue, null)
            .Build());

        // It gets cheaper while the player thinks about it.
        string Question() => Texts.Get("Error/FinishNow", _data.GetRefreshCost());
    }

    /// <summary>Whoever comes home while the player still thinks about it costs nothing.</summary>
    void FinishNow()
    {
        if (_data.IsDue) _data.FinishHunt();
        if (_data.State == TreasureLandV2State.Completed) OnClaimClicked();
        else _data.HurryHome().Sell(_ => OnClaimClicked());
    }

    void OnClaimClicked()
    {
        Close();
        onClaim?.Invoke(_data);
    }

    void Changed()
    {
        RefreshUI(glides: true);
        onChanged?.Invoke();
    }
}
