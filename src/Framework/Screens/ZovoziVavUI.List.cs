/*
 * Opens and closes two popups, the list of events and the packs a module sells, and keeps the view
 * of an open one in a field. Taps in the list come back through the callbacks set in
 * OpenCampaignList, which turn them into campaigns, previews, messages, results or game events.
 * The list field is emptied as soon as the list is closed, while packs stays set until the wait in
 * ShowPacksAsync is over.
 */
namespace Halvane.Framework;

// The list of all events, and the packs that a module sells.
public sealed partial class ZovoziVavUI
{
    const string FromList = "list";

    CampaignListView? list;
    bool isOpeningGameEvent;
    PackListView? packs;

    public bool IsCampaignListOpen => list != null;

    public void OpenCampaignList()
    {
        if (IsCampaignListOpen) return;
        list = Popups.Open(CampaignListView.Popup).SceneObject.Need<CampaignListView>();
        var events = services.Find<IGameEvents>();
        list.Begin(runtime, events, services.Find<HttpEventFeedClient>());
        list.CampaignClicked = id =>
        {
            CloseCampaignList();
            runtime.OpenAsync(id, FromList).Forget();
        };
        list.PreviewClicked = id => ShowRewardPreviewAsync(id).Forget();
        list.LockedClicked = stage => UI.ShowMessage(UIText.StageLocked(stage));
        list.ResultClicked = id => ShowCampaignResultAsync(id).Forget();
        list.GameEventClicked = id => OpenGameEventAsync(events!, id).Forget();
        list.info.Tapped = () => ShowInfoAsync(UIText.Localize("zovozivav.list.info_title", "Events"), UIText.Localize("zovozivav.list.info", InfoFallback)).Forget();
    }

    public void CloseCampaignList()
    {
        if (list != null) list.popup.Close();
        list = null;
    }

    public async Task ShowPacksAsync(PackListRequest? request, CancellationToken cancellation = default)
    {
        // A request without a shop, or one that comes while packs are open, is dropped silently.
        if (request?.Shop is null || packs != null) return;
        var popup = Popups.Open(PackListView.Popup);
        packs = popup.SceneObject.Need<PackListView>();
        // The presenter lives as long as the popup: it is disposed when this method ends. A
        // campaign that runtime doesn't know gives no end, hence MaxValue.
        using var running = new PackListPresenter(packs, request, UI, services.Find<IStoreService>(), services.Find<IAdService>(), services.Get<IEventBus>(), runtime.Clock,
            runtime.TryGetCampaign(request.CampaignId, out var campaign) ? campaign.EndUtc : DateTime.MaxValue);
        await Closed(popup, cancellation);
        packs = null;
    }

    void ClosePacks()
    {
        // The field is left alone here: closing the popup ends the wait in ShowPacksAsync, which
        // empties it.
        if (packs != null) packs.popup.Close();
    }

    const string InfoFallback = "Events are limited-time challenges with their own modes and rewards."
        + "\n\nTap an event to join it and play before the timer runs out. Some events open once you clear a stage; upcoming events show when they start."
        + "\n\nWhen an event ends, the rewards you have won but not claimed are sent to your mailbox.";

    /// <summary>The player comes back to the list when he has seen enough of the event.</summary>
    async Task OpenGameEventAsync(IGameEvents events, string id)
    {
        if (isOpeningGameEvent) return;
        // Held through the whole wait, so that a second tap opens nothing, and given back in the
        // finally even if OpenAsync throws.
        isOpeningGameEvent = true;
        try
        {
            CloseCampaignList();
            var isBackAtHome = await events.OpenAsync(id);
            // The UI may have been disposed during the wait. Otherwise an open or opening hub only
            // gets a mark to lead back, and the list reopens at once just when OpenAsync returned
            // true.
            if (isDisposed) return;
            // A module of a campaign has its own page, which leads back here.
            if (IsHubOpen || isOpening) leadsBackToList = true;
            else if (isBackAtHome) OpenCampaignList();
        }
        finally
        {
            isOpeningGameEvent = false;
        }
    }
}
