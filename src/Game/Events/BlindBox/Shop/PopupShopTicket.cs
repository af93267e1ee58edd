namespace Halvane.Game;

/// <summary>Where tickets for the blind box come from.</summary>
public sealed class PopupShopTicket : IPopupController
{
    /// <summary>Nobody is sold anything in a fright.</summary>
    const string PACK_ID_TO_HIDE = Constant.kIAPBlindBox3U;

    public required Stack packs;

    static BlindBoxData Data => DataManager.Instance.BlindBoxData;

    public static readonly Template Template = new("Popups/BlindBoxTickets", static () =>
        Popup(Texts.Get("BlindBox/Tickets"), Wide, Column(20,
            Column(14).As(out var packs),
            Text(Texts.Get("BlindBox/TicketsLast"), Styles.Note.Centred().Wrapped())))
        .As(out var popup)
        .With(new PopupShopTicket { popup = popup, packs = packs }));

    public static PopupShopTicket Show(Action onHide)
    {
        Data.HadFirstDailySessionOpenBlindBoxShop = true;
        DataManager.ExecuteSave();
        var shop = PopupManager.Instance.Open<PopupShopTicket>(Template, static shop => shop.ShowItems(isBombTicking: Data.BlindBoxSessionData is { IsOpenedBomb: true }));
        PurchaseManager.Instance.OnIapShopShow(prompted: false, Data.PurchaseScreenLabel);
        shop.onClose = () =>
        {
            PurchaseManager.Instance.OnIapShopClose(prompted: false, Data.PurchaseScreenLabel);
            onHide();
        };
        return shop;
    }

    void ShowItems(bool isBombTicking)
    {
        // What he can't have any more goes to the end: what comes again tomorrow before what was bought, and the gift last.
        var left = Data.ClosesIn;
        foreach (var pack in GameInformation.instance.BlindBox.shopTicketItem.Where(pack => pack.CanBeHadIn(left) || Data.LeftOf(pack) == 0).OrderBy(static pack => Data.LeftOf(pack) != 0 ? 0 : pack.IsForVideos ? 1 : pack.IsForMoney ? 2 : 3))
        {
            if (isBombTicking && pack.priceInfo.packId == PACK_ID_TO_HIDE) continue;
            var row = PopupShopTicketItem.Make(Data);
            packs.Holds(row.Height(PopupShopTicketItem.Height));
            row.SetData(pack);
        }
    }
}
