using static Halvane.Game.MountDataHelper;

namespace Halvane.Game;

// Levels and stars.
public sealed partial class UIMountDetail_Controller
{
    const float SecondsToFirstFeed = 0.25f, SecondsBetweenFeeds = 0.4f;

    public void OnClickButtonFeed() => Feed(isGift: false);

    /// <summary>One that the tutorial pays for.</summary>
    public void OnClickButtonFeedFake() => Feed(isGift: true);

    /// <summary>Calls a ship, or raises one.</summary>
    void OnClickMainButton()
    {
        if (mountDetail.hasSummoned) OnClickButtonFeed();
        else OnClickButtonSummon();
    }

    async Routine FeedWhileHeld()
    {
        await Wait.RealSeconds(SecondsToFirstFeed);
        while (mountDetail.hasSummoned && Feed(isGift: false)) await Wait.RealSeconds(SecondsBetweenFeeds);
    }

    /// <summary>Raises the ship by a level, or says what that takes.</summary>
    bool Feed(bool isGift)
    {
        var (ship, before) = (mountDetail, (int)mountDetail.CurrentAtkPower);
        if (ship.IsMaxLevel)
        {
            if (ship.IsMaxLevelEvolution) Toasts.Say(Texts.Get("MountPetDetail/PellitReachedMaxEvolution"), "star");
            else StartPromptDoAction(OnClickButtonCheckEvolve);
            return false;
        }
        if (!MountDataHelper.Feed(ship, EUpgradePlacement.Inventory, isGift)) return false;
        mountDetailMain.StartPlayUpgradeEffect((int)ship.CurrentAtkPower - before);
        StartRefresh();
        return true;
    }

    /// <summary>The ship needs a star before its next level.</summary>
    public void StartPromptDoAction(Action doAction) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_PromptDoActionMount")
        .WithTitle(Texts.Get("ShipDungeonV2/TitleAttention"), ETitlePanelAssetType.Blue)
        .WithMessage(Texts.Get("UI/LevelCapPopUp"))
        .WithButtonRight(Texts.Get("UI/Go"), EButtonAssetType.Yellow, doAction)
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
        await mountDetailMain.StartEvolve(ShowLevel);
        if (!IsDestroyed && IsActive) EvolveVazarudaPackPanelController.OfferNextStar(ship);
    }
}
