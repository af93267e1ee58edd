namespace Halvane.Game;

// The ways from the home screen to what opens over it.
public partial class HomePanelController
{
    /// <summary>There from the level on that opens the wheel.</summary>
    public required Button btnLuckyWheel;

    /// <summary>There from the first picture on.</summary>
    public required Button btnStoryBook;

    public void OnButtonLuckyWheelClicked() => Cover(static onClosed => MainMenuScreenController.instance!.ShowLuckyWheel(onClosed));

    public void CheckAndShowLuckyWheelButton() =>
        btnLuckyWheel.SceneObject.SetActive(DataManager.IsInited && DataManager.Instance.playerData.level >= GameInformation.instance.luckyWheelUnlockLevel);

    public void OnButtonStoryBookClicked() => Cover(StoryBookController.Show);

    /// <summary>Lets the picture that a new level has brought fly into the story book, if it has one.</summary>
    public async Task TaskShowNewStoryPiece(Action onDone)
    {
        try
        {
            if (!StoryBookController.HasNews || !btnStoryBook.IsActive) return;
            var (info, level) = (Rules.levelUpInfos, Player.playerData.level);
            await StoryUnlockEffectController.Fly(info.getUnlockedStoryPiece(info.LatestPageIndexForLevel(level), info.LatestPieceIndexForLevel(level)), btnStoryBook.Rect);
            if (!IsDestroyed) CalculateNotificationBadgeAsync();
        }
        finally
        {
            onDone();
        }
    }

    public void OnButtonMailsClicked() => Cover(onClosed => UIMailBox_Controller.Show(() =>
    {
        // Nothing in there is new any more, and some of it has gone.
        WebserviceHelper.Instance.GetHomeScreenData((_, _, news) => homeScreenResponse = news!);
        onClosed();
    }));

    public void OnButtonAchievementClicked() => AchievementListController.Show();

    public void OnButtonChatClicked() => Cover(static onClosed => ChatPanelController.Show(onClosed));

    public void OnButtonSettingsClicked() => Cover(static onClosed => UISetting_Controller.Show(onClosed));

    public void OnButtonNameClicked() => Cover(static onClosed => UIChangeNameController.Show().onClose = onClosed);

    public void OnButtonDailyLoginClicked() => Cover(static onClosed => DailyLoginRewardController.Show(onClosed));

    public void OnButtonVipInfoClickHandler() => MainMenuScreenController.instance.OrNull()?.OnButtonVipClicked();

    public void OnButtonLoginMainMenuClicked() => PopupManager.Instance.CreatePopupLogin(isPrompted: false);

    /// <summary>An account needs no second invitation.</summary>
    public void OnLoginCallback() => btnOpenLoginOption.SceneObject.SetActive(DataManager.Instance.playerData.IsGuest);

    /// <summary>Offers the ship that the store sells as this product.</summary>
    public void ShowLimitOffer(string productId, Action? onHide) => Cover(onClosed => PanelLimitOfferController.Show(productId, onClosed + onHide));

    public void ShowChapterPackPopup(Action? callback, bool isShowLastChapterPack = false) => ChapterPackPopup.Show(isShowLastChapterPack, callback);

    /// <summary>Lets the menu rest while something is open over it.</summary>
    void Cover(Action<Action> open)
    {
        MainMenuScreenController.instance.OrNull()?.WillShowPopUp();
        open(() =>
        {
            MainMenuScreenController.instance.OrNull()?.DidHidePopUp();
            if (!IsDestroyed) CalculateNotificationBadgeAsync();
        });
    }

    /// <summary>Tells the tutorial where a part of the home screen is.</summary>
    public void HandleMsgRequestHomePanelElementRect(MsgRequestHomePanelElementRectTransform request)
    {
        RectTransform? place = request.ElementType switch
        {
            EHomePanelElement.None => null,
            EHomePanelElement.Mount or EHomePanelElement.PetLeft => ship.Rect,
            EHomePanelElement.ButtonPlay => btnPlay.Rect,
            EHomePanelElement.ButtonAchievement => btnAchievement.Rect,
            var other => throw new ArgumentOutOfRangeException(nameof(request), other, null),
        };
        request.Response?.OnNext(place!);
        request.Response?.OnCompleted();
    }
}
