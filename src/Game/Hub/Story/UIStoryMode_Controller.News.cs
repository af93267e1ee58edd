namespace Halvane.Game;

// What comes up by itself once the map is to be seen, one thing after the other.
public sealed partial class UIStoryMode_Controller
{
    /// <summary>How long a chapter takes to open.</summary>
    const float UnlockSeconds = 4;

    /// <summary>So many stages of a chapter are won before its pack comes up by itself: first there is to be seen what the chapter has to give.</summary>
    const int StagesBeforePack = 2;

    /// <summary>In these steps the tutorial has the map to itself.</summary>
    static bool IsLed => DataManager.Instance.stepByStepTutorialStageV2 is StepByStepTutorialStageV2.GoToBattle1 or StepByStepTutorialStageV2.FeedPellit2 or StepByStepTutorialStageV2.EquipPet3;

    static NewbieTrainingStorage School => NewbieTrainingStorage.Instance;

    /// <summary>Whether the player looks at something that lies over the map, such as a stage's page: its news can wait.</summary>
    public static bool IsCovered => QueueShowUI.IsAnythingOpen || IsStageOpen;

    public static bool IsStageOpen => PressBackKeyController.Instance.HasCallback(UIPanelGameplayModeMapDetails_NewUI.PRESS_BACK_KEY_CALLBACK_ID);

    public async Task ShowEvent(Action? onFinished = null)
    {
        var visit = visits;
        // Nobody should miss how the ship flies on.
        if (_worldMapEnhanced is { } map) await map.ShipFlight;
        var hasNews = IsAnyToAnnounce || School.NewbieTrainingIsJustUnlocked;
        // A picture can wait until nobody else has something to tell.
        var isCalm = !Dialogue_Manager.IsTalkDueAfterStage && !School.NewbieTrainingIsJustUnlocked;
        var news = new Func<Task>[]
        {
            ShowChapterUnlock,
            ComfortAfterFall,
            CheckAndShowGameplayMode,
            async () => hasNews |= !StepByStepTutorialController.IsLeading && await quests.Show(GetRectMap(StoryData.lastMapSelected), _chapterRewardController!.txtProgress, isCalm),
            CheckAndShowNewbieTrainingEvent,
            // Who has just been told something is not to be sold something too.
            () => hasNews ? Task.CompletedTask : CheckAndShowChapterPackOnUnlock(),
            CheckAndShowDailyStreak,
        };
        foreach (var show in news)
        {
            // Who has opened a stage meanwhile looks at that first; who has left hears the rest when he comes again, not at home.
            await Until(() => visit != visits || IsDestroyed || !IsCovered);
            if (visit != visits || IsDestroyed) return;
            await show();
        }
        // A lesson may have kept the stars from flying.
        quests.CountAll();
        onFinished?.Invoke();
    }

    /// <summary>Opens the next chapter if the player has earned it, and lets the story go on. Nothing lies over the map meanwhile: many a player is already on his way.</summary>
    public async Task ShowChapterUnlock()
    {
        var visit = visits;
        var hadUnlocked = false;
        _worldMapInterface?.CheckAutoUnlock(out hadUnlocked);
        if (hadUnlocked) await Seconds(UnlockSeconds);
        await Until(() => visit != visits || IsDestroyed || !QueueShowUI.IsAnythingOpen);
        // A dialogue goes on with the player's taps.
        if (visit == visits && !IsDestroyed) await Dialogue_Manager.CheckAndShowDialogueAfterStage();
    }

    /// <summary>The first fall is worth a word, and the way to what helps.</summary>
    async Task ComfortAfterFall()
    {
        if (DataManager.Instance.didShowDialogueFirstTimeFailedInStoryMode) return;
        await Dialogue_Manager.CheckAndShowDialogueAfterFall();
        if (DataManager.Instance.didShowDialogueFirstTimeFailedInStoryMode && !IsDestroyed && IsActive) await LevelLesson.Show(btnClose.Rect);
    }

    /// <summary>Tells that Flight School has opened, and later of each present that a victory has brought nearer.</summary>
    async Task CheckAndShowNewbieTrainingEvent()
    {
        if (IsDestroyed || StepByStepTutorialController.IsLeading) return;
        if (School.NewbieTrainingIsJustUnlocked)
        {
            FeatureAnalyticManager.CheckLogFirstShow(ScreenID.NewbieTraining);
            await Notice.TaskCheckAndShow(NotificationFeatureUnlock.FeatureType.NewbieTraining, more.SceneObject);
            School.Open();
        }
        else if (School.NewPresent is { } present) await NewbieTrainingButtonView.ShowRewardJumpIntoButton(present, more);
        if (!IsDestroyed) more.Refresh();
    }

    /// <summary>Offers a chapter's pack once, and again to who loses often, and then leaves its button there for a while.</summary>
    async Task CheckAndShowChapterPackOnUnlock()
    {
        if (!QueueShowUI.MayOffer) return;
        var shop = DataManager.Instance.shopData;
        // Beginners have enough to look at, and nobody needs anything for a chapter that is still closed.
        var story = DataManager.Instance.storyModeData;
        if (story.StarsMissing > 0 || StepByStepTutorialController.IsTutorialOnGoing || shop.GetCurrentChapterPacks() is not [.., var newest]) return;
        var isNew = shop.lastChapterPackShowUnlockPopup < newest.chapter && StoryModeData.GetSubMapIndexFromMapIndex(story.currentMap) >= StagesBeforePack;
        if (!isNew && !shop.MayNeedChapterPack) return;
        shop.lastChapterPackShowUnlockPopup = newest.chapter;
        shop.MayNeedChapterPack = false;
        await PopupManager.TaskLeft(static left => ChapterPackPopup.Show(isShowLastPackFirst: true, left, isPrompted: true));
        if (!shop.HasAnyChapterPack || IsDestroyed) return;
        if (mapButtons?.GetWorldMapButtonController<ChapterPackButton>() is { } button)
        {
            button.PreShow();
            mapButtons.ForceRebuildLayout();
            await button.TaskReceivePack();
        }
        ChapterPackButton.ShowForAWhile();
    }

    /// <summary>Once a day, after a battle, Yumi brings her wool, and films for it.</summary>
    async Task CheckAndShowDailyStreak()
    {
        if (IsDestroyed || !QueueShowUI.MayOffer || StepByStepTutorialController.IsTutorialOnGoing || !AdStationData.IsUnlocked) return;
        if (DataManager.Instance is not { PlayerSessionData.PlayCount: > 0, DailyStreakData.IsNotify: true }) return;
        await PopupManager.TaskLeft(static left => UIAdStationController.Show(left, isScarf: true, isPrompted: true));
    }
}
