namespace Halvane.Game;

// The ways from the home screen to what opens over it.
public partial class HomePanelController
{
    /// <summary>Opens again what is open over home now.</summary>
    public WayBack? WayHere { get; private set; }

    public void OnButtonLuckyWheelClicked() => Cover(static onClosed => MainMenuScreenController.instance!.ShowLuckyWheel(onClosed));

    public void OnButtonStoryBookClicked() => Cover(StoryBookController.Show);

    /// <summary>Lets the picture that a new level has brought fly into the story book, if it has one.</summary>
    public async Task TaskShowNewStoryPiece(Action onDone)
    {
        try
        {
            if (!StoryBookController.HasNews || !btnMore.IsActive) return;
            var (info, level) = (GameInformation.instance.levelUpInfos, Player.playerData.level);
            var wantsToRead = await StoryUnlockEffectController.Fly(info.getUnlockedStoryPiece(info.LatestPageIndexForLevel(level), info.LatestPieceIndexForLevel(level)), btnMore.Rect);
            if (IsDestroyed) return;
            if (wantsToRead) await PopupManager.TaskLeft(left => Cover(onClosed => StoryBookController.Show(onClosed + left)));
            else CalculateNotificationBadgeAsync();
        }
        finally
        {
            onDone();
        }
    }

    public void OnButtonMailsClicked() => Cover(static onClosed => UIMailBox_Controller.Show(onClosed));

    public void OnButtonAchievementClicked() => Cover(static onClosed => AchievementListController.Show().onClose = onClosed);

    public void OnButtonChatClicked() => Cover(static onClosed => ChatPanelController.Show(onClosed));

    public void OnButtonSettingsClicked() => Cover(static onClosed => UISetting_Controller.Show(onClosed));

    public void OnButtonDailyLoginClicked() => Cover(static onClosed => DailyLoginRewardController.Show(onClosed));

    public void OnButtonLoginMainMenuClicked() => Cover(static onClosed => PopupManager.Instance.CreatePopupLogin(isPrompted: false).onClose = onClosed);

    /// <summary>Offers the ship that the store sells as this product.</summary>
    public void ShowLimitOffer(string productId, Action? onHide) => Cover(onClosed => PanelLimitOfferController.Show(productId, onClosed + onHide));

    public void ShowChapterPackPopup(Action? callback, bool isShowLastChapterPack = false) => ChapterPackPopup.Show(isShowLastChapterPack, callback);

    /// <summary>Lets the menu rest while something is open over it. Who is led elsewhere from there comes back to it.</summary>
    /// <param name="here">How it opens again, if not in the same way.</param>
    public void Cover(Action<Action> open, WayBack? here = null)
    {
        MainMenuScreenController.instance.OrNull()?.WillShowPopUp();
        WayHere = here ?? new(open, () =>
        {
            Instance?.Cover(open);
            return Task.CompletedTask;
        });
        open(() =>
        {
            WayHere = null;
            MainMenuScreenController.instance.OrNull()?.DidHidePopUp();
            if (IsDestroyed) return;
            portrait.IsUncovered();
            CalculateNotificationBadgeAsync();
        });
    }

    /// <summary>Tells the tutorial where a part of the home screen is.</summary>
    public void HandleMsgRequestHomePanelElementRect(MsgRequestHomePanelElementRectTransform request)
    {
        RectTransform? place = request.ElementType switch
        {
            EHomePanelElement.None => null,
            EHomePanelElement.Mount or EHomePanelElement.PetLeft => island.ship.Rect,
            EHomePanelElement.ButtonPlay => btnPlay.Rect,
            EHomePanelElement.ButtonAchievement => btnMore.Rect,
            var other => throw new ArgumentOutOfRangeException(nameof(request), other, null),
        };
        request.Response?.OnNext(place!);
        request.Response?.OnCompleted();
    }
}
