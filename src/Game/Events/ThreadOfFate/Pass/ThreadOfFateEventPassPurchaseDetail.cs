using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Sells the golden thread: what it brings at once for the levels that the player has, and what for those to come.</summary>
public sealed class ThreadOfFateEventPassPurchaseDetail : IPopupController
{
    const string ScreenLabel = "thread_of_fate_event_pass_premium";

    const int Columns = 5;

    const float CellSide = 156;

    public required Stack now, later;
    public required SceneObject _objClaimLater;
    public required ButtonWithPrice buy;
    public required Label tooLate;

    public static readonly Template Template = new("Popups/GoldenThread", static () =>
        Popup(Texts.Get("Item/IAP_PACKAGE_TOF_PREMIUM_Name"), Wide, Column(20,
            Row(20, Icon(ThreadOfFateHelper.Art("golden-thread"), 130),
                Column(4, Text(Texts.Get("Events/ThreadOfFate_Pass_Offer"), Styles.Section.Wrapped()), Row(10, Icon("icons/items/vipPoint", 52), Body(VipText))).Wide()),
            Column(12, new Picture { sprite = "ui/parts/row", color = "#fff8e0" },
                Text(Texts.Get("Events/ThreadOfFate_Pass_Now"), Styles.Section.Centred()), Column().As(out var now)).Padded(16, 16, 16, 24),
            Column(12, Text(Texts.Get("Events/ThreadOfFate_Pass_Later"), Styles.Section.Centred()), Column().As(out var later)).As(out var rest),
            Text(Texts.Get("Events/ThreadOfFate_Pass_TooLate"), Styles.Body.Centred().Wrapped()).As(out var tooLate),
            PriceButton(Primary(Texts.Get("Season/Buy")).Letters(46).Height(136)).As(out var buy)))
        .As(out var popup)
        .With(new ThreadOfFateEventPassPurchaseDetail { popup = popup, now = now, later = later, _objClaimLater = rest.SceneObject, buy = buy, tooLate = tooLate }));

    static SOThreadOfFateRewardData Track => ThreadOfFateSeason.Current.Pass;

    static string IAPPackId => Track.PremiumPriceInfo.packId;

    /// <summary>Whether the player has no golden thread, and can't save up for one before the season ends.</summary>
    public static bool IsTooLate => !ThreadOfFateStorage.Instance.Data._threadOfFateEventPassData.IsBuyEventPassPremium
        && MetaEvent_ThreadOfFateData.Event.Current is { } season && !new PriceInfo(PriceInfo.Currency.iap, 0, IAPPackId).CanBeSavedUpIn(season.RemainedTimeSpan);

    /// <summary>What it is worth to a loyal customer.</summary>
    public static string VipText => Texts.Get("Events/ThreadOfFate_Pass_Vip", Track.PremiumListItems.Find(static item => item.ItemID == vipPoint)?.Quantity ?? 0);

    /// <param name="isPrompted">It came up by itself.</param>
    public static ThreadOfFateEventPassPurchaseDetail Show(bool isPrompted) => PopupManager.Instance.Open<ThreadOfFateEventPassPurchaseDetail>(Template, popup => popup.Init(isPrompted));

    void Init(bool isPrompted)
    {
        PurchaseManager.Instance.OnIapShow(IAPPackId, isPrompted, ScreenLabel);
        popup.Closed += () => PurchaseManager.Instance.OnIapClose(IAPPackId, isPrompted, ScreenLabel);
        var level = ThreadOfFateStorage.Instance.Data._threadOfFateEventPassData.Level;
        now.Holds(Cells(Track.Golden(0, level, Track.PremiumListItems.Where(static item => item.ItemID != vipPoint))));
        _objClaimLater.SetActive(level < Track.AllLevels.Count());
        later.Holds(Cells(Track.Golden(level, int.MaxValue)));
        tooLate.SceneObject.SetActive(IsTooLate);
        buy.SceneObject.SetActive(!IsTooLate);
        buy.SetStorePrice(IAPPackId).Button.Tapped = () => PurchaseManager.Instance.TaskInitiatePurchase(new(IAPPackId) { Prompted = isPrompted, ScreenLabel = ScreenLabel }).Forget();
        MessageBroker.Default.Subscribe<MsgPurchaseSuccess>(this, bought =>
        {
            if (bought.ProductId == IAPPackId) Close();
        });
    }

    static Stack Cells(IEnumerable<WSRewardData> all) => RewardGrid([.. all], Columns, CellSide);
}
