namespace Halvane.Game;

/// <summary>Offers soul stones for the ship of these days, one pack after the other.</summary>
public sealed class MountShardPackPanelController : VazarudaPackPanelBase
{
    public static readonly Template Template = new("Popups/MountShardPack", static () =>
        Layout(out var popup, out var view).With(new MountShardPackPanelController { popup = popup, view = view }));

    /// <summary>Its card in the shop. Some days before, it tells of whom it will be.</summary>
    public static readonly LiveEvent<IMountInfo> Offered = new(static () => MountShardPackService.Mount)
    {
        isOffer = true, order = LiveEvent.Great, title = static _ => Texts.Get("Home/SoulStones"), iconOf = static ship => ship.Portrait,
        isOpen = static _ => MountShardPackService.IsActive || MountShardPackService.TimeToNext is not null,
        timeLeft = static _ => MountShardPackService.TimeToNext ?? TimeSpan.FromSeconds(MountShardPackService.RemainedTime),
        show = static (_, _, onClosed) =>
        {
            if (MountShardPackService.TimeToNext is not null) NewShipUI_ComingSoon_Controller.Show(onClosed);
            else Show(onClosed);
        },
    };

    protected override string ScreenLabel => "buy_mount_shard_pack";

    protected override string EventName => "mount_shard_pack";

    protected override DemoOriginScreen Origin => DemoOriginScreen.MountShardPack;

    public static void Show(Action? onBack)
    {
        if (!MountShardPackService.IsActive) onBack?.Invoke();
        else PopupManager.Instance.Open<MountShardPackPanelController>(Template, panel =>
        {
            (panel.button, panel.onClose) = (ShopTab, onBack);
            panel.Init();
            panel.Opened();
        });
    }

    void Init()
    {
        var (pack, ship) = (MountShardPackService.CurrentPack!, MountShardPackService.Mount!);
        Offer(pack.Title, ship, pack.RewardsFor(ship), pack.PackageID, pack.DiscountPrice, MountShardPackService.RemainedTime);
    }

    protected override void OnBought()
    {
        if (MountShardPackService.IsActive) Init();
        else Close();
    }

    protected override void Describe(Dictionary<string, string> report)
    {
        base.Describe(report);
        report["first_acquired"] = MountShardPackService.Mount is { } ship && DataManager.Instance.mountData.GetMountDetail(ship.mountType) is { hasSummoned: true } ? "NO" : "YES";
    }
}
