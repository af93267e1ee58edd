using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// The features' buttons: which of them are there, and until when.
public sealed partial class HomePanelController
{
    const string EventsUnlockPending = "liveops.hud_hub_unlock_pending";

    /// <summary>Offers and events; each is there only as long as what it leads to.</summary>
    public required Button btnEvent, btnStarterPack, btnMountShardPack, btnMonthlyCard;

    /// <summary>Until the player has come far enough for events.</summary>
    public required UILockAnimation lockEvent;
    public required CanvasGroup lookEvent;

    /// <summary>Behind the card's button until the player has the great card.</summary>
    public required Picture glowMonthlyCard;

    public required Countdown timerStarterPack, timerMountShardPack;

    /// <summary>Always there.</summary>
    public required Button btnDailyLogin, btnMails, btnSetting, btnAchievement, btnNest, btnChat;

    /// <summary>For players who have not signed in.</summary>
    public required Button btnOpenLoginOption;

    /// <summary>For owners of a season pass.</summary>
    public required Button _perkPreviewerButton;

    List<ItemInfo> _cachedListPerks = [];
    bool isUnlockingEvents;

    /// <summary>The player has seen the padlock on the events, and not yet how it opens.</summary>
    static bool OwesUnlockedEvents
    {
        get => StoredSettings.GetInt(EventsUnlockPending) == 1;
        set
        {
            if (value) StoredSettings.SetInt(EventsUnlockPending, 1);
            else StoredSettings.DeleteKey(EventsUnlockPending);
            StoredSettings.Save();
        }
    }

    void Wire()
    {
        btnEvent.Tapped = OnButtonEventClick;
        btnStarterPack.Tapped = OnButtonStarterPackClicked;
        btnMountShardPack.Tapped = OnButtonMountShardPackClicked;
        timerMountShardPack.Ended = CheckAndShowMountShardPackButton;
        btnMonthlyCard.Tapped = OnButtonPremiumCardClicked;
        btnNest.Tapped = ButtonDroneBoxOnClicked;
        btnLuckyWheel.Tapped = OnButtonLuckyWheelClicked;
        btnStoryBook.Tapped = OnButtonStoryBookClicked;
        btnDailyLogin.Tapped = OnButtonDailyLoginClicked;
        btnMails.Tapped = OnButtonMailsClicked;
        btnAchievement.Tapped = OnButtonAchievementClicked;
        btnChat.Tapped = OnButtonChatClicked;
        btnSetting.Tapped = OnButtonSettingsClicked;
        btnOpenLoginOption.Tapped = OnButtonLoginMainMenuClicked;
        _perkPreviewerButton.Tapped = OnClickButtonPerkPreviewerHandler;
        btnMount.Tapped = btnShip.Tapped = OnButtonMountClicked;
        btnPets.Tapped = OnButtonPetsClicked;
        btnPlay.Tapped = chapter.Tapped = OnButtonStoryModeClicked;
    }

    /// <summary>All that may have begun or ended while the player was elsewhere.</summary>
    void RefreshOffers()
    {
        ShowLiveEvents();
        CheckAndShowEventButton();
        CheckAndShowMonthlyCardButton();
        CheckAndShowStarterPackButton();
        CheckAndShowMountShardPackButton();
        CheckAndShowLuckyWheelButton();
    }

    public void CheckAndShowEventButton()
    {
        var (summary, lockedBy) = (HvCampaignHudButton.Current?.Summary, HvCampaignHudButton.Current?.LockedBy);
        btnEvent.SceneObject.SetActive(summary is { IsShown: true } || lockedBy is not null);
        var isPadlocked = lockedBy is not null || isUnlockingEvents || OwesUnlockedEvents;
        (btnEvent.interactable, btnEvent.why, lookEvent.grey) = (lockedBy is null, lockedBy, isPadlocked ? 0.8f : 0);
        lockEvent.SceneObject.SetActive(isPadlocked);
        Badge(btnEvent, NoticeBadgeType.Red, summary is { IsShown: true, Badge: > 0 });
    }

