/*
 * Turns the steps of a purchase, from an offer in view to its payment or failure, into named
 * analytics events. About and Funnel assemble two different sets of parameters from the
 * transaction and the player's data, and every event leaves through Log. Some steps send both
 * sets, under separate event names. The class keeps no state, so player values are those at the
 * moment of the call.
 */
namespace Halvane.Game;

/// <summary>Tells the analytics how purchases go.</summary>
public sealed class AnalyticPurchaseLogger
{
    static DataManager Player => DataManager.Instance;

    public void LogEventPurchaseShow(InAppPurchaseTransaction offer) => Funnel("iap_show", offer);

    /// <param name="duration">In milliseconds.</param>
    public void LogEventPurchaseClose(InAppPurchaseTransaction offer, long duration) => Funnel("iap_close", offer, ("iap_duration", $"{duration}"));

    public void LogEventPurchaseBegin(InAppPurchaseTransaction purchase)
    {
        Log("iap_transaction_begin", [.. About(purchase)]);
        Funnel("iap_click", purchase);
    }

    /// <summary>
    /// Without processing data or a reason in it, the failure is reported as Unknown.
    /// </summary>
    public void LogEventPurchaseFailed(InAppPurchaseTransaction purchase) =>
        Log("iap_transaction_failed", [("reason", $"{purchase.ProcessingData?.FailureReason ?? PurchaseFailureReason.Unknown}"), Level, .. About(purchase)]);

    public void LogEventPurchaseComplete(InAppPurchaseTransaction purchase)
    {
        Log("iap_transaction_complete", [Level, .. About(purchase)]);
        // Reads the list as it stands now: with one entry this extra event goes out, with none or
        // two it does not.
        if (Player.playerData.listPurchasedIAP.Count == 1)
            Log("iap_transaction_complete_1", [Level, ("item_id", purchase.ProductId), Prompted(purchase), ("chapter_id", $"{Player.storyModeData.currentStage}")]);
        var product = purchase.ProcessingData?.PurchaseProduct;
        // The invariant culture keeps the price's decimal point the same on all devices. Without a
        // product, currency and price are sent as empty texts.
        Funnel("iap_purchase", purchase, ("currency", product?.CurrencyCode ?? ""), ("price", FormattableString.Invariant($"{product?.LocalizedPrice}")));
        // Its advertisements bring players, and it wants to know which ones pay.
        if (product is not null && AccountServices.Current[LoginType.Facebook] is { } network)
            ExceptionLogger.Guard(() => network.LogPurchase(product.LocalizedPrice, product.CurrencyCode, new Dictionary<string, string> { ["item_id"] = purchase.ProductId }));
    }

    public void LogEventServerVerification(bool isGood) => Log(isGood ? "iap_verification_complete_client" : "iap_verification_failed_client", []);

    static (string, string) Level => ("player_lv", $"{Player.playerData.level}");

    static (string, string) Prompted(InAppPurchaseTransaction purchase) => ("prompted", purchase.IsPrompted ? "1" : "0");

    static IEnumerable<(string, string)> About(InAppPurchaseTransaction purchase) =>
    [
        ("item_id", purchase.ProductId), Prompted(purchase), ("stage_id", $"{Player.storyModeData.currentMap}"),
        ("purchased_from_ui", purchase.ScreenLabel), ("vip_level", $"{Player.playerData.vipData.CurrentVipLevel}"),
    ];

    /// <summary>
    /// What is passed in more must not repeat a key that is set here, since Log builds a dictionary
    /// from them all.
    /// </summary>
    static void Funnel(string name, InAppPurchaseTransaction purchase, params IEnumerable<(string, string)> more) =>
        Log(name,
        [
            ("placement", PurchasePlaces.PlacementOf(purchase.ScreenLabel)), ("show_type", PurchasePlaces.IsShop(purchase.ScreenLabel) ? "shop" : "pack"),
            ("trigger_type", purchase.IsPrompted ? "popup" : "click"), ("pack_name", ShortName(purchase)), .. more,
        ]);

    /// <summary>Without the game's own name, and with what was on offer where that changes: <c>pack1,pack2.sale</c>.</summary>
    static string ShortName(InAppPurchaseTransaction purchase)
    {
        // Extras pair with products by position. For products pack1,pack2 the extra info ";sale"
        // splits into an empty text and "sale", so only pack2 gets a suffix; a missing or empty
        // extra adds nothing.
        var extras = purchase.ExtraInfo.Split(';');
        return string.Join(',', purchase.ProductId.Split(',').Select((id, i) =>
            id.Replace($"{Constant.packageId}.", "") + (extras.ElementAtOrDefault(i) is { Length: > 0 } extra ? $".{extra}" : "")));
    }

    /// <summary>
    /// ToDictionary throws on a repeated key; it runs inside the guarded call, together with the
    /// sending.
    /// </summary>
    static void Log(string name, IEnumerable<(string Key, string Value)> parameters) =>
        ExceptionLogger.Guard(() => AnalyticEventManager.LogEvent(name, parameters.ToDictionary(static one => one.Key, static one => one.Value)));
}
