namespace Halvane.Game;

// Levels and stars.
public sealed partial class UIMountDetail_Controller
{
    const float SecondsBetweenFeeds = 0.4f;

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
        while (mountDetail.hasSummoned && Feed(isGift: false)) await Wait.RealSeconds(SecondsBetweenFeeds);
    }

    /// <summary>Raises the ship by a level, or says what that takes.</summary>
    bool Feed(bool isGift)
    {
        var (ship, before) = (mountDetail, mountDetail.CurrentAtkPower);
        var result = ship.Feed(ship.ExpLimit, isGift);
        switch (result.status)
        {
            case FeedMountResult.Status.Successful:
                mountDetailMain.StartPlayUpgradeEffect((int)ship.CurrentAtkPower - (int)before);
                BackendServices.LogAnalyticsEvent("mount_level_up", new Dictionary<string, string> { ["mount_type"] = $"{ship.mountType}", ["level"] = $"{ship.level}", ["placement"] = "Inventory" });
                DataManager.ExecuteSaveInBackground();
                StartRefresh();
                return true;
            case FeedMountResult.Status.NotEnoughGold: PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, ship.ExpLimit); break;
            case FeedMountResult.Status.NotEnoughSoulStone: SayShort(ship.GetShardUpgrade()); break;
            case FeedMountResult.Status.MaxLevel when ship.IsMaxLevelEvolution: Toasts.Say(Texts.Get("MountPetDetail/PellitReachedMaxEvolution"), "star"); break;
            case FeedMountResult.Status.MaxLevel: StartPromptDoAction(OnClickButtonCheckEvolve); break;
        }
        return false;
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
        switch (ship.CheckEvolve().status)
        {
            case EvolveMountResult.Status.Successful: Evolve(ship).Forget(); break;
            case EvolveMountResult.Status.NotEnoughGold: PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, ship.GoldNeedToEvolve); break;
            case EvolveMountResult.Status.NotEnoughElementShard: SayShort(ship.GetCrystalEvolve()); break;
            case EvolveMountResult.Status.NotEnoughSoulStone: StartPromptForBuySoulstone(); break;
            case EvolveMountResult.Status.MaxLevelEvolution: Toasts.Say(Texts.Get("MountPetDetail/PellitReachedMaxEvolution"), "star"); break;
        }
    }

    async Task Evolve(MountDetail ship)
    {
        var result = ship.Evolve();
        if (result.status != EvolveMountResult.Status.Successful) return;
        BackendServices.LogAnalyticsEvent("mount_evolve", new Dictionary<string, string> { ["mount_type"] = $"{ship.mountType}", ["star"] = $"{ship.LevelEvolution}", ["placement"] = "Inventory" });
        await mountDetailMain.StartEvolve(StartRefresh);
    }

    /// <summary>Tells where soul stones come from, and leads there.</summary>
    public void StartPromptForBuySoulstone() => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_PromptBuySoulStoneFromEvolveScreen")
        .WithTitle(Constant.kNotice, ETitlePanelAssetType.Blue)
        .WithMessage(Texts.Get("Error/NotEnoughSoulStone"))
        .WithButtonLeft(Constant.kCancel, EButtonAssetType.DarkBlue, null)
        .WithButtonRight(Texts.Get("UI/GoToShop"), EButtonAssetType.Yellow, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.ShopSoulStoneEvolveScreen))
        .Build());

    static void SayShort(WSRewardData missing) =>
        Toasts.Say(Texts.Get("Ships/FewShards", DOListItem.Instance.GetItemInfo(missing.item!.infoId)?.myName ?? ""), "info");
}