    /// <summary>Who has seen the padlock on the events also sees it spring open, once nothing covers the home screen.</summary>
    public void ShowEventsUnlocked()
    {
        var isLocked = HvCampaignHudButton.Current is { LockedBy: not null };
        if (isUnlockingEvents || isLocked == OwesUnlockedEvents || !btnEvent.IsActive || !PressBackKeyController.Instance.IsOnHomeScreen || QueueShowUI.IsAnythingOpen) return;
        OwesUnlockedEvents = isLocked;
        if (isLocked) return;
        isUnlockingEvents = true;
        lockEvent.StartAnimationUnlock(() =>
        {
            isUnlockingEvents = false;
            CheckAndShowEventButton();
        });
    }

    public void CheckAndShowMonthlyCardButton()
    {
        btnMonthlyCard.SceneObject.SetActive(DataManager.IsInited && DataManager.Instance.storyModeData.canShowMonthlyCard);
        if (!DataManager.IsInited) return;
        glowMonthlyCard.SceneObject.SetActive(!DataHelper.IsPurchasedCardAndAvailable(Player, PremiumCardData.Super));
        Beckon(btnMonthlyCard, Player.PremiumCardData.PurchasedCards.Count < 2);
    }

    /// <summary>Lets a button's picture hop now and then, or no longer.</summary>
    static void Beckon(Button button, bool isOn)
    {
        var motion = button.SceneObject.GetBelow<LoopAnimation>(inactiveToo: true);
        if (motion is null && isOn) IconOf(button).With(new LoopAnimation());
        else motion?.Enabled = isOn;
    }

    static Picture IconOf(Button button) => button.SceneObject.Children.Select(static part => part.Get<Picture>()).OfType<Picture>().First();

    public void CheckAndShowStarterPackButton()
    {
        var pack = DataManager.IsInited ? Player.shopData.CurrentStarterPack : null;
        var left = pack?.RemainedTimeInSeconds ?? -1;
        btnStarterPack.SceneObject.SetActive(left > 0);
        if (left <= 0) return;
        IconOf(btnStarterPack).sprite = GameInformation.instance.MountMasterConfig.GetMountInfo(pack!.Info.MountReward)!.Portrait;
        timerStarterPack.Show(left);
    }

    public void CheckAndShowMountShardPackButton()
    {
        // Some days before, it tells of whom it will be.
        var left = !DataManager.IsInited ? 0 : MountShardPackService.TimeToNext?.TotalSeconds ?? MountShardPackService.RemainedTime;
        btnMountShardPack.SceneObject.SetActive(left > 0);
        if (left <= 0) return;
        IconOf(btnMountShardPack).sprite = MountShardPackService.Mount!.Portrait;
        timerMountShardPack.Show(left);
        Badge(btnMountShardPack, NoticeBadgeType.Red, !HAS_OPEN_MOUNT_SHARD_PACK);
    }

    void ShowPerks()
    {
        _cachedListPerks = DataManager.IsInited ? GetPerksList() : [];
        _perkPreviewerButton.SceneObject.SetActive(_cachedListPerks.Count > 0);
    }

    /// <summary>What the player's season pass helps with.</summary>
    public static List<ItemInfo> GetPerksList(List<ItemInfo>? list = null)
    {
        list ??= [];
        var player = DataManager.Instance.playerData;
        foreach (var (has, perk) in ((bool, ItemInfo.ItemID)[])
        [
            (player.hasEggHatchSeasonPerk, EggHatchPerk),
            (player.hasEggChangeDropRateSeasonPerk, EggChangeDropRatePerk),
            (player.hasGoldSeasonPerk, GoldPerk),
            (player.hasDoublePetEXPPerk, DoublePetEXPPerk),
            (player.hasFreeDailyShopRefreshPerk, FreeDailyShopRefreshPerk),
            (player.hasIncreaseEquipmentUpgradeRatePerk, IncreaseUpgradeEquipmentSuccessRatePerk),
            (player.hasReviveSeasonPerk, RevivePerk),
        ])
            if (has && GameInformation.instance.ListItem.GetItemInfo(perk) is { } info) list.Add(info);
        return list;
    }

    public void OnClickButtonPerkPreviewerHandler() => PopupManager.Instance.CreatePopupPerkPreviewer(null, _cachedListPerks);
}
