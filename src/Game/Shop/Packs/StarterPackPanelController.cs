namespace Halvane.Game;

/// <summary>Offers the starter pack while its time runs.</summary>
public sealed class StarterPackPanelController : VazarudaPackPanelBase
{
    public static readonly MenuWay Way = new(ScreenID.StarterPack, MainMenuDefaultScene.Home)
    {
        closed = static () => DataManager.Instance.shopData.CurrentStarterPack.IsActive ? null : Texts.Get("Events/Closed"),
        go = static (menu, _) => menu.GoFromHome(static home => home.ShowInstantStarterPackPopup()),
    };

    const string OpenedSetting = "COUNT_STARTER_PACK_OPEN";

    /// <summary>Its card in the shop.</summary>
    public static readonly LiveEvent<StarterPackData> Offered = new(static () => DataManager.Instance.shopData.CurrentStarterPack)
    {
        isOffer = true, order = LiveEvent.Great, title = static _ => Texts.Get("Home/StarterPack"),
        iconOf = static pack => GameInformation.instance.MountMasterConfig.GetMountInfo(pack.Info.MountReward)!.Portrait,
        isOpen = static pack => pack.IsActive, timeLeft = static pack => TimeSpan.FromSeconds(pack.RemainedTimeInSeconds),
        show = static (_, isPrompted, onClosed) => Show(isPrompted, onBack: onClosed),
    };

    StarterPackData pack = new();
    bool canTry;

    public static readonly Template Template = new("Popups/StarterPack", static () =>
        Layout(out var popup, out var view).With(new StarterPackPanelController { popup = popup, view = view }));

    protected override string ScreenLabel => canTry ? "buy_starter_pack_home" : "buy_starter_pack";

    protected override string EventName => pack.starterIndex == 0 ? "starter_pack" : $"starter_pack_{pack.starterIndex + 1}";

    protected override DemoOriginScreen Origin => DemoOriginScreen.StarterPack;

    /// <param name="isPrompted">It came up by itself.</param>
    /// <param name="allowTry">Whether the ship may be flown before.</param>
    public static void Show(bool isPrompted, bool allowTry = true, Action? onBack = null) => PopupManager.Instance.Open<StarterPackPanelController>(Template, panel =>
    {
        (panel.pack, panel.canTry, panel.isPrompted, panel.button, panel.onClose) = (DataManager.Instance.shopData.CurrentStarterPack, allowTry, isPrompted, ShopTab, onBack);
        var info = panel.pack.Info;
        panel.Offer(Texts.Get(info.Title), GameInformation.instance.MountMasterConfig.GetMountInfo(info.MountReward), info.AllRewards(), info.PackageID, info.DiscountPrice,
            panel.pack.RemainedTimeInSeconds);
        if (!allowTry) panel.view._btnTry.Hidden();
        panel.SceneObject.Add(new FeatureVisit(ScreenID.StarterPack, isPrompted));
        StoredSettings.SetInt(OpenedSetting, StoredSettings.GetInt(OpenedSetting) + 1);
        panel.Opened();
    });

    protected override void OnBought()
    {
        StoredSettings.SetInt(OpenedSetting, 0);
        Close();
        // The other one follows once the player has seen what he got.
        if (DataManager.Instance.shopData.CurrentStarterPack.IsActive) HomePanelController.Instance?.OfferNextStarterPack();
    }

    protected override void Describe(Dictionary<string, string> report) =>
        (report["count"], report["prompted"]) = ($"{StoredSettings.GetInt(OpenedSetting)}", isPrompted ? "1" : "0");
}
