/*
 * Shows what a campaign has brought: a goodbye popup, then a viewer for the end results that have
 * one. ShowCampaignResultAsync does so on request, ShowResultInPlaceAsync over the open UI of the
 * event, which it closes afterwards. Both use ShowResultPopupsAsync, share isShowingResult so that
 * their popups don't overlap, and dismiss the result in runtime only once it has been shown.
 */
namespace Halvane.Framework;

// What a campaign has brought: shown at once to who looks at it when it ends, else when he asks.
public sealed partial class ZovoziVavUI
{
    bool isShowingResult;

    public async Task ShowCampaignResultAsync(string campaignId, CancellationToken cancellation = default)
    {
        // While another result is showing, this returns at once instead of waiting, and the result
        // stays for a later call.
        if (isShowingResult || FindResult(campaignId) is not { } result) return;
        isShowingResult = true;
        try
        {
            await ShowResultPopupsAsync(result, cancellation);
            // A cancelled showing dismisses nothing, so FindResult can still find the result next
            // time.
            if (!cancellation.IsCancellationRequested && !isDisposed) runtime.DismissResult(campaignId);
        }
        finally
        {
            isShowingResult = false;
        }
    }

    async Task ShowResultInPlaceAsync(string campaignId)
    {
        if (!IsEventUIOpen(campaignId)) return;
        // What was won last comes first.
        await lastRewards;
        // Unlike a request, this one waits for its turn. Both waits take time, so the next line
        // asks again whether the event UI is still open.
        await Wait.Until(() => !isShowingResult || isDisposed);
        if (isDisposed || !IsEventUIOpen(campaignId)) return;
        isShowingResult = true;
        try
        {
            // The result is looked up only now, because the showing just waited for may have
            // dismissed it. Without one, the player still gets a popup with the thanks.
            if (FindResult(campaignId) is { } result) await ShowResultPopupsAsync(result, default);
            else await ShowItemsAsync(UIText.Localize("zovozivav.result.ended_title", "Event ended"), [], null, ThankYou, default);
            if (isDisposed) return;
            runtime.DismissResult(campaignId);
            CloseEventUI(campaignId);
        }
        finally
        {
            isShowingResult = false;
        }
    }

    static string ThankYou => UIText.Localize("zovozivav.result.none", "Nothing was left behind. Thank you for coming!");

    /// <summary>The host says goodbye, with what is on its way by letter, if anything is.</summary>
    async Task ShowGoodbyeAsync(CampaignResult result, CancellationToken cancellation)
    {
        var looks = services.Find<ModuleCatalog>();
        // The campaign's own farewell wins. Without it, an empty result gets the thanks and any
        // other gets no words, which skips the popup if nothing was delivered either.
        var said = UIText.Own(result.CampaignId, result.TitleKey, "say.end", result.IsEmpty ? ThankYou : "") ?? "";
        // What a board has brought comes next, and speaks for itself.
        if (said == "" && result.Delivered.Count == 0) return;
        var words = Text(said, Styles.Body.Wrapped()).Wide();
        // The host comes from the result's skin, else from the default one; with neither, the
        // words stand alone.
        var parts = new List<Part> { (looks?.FindSkin(result.Skin)?.Host ?? looks?.DefaultSkin.Host) is { } host ? Row(28, Image(host.Picture).Size(240, 286), words) : words };
        // The note about the mail stays blank when the result is already taken.
        if (result.Delivered.Count > 0)
            parts.AddRange([Space(16), ManyCells(ItemCells(result.Delivered, result.Skin, 196)), Space(16),
                Text(result.IsTaken ? "" : UIText.Localize("zovozivav.result.mail", "All of this is in your mail now."), Styles.Note.Centred().Wrapped())]);
        await Closed(Popups.Open(Ui.Popup(UIText.CampaignTitle(result.TitleKey, result.CampaignId), Wide, [.. parts]).SceneObject), cancellation);
    }

    async Task ShowResultPopupsAsync(CampaignResult result, CancellationToken cancellation)
    {
        await ShowGoodbyeAsync(result, cancellation);
        foreach (var record in result.EndResults)
        {
            if (cancellation.IsCancellationRequested || isDisposed) return;
            // A type without a viewer is passed over, and the next record follows.
            if (!runtime.TryGetEndResultViewer(record.TypeId, result.Skin, out var viewer, out var settings)) continue;
            try
            {
                await viewer.ShowAsync(record, new(services, settings, result.Skin, result.TitleKey), cancellation);
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                // A viewer that fails costs only its own record. A cancellation isn't caught here:
                // it leaves the loop and keeps the callers from dismissing the result.
                Log.Error($"{record.TypeId}: {fault}");
            }
        }
    }

    CampaignResult? FindResult(string campaignId) => runtime.Results.FirstOrDefault(result => result.CampaignId == campaignId);
}
