using static Halvane.Game.MountDataHelper;

namespace Halvane.Game;

// Levels and stars.
public sealed partial class UIMountDetail_Controller
{
    const float SecondsBetweenFeeds = 0.4f, Hurry = 0.8f, LeastSeconds = 0.12f;

    public void OnClickButtonFeed() => Feed(isGift: false);

    /// <summary>One that the tutorial pays for.</summary>
    public void OnClickButtonFeedFake() => Feed(isGift: true);

    /// <summary>Calls a ship, or raises one.</summary>
    void OnClickMainButton()
    {
        if (mountDetail.hasSummoned) OnClickButtonFeed();
        else OnClickButtonSummon();
    }

    /// <summary>Faster and faster, and once however soon the finger lifts.</summary>
    async Routine FeedWhileHeld()
    {
        for (var pause = SecondsBetweenFeeds; mountDetail.hasSummoned && Feed(isGift: false); pause = Math.Max(LeastSeconds, pause * Hurry)) await Wait.RealSeconds(pause);
    }

    /// <summary>As many levels as the button has promised.</summary>
    void FeedSeveral()
    {
        var (ship, before) = (mountDetail, AttackOf(mountDetail));
        for (var levels = UIMountDetailStatusStatsController.LevelsAtOnce(ship); levels > 0 && MountDataHelper.Feed(ship, EUpgradePlacement.Inventory); levels--) { }
        Grew(ship, before);
    }

    /// <summary>Raises the ship by a level, or says what that takes.</summary>
    bool Feed(bool isGift)
    {
        var (ship, before) = (mountDetail, AttackOf(mountDetail));
        if (ship.IsMaxLevel)
        {
            if (ship.IsMaxLevelEvolution) Toasts.Say(Texts.Get("MountPetDetail/PellitReachedMaxEvolution"), "star");
            else StartPromptDoAction(OnClickButtonCheckEvolve);
            return false;
        }
        if (!MountDataHelper.Feed(ship, EUpgradePlacement.Inventory, isGift)) return false;
        Grew(ship, before);
        return true;
    }

    void Grew(MountDetail ship, int attackBefore)
    {
        mountDetailMain.StartPlayUpgradeEffect(AttackOf(ship) - attackBefore);
        shipsController.StartShow(ship);
        StartRefresh();
    }

    /// <summary>As the page shows it.</summary>
    static int AttackOf(MountDetail ship) => (int)ship.Dressed(ship.CurrentAtkPower);

    /// <summary>The ship needs a star before its next level.</summary>
    public void StartPromptDoAction(Action doAction) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_PromptDoActionMount")
        .WithTitle(Texts.Get("UI/Notice"), ETitlePanelAssetType.Blue)
        .WithMessage(Texts.Get("UI/LevelCapPopUp"))
        .WithButtonRight(Texts.Get("MountPetDetail/Evolve"), EButtonAssetType.Yellow, doAction)
        .Build());

    /// <summary>Shows what the next star brings.</summary>
    public void OnClickButtonCheckEvolve() => tabsController.Choose(EvolveTab);

    void OnClickButtonEvolve()
    {
        var ship = mountDetail;
        if (Evolve(ship, EUpgradePlacement.Inventory)) GreetNewStar(ship).Forget();
    }

    void ShowLevel()
    {
        tabsController.Choose(LevelTab, tells: false);
        OpenTab();
    }

    /// <summary>By whichever way back. Who goes on to another tab wants to see that one.</summary>
    void TurnBackFromStar()
    {
        ShowLevel();
        EvolveVazarudaPackPanelController.OfferMissing(mountDetail);
    }

    async Task GreetNewStar(MountDetail ship)
    {
        await Celebrate(ship, isNew: false);
        if (!IsDestroyed && IsActive) EvolveVazarudaPackPanelController.OfferNextStar(ship);
    }

    /// <summary>Light gathers around a ship that has come or has a new star, and then it is alone with the player for a moment.</summary>
    async Task Celebrate(MountDetail ship, bool isNew)
    {
        var seen = Task.CompletedTask;
        await mountDetailMain.StartEvolve(() =>
        {
            shipsController.StartShow(ship);
            ShowLevel();
            seen = ShipMoment.Show(ship, isNew);
        });
        await seen;
    }
}
