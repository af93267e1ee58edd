using Halvane.Game.Battle;

namespace Halvane.Game;

// Signing in, and the way on.
public sealed partial class LoginManager
{
    void CallLoginService()
    {
        Player.playerData.UpdatePlayingDays();
        ApplicationManager.TimerCollection.BeginStartBattleLoadingTime();
        LoadingCanvas.Show();
        WebserviceHelper.Instance.Login(LoginTypes.Stored.Kind(), GuestManager.accessToken, Device.Id, OnAnswer);
    }

    void OnAnswer(bool ok, WSError? error, WSLoginResponse? answer)
    {
        LoadingCanvas.Hide();
        if (!ok || answer is null)
        {
            ApplicationManager.ClearLoginInfo();
            Refuse(error ?? new(WSError.NoReply));
            return;
        }
        try
        {
            LoadDataFromServer(answer);
        }
        catch (Exception fault)
        {
            WebserviceHelper.LogError($"{WebserviceHelper.Instance.serviceBaseURL}/user/login", fault.ToString());
            Refuse(new(WSError.BadReply));
            return;
        }
        StoredSettings.SetInt(Constant.kLogedIn, 1);
        StoredSettings.SetInt(Constant.kFirstSesssion, 1);
        StoredSettings.Save();
        GoOn();
    }

    /// <summary>Says why not, and lets the player try again.</summary>
    void Refuse(WSError error)
    {
        _isLogin = false;
        PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Error("PopupDialog_ErrorCallLoginService", error.message)
            .WithButtonLeft(Constant.kClose, EButtonAssetType.Blue, null)
            .WithButtonClose(false)
            .Build());
        // A new player has come without seeing this screen, but needs it now.
        if (loginPanel.IsShown) RefreshUI();
        else AskWhoPlays();
    }

    /// <summary>Takes over what the sign-in has answered, and brings the player's data up to this moment.</summary>
    static void LoadDataFromServer(WSLoginResponse answer)
    {
        (WebserviceHelper.Instance.qm, WebserviceHelper.Instance.accessToken) = (answer.qm, answer.accessToken);
        DataManager.isLeagueDisabled = answer.isLeagueDisabled;
        Player.timezoneOffset = answer.timezoneOffset;

        Player.playerData.reCaculateStamina();
        Player.missionData.Init();
        Player.TreasureHuntV2Data.RefreshData();
        Player.mountData.CheckAppearSegments();
        Player.mosslingdexData.CheckAppearSegments();
        Player.mosslingdexData.CheckForNewPet();
    }

    static void GoOn()
    {
        if (!Player.playerData.HasCreatedAccount)
        {
            SceneLoader.Instance.LoadLevel(Constant.SCENENAME_GamePlay_Tutorial);
            if (LoginTypes.Stored == LoginType.Facebook) TaskTakeName().Forget();
            return;
        }
        ApplicationManager.InitFacebookIfNeeded().Forget();
        var isInLesson = TutorialDataByStep.LeadsThroughBattles && !UISetting_Controller.JustChangeLanguage;
        UISetting_Controller.JustChangeLanguage = false;
        // The tutorial goes on where it was left.
        if (isInLesson) Battles.Begin(new StoryBattle { Map = Player.storyModeData.currentMapSelected, IsPaid = true });
        else SceneLoader.Instance.LoadLevel(Constant.SCENENAME_MainMenu);
    }

    /// <summary>Players from the social network bring their name and picture along.</summary>
    static async Task TaskTakeName()
    {
        if ((await ApplicationManager.LoginFB(isSilentLogin: true)).Account is not { } account) return;
        Player.playerData.TakeNameOf(account);
        ApplicationManager.TakePicture(account);
    }
}
