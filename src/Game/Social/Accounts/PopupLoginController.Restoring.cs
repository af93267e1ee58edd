namespace Halvane.Game;

// Two games and one player: only one of them can go on.
public sealed partial class PopupLoginController
{
    void Offer(LoginType type, SocialAccount account, CloudSave saved)
    {
        // Who closes the game now is asked again at the next start.
        StoredSettings.SetInt(Constant.kIsRestore, 0);
        Ask($"PopupDialog_HandleRestore_{account.Id}", Texts.Get("Setting/FoundSavedDataDescription", saved.Data!.playerData.level),
            Texts.Get("Setting/Setting_Load"), () => Load(type, account, saved).Forget(), () => Confirm(type, account, saved));
    }

    void Confirm(LoginType type, SocialAccount account, CloudSave saved) =>
        Ask("PopupDialog_HandleNotRestore", Texts.Get("Setting/WarningNotRestoreData"), Constant.kYes,
            () =>
            {
                StoredSettings.SetInt(Constant.kIsRestore, 1);
                onLoginDone?.Invoke();
                Finish();
            },
            () => Offer(type, account, saved));

    async Task Load(LoginType type, SocialAccount account, CloudSave saved)
    {
        if (!LoginManager.TakeOver(type, account, saved)) return;
        Finish();
        DataManager.ExecuteSave();
        StoredSettings.SetInt(Constant.kIsRestore, 1);
        await NextFrame;
        ApplicationManager.Instance.BackToSceneLogin();
    }

    static void Ask(string backKey, string message, string yes, Action onYes, Action onNo) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId(backKey)
        .WithTitle(Texts.Get("Setting/FoundSavedDataTitle"), ETitlePanelAssetType.Blue)
        .WithMessage(message)
        .WithButtonLeft(yes, EButtonAssetType.Blue, onYes)
        .WithButtonRight(Texts.Get("UI/KeepThisGame"), EButtonAssetType.DarkBlue, onNo)
        .WithButtonClose(false)
        .WithOutsideTouch(false)
        .Build());
}
