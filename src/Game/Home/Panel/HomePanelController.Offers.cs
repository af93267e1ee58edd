namespace Halvane.Game;

// What the offers' buttons open.
public sealed partial class HomePanelController
{
    sealed class Run
    {
        public bool HasSeenDailyReward, HasSeenCards, IsStarterPackOpen, HasOpenedStarterPack, HasOpenedShardPack;
    }

    static Run ThisRun => World.Current.Lasting<Run>();

    /// <summary>The daily reward has come up by itself; it does so once in a run of the game.</summary>
    public static bool FirstShowDailyLoginRewards { get => ThisRun.HasSeenDailyReward; set => ThisRun.HasSeenDailyReward = value; }

    public static bool IsShowingStarterPack { get => ThisRun.IsStarterPackOpen; set => ThisRun.IsStarterPackOpen = value; }

    /// <summary>What was opened in this run has no news any more.</summary>
    public static bool HAS_OPEN_STARTER_PACK { get => ThisRun.HasOpenedStarterPack; set => ThisRun.HasOpenedStarterPack = value; }

    public static bool HAS_OPEN_MOUNT_SHARD_PACK { get => ThisRun.HasOpenedShardPack; set => ThisRun.HasOpenedShardPack = value; }

    public void OnButtonStarterPackClicked() => ShowStarterPackPopup(isReset: false, allowTry: true);

    /// <summary>Lets the pack that follows the first come up once nothing else is open.</summary>
    public void OfferNextStarterPack()
    {
        Request(QueueShowUI.UIType.StarterPack, done =>
        {
            if (Player.shopData.CurrentStarterPack.IsActive) ShowStarterPackPopup(isReset: true, allowTry: true, done);
            else done();
            return Task.CompletedTask;
        });
        MessageBroker.Default.Publish(new MsgStartShowUI());
    }

    public void ShowStarterPackPopup(bool isReset, bool allowTry, Action? onHide = null)
    {
        HAS_OPEN_STARTER_PACK = true;
        Cover(onClosed => StarterPackPanelController.Show(isPrompted: isReset || !allowTry, btnStarterPack, allowTry, () =>
        {
            onClosed();
            if (!IsDestroyed) CheckAndShowStarterPackButton();
            onHide?.Invoke();
        }));
    }

    public void ShowInstantStarterPackPopup() => ShowStarterPackPopup(isReset: false, allowTry: true);

    public void OnButtonMountShardPackClicked()
    {
        var isSoon = MountShardPackService.TimeToNext is not null;
        HAS_OPEN_MOUNT_SHARD_PACK |= !isSoon;
        Cover(onClosed =>
        {
            if (isSoon) NewShipUI_ComingSoon_Controller.Show(Back);
            else MountShardPackPanelController.Show(btnMountShardPack, Back);

            void Back()
            {
                onClosed();
                if (!IsDestroyed) CheckAndShowMountShardPackButton();
            }
        });
    }

    public void ShowInstantMountShardPack() => OnButtonMountShardPackClicked();

    public void OnButtonPremiumCardClicked() => Cover(static onClosed => PremiumCardPanel.Show(onClosed));

    public static void AutoOpenPremiumCard(Action? callback) => PremiumCardPanel.Show(callback, isPrompted: true);

    public void OnButtonEventClick() => CallButtonEventOnClick();

    /// <param name="onBack">Called once the player has seen enough of the list.</param>
    public void CallButtonEventOnClick(Action? onBack = null)
    {
        HvCampaignHudButton.OpenList();
        if (onBack is not null) StartRoutine(async () =>
        {
            await NextFrame;
            await Until(static () => !QueueShowUI.IsAnythingOpen);
            onBack();
        });
    }

    /// <summary>Shows again what has led to a trial flight.</summary>
    public async Task OnReceiveDemoScreenOpen(DemoOriginScreen screen)
    {
        await NextFrame;
        if (screen == DemoOriginScreen.StarterPack) ShowInstantStarterPackPopup();
        if (screen == DemoOriginScreen.MountShardPack) ShowInstantMountShardPack();
    }
}
