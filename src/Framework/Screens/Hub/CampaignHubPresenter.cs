namespace Halvane.Framework;

/// <summary>Runs the page of a campaign: which tab is open, what its header says, and what its first page offers.</summary>
public sealed partial class CampaignHubPresenter : PresenterBase
{
    public const string HomeId = "#home", HomeIconKey = "hub_home";

    const string Tag = "CampaignHub", FromHud = "hud";

    readonly CampaignHubView view;
    readonly IModuleService modules;
    readonly string campaignId;
    readonly IUIService ui;
    readonly Func<ModuleInstance, bool>? isLocked;
    readonly Func<ModuleInstance, string?>? lockedMessage;
    readonly HubHomeView home;
    HostedUIService? hosted;
    ModuleView? shown;
    string? initialId;
    (string?, ModuleView?, string?) dressed;
    bool isDirty = true, isSelecting;

    /// <summary>The campaign is there no more.</summary>
    public Action? CampaignGone;

    /// <summary>The module that was looked at has closed.</summary>
    public Action? CloseRequested;

    public CampaignHubPresenter(
        CampaignHubView view, IModuleService modules, string campaignId, IUIService ui, IEventBus? bus,
        Func<ModuleInstance, bool>? isLocked = null, string? initialId = null, Func<ModuleInstance, string?>? lockedMessage = null)
    {
        (this.view, this.modules, this.campaignId, this.ui, this.isLocked, this.initialId, this.lockedMessage) = (view, modules, campaignId, ui, isLocked, initialId, lockedMessage);
        home = view.content.SceneObject.Add(HubHomeView.Page.Build()).Need<HubHomeView>();
        home.SceneObject.Deactivate();
        home.Pressed = OnHomeRowPressed;
        modules.Changed += MarkDirty;
        OnDispose(() => modules.Changed -= MarkDirty);
        if (bus is not null)
        {
            Track(bus.Subscribe<ModuleEntryPointChangedEvent>(_ => MarkDirty(), Tag));
            Track(bus.Subscribe<ModuleClosedEvent>(closed => OnModuleClosed(closed.InstanceId), Tag));
            FollowItems(bus, RenderItems);
        }
        FollowImages(() =>
        {
            home.Retell();
            dressed = default;
            Render();
        });
        view.info.Tapped = () => shown?.InfoRequested?.Invoke();
        view.Chosen = OnTabClicked;
        Render();
        Every(1, () =>
        {
            if (isDirty) Render();
            else RenderHeader();
        });
        bus?.Publish(new CampaignOpenedEvent(campaignId));
        OnDispose(() => bus?.Publish(new CampaignClosedEvent(campaignId)));
    }

    /// <summary>The tab that is open: the first page, or a module.</summary>
    public string? SelectedInstanceId { get; private set; }

    public bool IsHome => SelectedInstanceId == HomeId;

    public static string HomeTitle => UIText.Localize("zovozivav.hub.home", "Home");

    CampaignRuntime? Campaign => modules.TryGetCampaign(campaignId, out var campaign) && !campaign.IsSwitchedOff ? campaign : null;

    public void MarkDirty() => isDirty = true;

    public void Render()
    {
        isDirty = false;
        if (IsDisposed || view == null) return;
        if (Campaign is not { } campaign)
        {
            CampaignGone?.Invoke();
            return;
        }
        var nodes = CampaignQueries.HubNodes(campaign);
        view.SetTabs(
        [
            new(HomeId, HomeTitle, UIIcons.SkinArt(campaign.Skin, HomeIconKey), CampaignQueries.HomeBadge(CampaignQueries.HomeRowNodes(campaign))),
            .. nodes.Select(node => new CampaignHubTab(node.InstanceId, UIText.NodeTitle(node), UIIcons.Node(node), node.EntryBadge, IsLocked(node), node.IsEntryHighlighted)),
        ], SelectedInstanceId);
        RenderHeader();
        if (isSelecting || IsHome || nodes.Exists(node => node.InstanceId == SelectedInstanceId)) return;
        var wanted = CampaignQueries.FirstHubNode(nodes, initialId, IsLocked) is { } first && first.InstanceId == initialId ? initialId : null;
        initialId = null;
        if (wanted is null) SelectHome();
        else SelectAsync(wanted, FromHud).Forget();
    }

    public void SelectHome()
    {
        if (IsDisposed || isSelecting || IsHome) return;
        var before = SelectedInstanceId;
        SelectedInstanceId = HomeId;
        Detach();
        if (before is not null) modules.Close(before);
        // Its end may have opened another module.
        if (!IsHome) return;
        home.SceneObject.Activate();
        Render();
        if (IsHome && home.HasReadyRow) home.ScrollToRows();
    }

    /// <summary>The first page, where what was earned by playing is exchanged.</summary>
    public void SelectHomeExchange()
    {
        SelectHome();
        if (IsHome) home.ScrollToRows();
    }

    /// <summary>Says whether the module is seen then.</summary>
    public async Task<bool> SelectAsync(string instanceId, string source)
    {
        if (IsDisposed || isSelecting || !modules.TryGetInstance(instanceId, out var node)) return false;
        if (IsLocked(node))
        {
            ui.ShowMessage(LockedText(node));
            view.SetTabs(view.Tabs, SelectedInstanceId);
            return false;
        }
        if (instanceId == SelectedInstanceId && node.IsOpen && shown != null) return true;
        isSelecting = true;
        var before = SelectedInstanceId;
        SelectedInstanceId = instanceId;
        CloseExchange();
        try
        {
            Detach();
            home.SceneObject.Deactivate();
            Render();
            if (before is not null and not HomeId) modules.Close(before);
            // One that is open elsewhere opens here anew.
            if (node.IsOpen) modules.Close(instanceId);
            var inside = hosted = new(ui, view.content.Rect);
            inside.MainViewShown = OnMainViewShown;
            if (await modules.OpenWithAsync(instanceId, new Dictionary<Type, object> { [typeof(IUIService)] = inside }, source, cancellation: Token)) return true;
            if (!IsDisposed && Campaign is not null) ui.ShowMessage(UIText.Localize("zovozivav.hub.unavailable", "Unavailable"));
            return false;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        finally
        {
            isSelecting = false;
            if (!IsDisposed) Render();
        }
    }

    protected override void OnDisposed()
    {
        CloseExchange();
        Detach();
        if (SelectedInstanceId is not null and not HomeId) modules.Close(SelectedInstanceId);
    }

    void OnTabClicked(string instanceId)
    {
        if (instanceId == HomeId) SelectHome();
        else SelectAsync(instanceId, FromHud).Forget();
    }

    void OnModuleClosed(string instanceId)
    {
        if (!IsDisposed && !isSelecting && instanceId == SelectedInstanceId) CloseRequested?.Invoke();
    }

    void OnMainViewShown()
    {
        shown = hosted?.MainView;
        if (shown != null) shown.HubHeaderChanged = RenderHeader;
        RenderHeader();
    }

    void Detach()
    {
        if (shown != null) shown.HubHeaderChanged = null;
        (shown, hosted) = (null, null);
    }

    bool IsLocked(ModuleInstance node)
    {
        try
        {
            return isLocked?.Invoke(node) is true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    string LockedText(ModuleInstance node)
    {
        try
        {
            if (lockedMessage?.Invoke(node) is { Length: > 0 } message) return message;
        }
        catch (Exception)
        {
            // The plain word will do.
        }
        return UIText.Localize("zovozivav.hub.locked", "Locked");
    }
}
