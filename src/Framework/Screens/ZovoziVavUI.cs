namespace Halvane.Framework;

/// <summary>
/// Shows the campaigns to the player: turns what the runtime and the modules ask for into pages and popups. There is one for
/// each running game.
/// </summary>
public sealed partial class ZovoziVavUI : IDisposable, IInfoPopupService, IItemListPopupService, IPackListService
{
    readonly ModuleRuntime runtime;
    readonly IServiceRegistry services;
    readonly List<IDisposable> subscriptions = [];
    CampaignHubView? hub;
    CampaignHubPresenter? presenter;
    bool isOpening, isClosing, opensNext, isDisposed, leadsBackToList;

    ZovoziVavUI(ModuleRuntime runtime, IServiceRegistry services) => (this.runtime, this.services) = (runtime, services);

    public bool IsHubOpen => hub != null;

    public string? HubCampaignId { get => IsHubOpen ? field : null; private set; }

    IUIService UI => services.Get<IUIService>();

    public static ZovoziVavUI Install(ModuleRuntime runtime, IServiceRegistry services)
    {
        ArgumentNullException.ThrowIfNull(runtime);
        var ui = new ZovoziVavUI(runtime, services);
        (runtime.CampaignHubOpener, runtime.NodeOpener) = (ui.OpenHubAsync, ui.OpenNodeInHubAsync);
        services.Register<IInfoPopupService>(ui);
        services.Register<IItemListPopupService>(ui);
        services.Register<IPackListService>(ui);
        if (!services.TryGet<IEventBus>(out var bus)) return ui;
        ui.subscriptions.AddRange([
            bus.Subscribe<ItemShortageEvent>(ui.OnItemShortage),
            bus.Subscribe<OpenItemSourcesRequest>(ui.OnOpenItemSources),
            bus.Subscribe<OpenModuleRequest>(ui.OnOpenModule),
            bus.Subscribe<OpenDeedRequest>(asked => ui.OpenDeed(asked.SignalId)),
            bus.Subscribe<ItemFlightRequest>(flight => ui.FlyRewardsAsync(flight.Items).Forget()),
            bus.Subscribe<OpenCampaignListRequest>(_ => ui.OpenCampaignList()),
            bus.Subscribe<CampaignSettledEvent>(settled => ui.ShowResultInPlaceAsync(settled.CampaignId).Forget()),
        ]);
        return ui;
    }

    public void Dispose()
    {
        isDisposed = true;
        if (runtime.CampaignHubOpener == OpenHubAsync) runtime.CampaignHubOpener = null;
        if (runtime.NodeOpener == OpenNodeInHubAsync) runtime.NodeOpener = null;
        foreach (var subscription in subscriptions) subscription.Dispose();
        CloseHub();
        CloseCampaignList();
        CloseItemSources();
        ClosePacks();
        Unregister<IInfoPopupService>();
        Unregister<IItemListPopupService>();
        Unregister<IPackListService>();

        void Unregister<T>() where T : class
        {
            if (services.TryGet<T>(out var known) && ReferenceEquals(known, this)) services.Unregister<T>();
        }
    }

    public Task<bool> OpenHubAsync(CampaignRuntime campaign, string source, CancellationToken cancellation = default)
    {
        RememberWay(source);
        return OpenHubAtAsync(campaign, null, cancellation);
    }

    public async Task<bool> OpenNodeInHubAsync(ModuleInstance instance, string source, CancellationToken cancellation = default)
    {
        // The player has left a module whose end opens another one: that needs a hub of its own, once this one has gone.
        if (isClosing)
        {
            opensNext = true;
            await Wait.Until(() => !isClosing);
            if (isDisposed) return true;
        }
        if (HubCampaignId != instance.CampaignId || presenter is null)
        {
            RememberWay(source);
            return await OpenHubAtAsync(instance.Campaign, instance.InstanceId, cancellation);
        }
        await presenter.SelectAsync(instance.InstanceId, source);
        return true;
    }

    public void CloseHub()
    {
        var (open, closing) = (hub, presenter);
        (hub, presenter, HubCampaignId) = (null, null, null);
        (isClosing, opensNext) = (true, false);
        try
        {
            closing?.Dispose();
            if (open != null) UI.Hide(open);
        }
        finally
        {
            isClosing = false;
        }
    }

    /// <summary>Whether the player looks at a campaign.</summary>
    public bool IsEventUIOpen(string campaignId) => HubCampaignId == campaignId || runtime.TryGetCampaign(campaignId, out var campaign) && campaign.Instances.Any(static one => one.IsOpen);

    public void CloseEventUI(string campaignId)
    {
        CloseItemSources();
        ClosePacks();
        if (HubCampaignId == campaignId) LeaveHub();
        if (!runtime.TryGetCampaign(campaignId, out var campaign)) return;
        foreach (var open in campaign.Instances.Where(static one => one.IsOpen).ToArray()) runtime.Close(open.InstanceId);
    }

    public async Task ShowInfoAsync(string title, string text, CancellationToken cancellation = default) =>
        await Closed(Popups.Open(Ui.Popup(title, Ui.Wide, Ui.Text(text, Styles.Body.Wrapped())).SceneObject), cancellation);

    /// <param name="instanceId">The module that is seen first; nothing for the first page.</param>
    async Task<bool> OpenHubAtAsync(CampaignRuntime campaign, string? instanceId, CancellationToken cancellation)
    {
        if (HubCampaignId == campaign.CampaignId) return true;
        if (isOpening) return false;
        CloseHub();
        isOpening = true;
        try
        {
            hub = await UI.ShowAsync<CampaignHubView>(CampaignHubView.Screen, UILayer.Popup, cancellation);
        }
        finally
        {
            isOpening = false;
        }
        if (hub == null) return false;
        HubCampaignId = campaign.CampaignId;
        presenter = new(hub, runtime, campaign.CampaignId, UI, services.Find<IEventBus>(), runtime.IsLocked, instanceId, NodeLockedMessage);
        hub.WayHere = () =>
        {
            var (seen, list) = (presenter?.SelectedInstanceId is { } id and not CampaignHubPresenter.HomeId ? id : null, leadsBackToList);
            return new(campaign, () =>
            {
                leadsBackToList = list;
                if (runtime.TryGetCampaign(campaign.CampaignId, out var still) && !still.IsSwitchedOff) return OpenHubAtAsync(still, seen, default);
                // It has ended meanwhile.
                LeaveHub();
                return Task.CompletedTask;
            });
        };
        presenter.CampaignGone = presenter.CloseRequested = hub.CloseClicked = LeaveHub;
        return true;
    }

    /// <summary>Who comes back from a battle finds everything as it was.</summary>
    void RememberWay(string source)
    {
        if (source != OpenModuleRequest.SourceFlow) leadsBackToList = source == FromList;
    }

    /// <summary>Leads back to where the player came from, unless the module that he has left opens another one.</summary>
    void LeaveHub()
    {
        CloseHub();
        if (opensNext) return;
        if (leadsBackToList && !Screens.Current.Back.LeadsElsewhere) OpenCampaignList();
        leadsBackToList = false;
    }

    string? NodeLockedMessage(ModuleInstance node) => runtime.IsStageLocked(node) ? UIText.StageLocked(node.UnlockStage) : UIText.FlowLocked(node);

    /// <summary>Waits until a popup has gone, and takes it away when nobody waits any longer.</summary>
    async Task Closed(Popup popup, CancellationToken cancellation)
    {
        await Wait.Until(() => popup == null || cancellation.IsCancellationRequested || isDisposed);
        if (popup != null) popup.Close();
    }
}
