namespace Halvane.Game;

// Badges on what has news, and how much of it the home tab has in all.
public sealed partial class HomePanelController
{
    static readonly TimeSpan BackupIsOld = TimeSpan.FromDays(1);

    bool isWaitingForData;

    /// <summary>What the server counts; the main menu asks for it.</summary>
    public WSHomeScreenResponse homeScreenResponse { get => field ??= new(); set; }

    static DataManager Player => DataManager.Instance;

    /// <summary>Looks through all that may have news, as soon as the player's data are there.</summary>
    public void CalculateNotificationBadgeAsync()
    {
        if (DataManager.IsInited) CalculateBadges();
        else if (!isWaitingForData) Background.Start(WaitForData());
    }

    async Routine WaitForData()
    {
        isWaitingForData = true;
        await Until(() => DataManager.IsInited || IsDestroyed);
        isWaitingForData = false;
        if (!IsDestroyed) CalculateBadges();
    }

    void CalculateBadges()
    {
        _buttonRecommendation.ReloadFromMainMenu();
        Badge(btnMails, homeScreenResponse.newMailCount > 0 ? NoticeBadgeType.Red : NoticeBadgeType.Green, homeScreenResponse.newMailCount > 0 || Player.mailBoxData.HasGifts);
        Badge(btnSetting, NoticeBadgeType.Red, IsBackupDue || UISetting_Controller.HasNews);
        Badge(btnPlay, NoticeBadgeType.Green, Player.storyModeData.HasRewardChest);
        Badge(btnMount, NoticeBadgeType.Green, CanRaiseShip, canGrow: true);
        Badge(btnPets, NoticeBadgeType.Red, Player.petData.listPetDetail.Exists(static pet => pet.isNew));
        Badge(btnNest, NoticeBadgeType.Green, Player.inventoryData.eggStoreData is { numberOfHatchedEgg: > 0 } or { canHatchEgg: true });
        Badge(btnMonthlyCard, NoticeBadgeType.Red, PremiumCardPanel.HasGift);
        Badge(btnStarterPack, NoticeBadgeType.Red, !HAS_OPEN_STARTER_PACK);
        Badge(btnDailyLogin, NoticeBadgeType.Green, DailyLoginRewardController.CanClaim);
        Badge(btnLuckyWheel, NoticeBadgeType.Red, LuckyWheelController.IsCanNotifyLuckyWheel);
        btnStoryBook.SceneObject.SetActive(Rules.levelUpInfos.LatestPieceIndexForLevel(Player.playerData.level) >= 0);
        Badge(btnStoryBook, NoticeBadgeType.Green, StoryBookController.HasNews);
        Badge(btnAchievement, NoticeBadgeType.Red, Player.achievementData.CountClaimable() > 0);
        ShowLiveEvents();
    }

    static void Badge(Button button, NoticeBadgeType type, bool isDue, bool canGrow = false) =>
        MessageBroker.Default.Publish(new MsgRequestShowNoticeBadge(button.Rect, type) { IsHidePrevious = true, CanShow = isDue, CanGrow = canGrow });

    /// <summary>Whether a player who could have a copy of the game elsewhere has none of today.</summary>
    static bool IsBackupDue =>
        Internet.Current.IsReachable && StoredSettings.GetInt(Constant.kLoginType) != 0 && Player.playerData.level >= Rules.dataBackupUnlockLevel
        && DateTimeHelper.Instance.GetTimeNow() - Player.lastSaveTime > BackupIsOld;

    static bool CanRaiseShip => Player.mountData.currentMountDetail is { } flown && (flown.IsCanEvolve || flown.IsCanLevelUp);

    static bool CanCall(MountDetail ship) => ship is { hasSummoned: false, IsHiddenByApeparSegments: false } && ship.CanSummon(ship.soulStone, Player.playerData.gold);

    void OnReceiveHomeNotificationBadge(HomeNotificationBadge message)
    {
        CalculateNotificationBadgeAsync();
        if (message.IsSetEgg) SetEggsData();
    }

    /// <summary>What can be taken or raised.</summary>
    public int NumberOfGreenNotice()
    {
        if (!DataManager.IsInited) return 0;
        var nest = Player.inventoryData.eggStoreData;
        return nest.numberOfHatchedEgg + One(nest.canHatchEgg) + One(DailyLoginRewardController.CanClaim) + Player.achievementData.CountClaimable() + One(CanRaiseShip) + Player.mountData.listMountDetail.Count(CanCall) + One(Player.storyModeData.HasRewardChest) + One(Player.mailBoxData.HasGifts) + One(homeScreenResponse.eventCount > 0);

        static int One(bool isSo) => isSo ? 1 : 0;
    }

    /// <summary>What the player hasn't looked at yet.</summary>
    public int NumberOfRedNotice() =>
        homeScreenResponse.newMailCount + homeScreenResponse.unSeenEventCount
        + (DataManager.IsInited ? Player.petData.listPetDetail.Count(static pet => pet.isNew) + Player.inventoryData.CountNoticeBadgeEquipments : 0);
}
