/*
 * Shows a loading indicator and the notices about a purchase. Each notice method picks title, text
 * and colour and hands them to Say, which opens the dialog and returns a task that callers can
 * await until it is closed. The only state is the loading scope, which PromptLoading ends or
 * replaces.
 */
namespace Halvane.Game;

/// <summary>What the player sees while he buys something, beside the store's own window. Each notice ends when he has closed it.</summary>
public sealed class PurchasePopupController
{
    const int SecondsInHour = 3600;

    Loading.Scope loading;

    public void PromptLoading(bool isShown)
    {
        // Ends the scope held so far even when a new one follows, so a second call with true
        // doesn't lose hold of the first.
        loading.Dispose();
        if (isShown) loading = Loading.Show();
    }

    public Task TaskPromptPurchaseSuccess(string product) =>
        Say("UI/TitlePurchaseSuccess", Texts.Get("UI/FormatPurchaseSuccess", product), ETitlePanelAssetType.Green);

    /// <param name="askSupport">The player wants to know what has happened.</param>
    public Task TaskPromptPurchaseFailure(string product, Action askSupport) =>
        Say("UI/TitlePurchaseFailure", Texts.Get("UI/FormatPurchaseFailure", product), ETitlePanelAssetType.Red, askSupport);

    public Task TaskPromptDuplicatedProduct(string product) => Say("UI/TitlePurchaseFailure", Texts.Get("UI/FormatPurchaseDuplicateProduct", product), ETitlePanelAssetType.Red);

    /// <summary>
    /// Rounds up to whole hours: 5400 seconds are 1.5 hours and are told as 2.
    /// </summary>
    public Task TaskPromptTimeout(float seconds) =>
        Say("UI/TitlePurchaseDelayNotice", Texts.Get("UI/FormatPurchaseTimeout", (int)MathF.Ceiling(seconds / SecondsInHour)), ETitlePanelAssetType.Yellow);

    public Task TaskPromptUninitializedService() => Say("UI/TitlePurchaseFailure", Texts.Get("UI/FormatPurchaseUninitializedService"), ETitlePanelAssetType.Red);

    /// <summary>
    /// Without askSupport the left button has no label, type or callback.
    /// </summary>
    static Task Say(string title, string message, ETitlePanelAssetType look, Action? askSupport = null) => PopupManager.Instance.TaskCreateNewPopupDialog(new()
    {
        Title = Texts.Get(title), TitlePanelType = look, Message = message,
        LabelLeft = askSupport is null ? "" : Texts.Get("UI/PurchaseSupport"), ButtonTypeLeft = askSupport is null ? EButtonAssetType.None : EButtonAssetType.DarkBlue, CallbackLeft = askSupport,
        LabelRight = Constant.kOk, ButtonTypeRight = EButtonAssetType.Yellow,
    }, needWaitTillClose: true);
}
