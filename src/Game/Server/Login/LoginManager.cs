namespace Halvane.Game;

/// <summary>
/// Finds out who plays, and leads on to where that player left off. Somebody new plays at once as a guest and sees no login
/// screen.
/// </summary>
public sealed partial class LoginManager : Component
{
    public required LoginPanel loginPanel;

    /// <summary>A tap to play counts once, until the sign-in has failed.</summary>
    bool _isLogin;

    /// <summary>Whether the screen has been shown, so that somebody else may tap.</summary>
    bool _isLateInit;

    static DataManager Player => DataManager.Instance;

    /// <summary>Whether no way has led anywhere yet: the player has just opened the game.</summary>
    static bool IsStart => SceneLoader.CurrentScene == "";

    static bool IsSignedIn => StoredSettings.GetInt(Constant.kLogedIn) == 1;

    protected override void OnCreate() =>
        MessageBroker.Default.Subscribe<MsgHandleTapToPlayAuto>(this, _ => StartRoutine(async () =>
        {
            await Until(() => _isLateInit);
            OnButtonLoginClicked();
        }));

    protected override void OnStart() => StartRoutine(async () =>
    {
        await Until(static () => DataManager.IsInited);
        if (StoredSettings.GetInt(Constant.kFirstSesssion) == 0 && LoginTypes.Stored == LoginType.Guest) WelcomeNewPlayer();
        else
        {
            // Who has tapped while the game started wants to play: he needs neither the title nor a second tap.
            if (IsSignedIn && IsStart && Screens.Current.Touches.Count > 0 && !ApplicationManager.Instance.VersionManager.CanShowReminder) OnButtonLoginClicked();
            else AskWhoPlays();
        }
    });

    /// <summary>The screen is there, and whoever wants to tap for the player may do so.</summary>
    public void DoActionLateStart() => StartRoutine(async () =>
    {
        await Until(static () => !SceneLoader.Instance.IsLoading);
        _isLateInit = true;
    });

    /// <summary>Shows what this player can do here: go on, or sign in first.</summary>
    public void RefreshUI() => loginPanel.Show(IsSignedIn);

    public void OnButtonLoginClicked()
    {
        BackendServices.LogCrashReport();
        if (_isLogin) return;
        _isLogin = true;
        CallLoginService();
    }

    public void OnButtonPlayAsGuestClicked()
    {
        BackendServices.LogCrashReport();
        if (LoginTypes.Stored != LoginType.Guest)
        {
            // What is there belongs to an account.
            DataManager.ResetToDefault();
            LoginTypes.Stored = LoginType.Guest;
        }
        CallLoginService();
    }

    public void OnButtonLanguageClicked()
    {
        BackendServices.LogCrashReport();
        UILanguageController.Show(language =>
        {
            GameLanguage.Choose(language);
            RefreshUI();
        });
    }

    public void OnBtnSupportClicked() => PopupManager.Instance.CreatePopupMailSupport();

    public void OnClickButtonPrivacyPolicy() => Platform.Current.OpenPage(GameInformation.instance.PrivacyUrl);

    public static void ShowQuit() => PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
        .Warning("PopupDialog_LoginManagerShowQuit", Constant.kQuitGameWarning)
        .WithButtonLeft(Texts.Get("UI/Leave"), EButtonAssetType.Red, ApplicationManager.CustomQuit)
        .WithButtonRight(Texts.Get("UI/Stay"), EButtonAssetType.Yellow, null)
        .Build());

    void AskWhoPlays()
    {
        RefreshUI();
        MessageBroker.Default.Publish(new MsgRequestToShowLoginScreen());
        Screens.Current.Back.Ask(this, static () =>
        {
            if (!Screens.Current.Back.IsByMouse) ShowQuit();
        });
    }

    void WelcomeNewPlayer()
    {
        OnButtonPlayAsGuestClicked();
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.FirstOpen);
    }
}
