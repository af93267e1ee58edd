namespace Halvane.Game;

// The ways from home. Each comes when there is something behind it, and keeps its place from then on.
public sealed partial class HomePanelController
{
    /// <summary>On the left, from above.</summary>
    public required Button btnEvent, btnNest;

    /// <summary>Until the network has told the time nobody knows what is on, and what stands below is to stay where it is.</summary>
    public required Pane placeOfEvents;

    /// <summary>Until the first event ends.</summary>
    public required Countdown eventTime;

    /// <summary>On the right.</summary>
    public required Button btnDailyLogin, btnMails, btnMore;

    /// <summary>Beside the next step.</summary>
    public required Button btnMount, btnPets;

    bool isWaitingForData;

    void Wire()
    {
        btnEvent.Tapped = OnButtonEventClick;
        btnNest.Tapped = ButtonDroneBoxOnClicked;
        btnDailyLogin.Tapped = OnButtonDailyLoginClicked;
        btnMails.Tapped = OnButtonMailsClicked;
        btnMore.Tapped = () => MoreSheet.Show(this, btnMore);
        btnMount.Tapped = island.button.Tapped = OnButtonMountClicked;
        btnPets.Tapped = OnButtonPetsClicked;
        btnPlay.Tapped = chapter.Tapped = OnButtonStoryModeClicked;
    }

    /// <summary>Shows what is there and what waits, as soon as the player's data are there.</summary>
    public void CalculateNotificationBadgeAsync()
    {
        if (DataManager.IsInited) ShowEntries();
        else if (!isWaitingForData) Background.Start(WaitForData());
    }

    async Routine WaitForData()
    {
        isWaitingForData = true;
        await Until(() => DataManager.IsInited || IsDestroyed);
        isWaitingForData = false;
        if (!IsDestroyed) ShowEntries();
    }

    void ShowEntries()
    {
        // A chapter may have opened on the map, while home lay below it.
        chapter.Show();
        btnPlay.Note(StoryCard.NextStep);
        // Eggs and letters come and go, and their ways would with them: later there is always the next one on its way.
        var reached = Player.storyModeData.currentMap;
        Show(btnEvent, Marks.Events, isThere: HvCampaignHudButton.Current is { HasOpen: true } || HvCampaignHudButton.Current is not null && LiveEvents.MayBother);
        placeOfEvents.SceneObject.SetActive(btnEvent.SceneObject.IsSwitchedOn || LiveEvents.MayBother);
        ShowEventTime();
        Show(btnNest, Marks.Nest, isThere: reached >= GameInformation.instance.StageUnlockShop || !Player.inventoryData.eggStoreData.IsSlotEmpty);
        Show(btnDailyLogin, Marks.DailyGift);
        Show(btnMails, Marks.Mail, isThere: reached >= GameInformation.instance.StageUnlockShop || Player.mailBoxData.listMails is { Count: > 0 });
        Show(btnMore, MoreSheet.Waiting);
        Marks.Show(btnMount, 0, canGrow: Marks.GrowingShip is not null || Marks.CallableShip is not null || Marks.BetterGear is not null);
        Marks.Show(btnPets, 0, canGrow: Marks.HasPetToTend);

        static void Show(Button way, int waiting, bool isThere = true)
        {
            way.SceneObject.SetActive(isThere);
            Marks.Show(way, waiting);
        }
    }

    void ShowEventTime()
    {
        var left = HvCampaignHudButton.Current?.TimeLeft;
        eventTime.Enabled = left is not null;
        if (left is { } some) eventTime.Show(some.TotalSeconds);
        else eventTime.label.text = "";
    }

    void OnReceiveHomeNotificationBadge(HomeNotificationBadge message)
    {
        CalculateNotificationBadgeAsync();
        if (message.IsSetEgg) SetEggsData();
    }

    /// <summary>Opens an event's screen; where it is not on, the player is told.</summary>
    /// <param name="isPrompted">It comes up by itself.</param>
    public bool Open(LiveEvent live, bool isPrompted = false, Action? onClosed = null)
    {
        if (!live.IsOpen)
        {
            Toasts.Say(live.WhyClosed, live.Icon != "" ? live.Icon : "event");
            onClosed?.Invoke();
            return false;
        }
        Cover(onBack => live.Show(isPrompted, onBack + onClosed), new(live, () =>
        {
            Instance?.Open(live);
            return Task.CompletedTask;
        }));
        return true;
    }
}
