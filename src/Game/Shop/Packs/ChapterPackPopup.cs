namespace Halvane.Game;

/// <summary>Offers the packs of the chapters on the way through the story, and goes with the last of them.</summary>
public sealed class ChapterPackPopup : IPopupController
{
    const string ScreenLabel = "buy_chapter_pack";

    public required ChapterPackShopController shop;

    List<string> shown = [];

    public static readonly Template Template = new("Popups/ChapterPacks", () =>
        Popup(Texts.Get("Shop/ChapterPacks"), Wide, ChapterPackShopController.Make(ScreenLabel).As(out var shop)).As(out var popup)
        .With(new ChapterPackPopup { popup = popup, shop = shop }));

    /// <param name="isShowLastPackFirst">Begins with the newest.</param>
    /// <param name="isPrompted">It comes up by itself.</param>
    public static void Show(bool isShowLastPackFirst, Action? onBack, bool isPrompted = false) => PopupManager.Instance.Open<ChapterPackPopup>(Template, popup =>
    {
        (popup.onClose, popup.shop.OnAllPacksBought, popup.shop.isPrompted) = (onBack, popup.Close, isPrompted);
        popup.shop.RefreshChapterPack(isShowLastPackFirst ? int.MaxValue : 0);
        popup.shown = [.. DataManager.Instance.shopData.GetCurrentChapterPacks().Select(static pack => pack.FullPackId)];
        PurchaseManager.Instance.OnIapMultiplePackShow(popup.shown, isPrompted, ScreenLabel);
    });

    protected override void OnDestroy() => PurchaseManager.Instance?.OnIapMultiplePackClose(shown, shop.isPrompted, ScreenLabel);
}
