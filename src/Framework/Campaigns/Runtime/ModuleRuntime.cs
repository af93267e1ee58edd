namespace Halvane.Framework;

/// <summary>
/// Owns the campaigns and the modules that they are made of: lets players in, keeps what they earn, hands over what is
/// left at the end. It does something only when it is ticked.
/// </summary>
public sealed partial class ModuleRuntime : IModuleService, IDisposable
{
    /// <summary>Ends the source of items that are given back; those who count what is earned pass them over.</summary>
    public const string RefundSourceSuffix = "#refund";

    internal const string Tag = "ModuleRuntime";

    readonly IServiceResolver services;
    readonly IModuleCatalog catalog;
    internal readonly ModuleRuntimeOptions options;
    readonly ISaveLoadService save;
    internal readonly IEventBus bus;
    readonly IConfigService config;
    internal readonly ILogService log;
    readonly IGameStateService? gameState;
    readonly IRewardAttributeRules rewardRules;
    internal readonly CampaignStore store;
    internal readonly ModuleClock clock;

    readonly List<RuntimePart> parts = [];
    internal readonly CampaignAnalytics analytics;
    internal readonly CampaignEligibility eligibility;
    internal readonly CampaignFlow flow;
    internal readonly ItemTransactions transactions;
    internal readonly CampaignSettlement settlement;
    internal readonly CampaignWriter writer;

    readonly Dictionary<string, CampaignRuntime> campaigns = [];
    readonly List<CampaignRuntime> orderedCampaigns = [];
    readonly Dictionary<string, ModuleInstance> instances = [];
    readonly List<IDisposable> subscriptions = [];
    readonly CancellationTokenSource lifetime = new();

    bool isDisposed, isUpdating, isUpdateRequested, isChanged, isJoinedLoadNeeded, isConfigDirty;
    long nextTransitionAt = long.MaxValue, lastTick;

    public ModuleRuntime(IServiceResolver services, IModuleCatalog catalog, ModuleRuntimeOptions? options = null)
    {
        this.services = services ?? throw new ArgumentNullException(nameof(services));
        this.catalog = catalog ?? throw new ArgumentNullException(nameof(catalog));
        this.options = options ?? new();
        (save, bus, config) = (services.Get<ISaveLoadService>(), services.Get<IEventBus>(), services.Get<IConfigService>());
        (Inventory, Rewards) = (services.Get<IInventoryService>(), services.Get<IRewardService>());
        log = services.Find<ILogService>() ?? NullLogService.Instance;
        gameState = services.Find<IGameStateService>();
        rewardRules = services.Find<IRewardAttributeRules>() ?? DefaultRewardAttributeRules.Instance;
        store = new(save);
        clock = new(services.Get<ITimeService>(), () => store, this.options);
        analytics = new(this, services.Find<IAnalyticsService>());
        transactions = new(this);
        eligibility = new(this, catalog, services.Find<IEligibilityService>());
        settlement = new(this, services.Find<ISettlementService>() ?? new RewardSettlementService(Rewards, log));
        flow = new(this);
        // The last to have its turn, it writes what the others have changed.
        writer = new(this);
    }

    public event Action? Changed;

    public bool IsStarted { get; private set; }

    /// <summary>All campaigns that the player has joined are there.</summary>
    public bool IsReady { get; private set; }

    public IReadOnlyList<CampaignRuntime> Campaigns => orderedCampaigns;

    public IModuleClock Clock => clock;

    /// <summary>Ends when the runtime does.</summary>
    internal CancellationToken Lifetime => lifetime.Token;

    public IInventoryService Inventory { get; }

    public IRewardService Rewards { get; }

    public async Task StartAsync(CancellationToken cancellation = default)
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        if (IsStarted) return;
        LoadIndex();
        Listen<OpenModuleRequest>(request => OpenAsync(request.InstanceId, request.Source, null, Lifetime).Forget());
        Listen<AppPauseChangedEvent>(OnAppPauseChanged);
        Listen<CampaignOpenedEvent>(opened => OnHub(opened.CampaignId, 1));
        Listen<CampaignClosedEvent>(closed => OnHub(closed.CampaignId, -1));
        foreach (var part in parts) part.OnStart();
        if (bus is EventBus own) own.HandlerFailed += OnHandlerFailed;
        config.Changed += OnConfigChanged;
        await RefreshConfig(cancellation);
        (IsStarted, isJoinedLoadNeeded, isConfigDirty, lastTick) = (true, true, true, clock.NowUnix);
        await UpdateNowAsync();
    }

    /// <summary>Does what is due.</summary>
    public void Tick()
    {
        if (!IsStarted || isDisposed) return;
        var now = clock.NowUnix;
        var wentBack = now < lastTick;
        lastTick = now;
        if (wentBack) BeginAnewAfterTimeWentBack();
        if (IsUpdateDue(now)) RequestUpdate();
        foreach (var part in parts) part.OnTick(now);
    }

    /// <summary>Looks after all campaigns now, or right after it has finished doing so.</summary>
    public void RequestUpdate()
    {
        if (!IsStarted || isDisposed) return;
        if (isUpdating) isUpdateRequested = true;
        else UpdateNowAsync().Forget();
    }

    internal void Join(RuntimePart part) => parts.Add(part);

    internal void Listen<T>(Action<T> handler) where T : struct, IEvent => subscriptions.Add(bus.Subscribe(handler));

    public void MarkChanged() => isChanged = true;

    /// <summary>Writes whatever is not on the disk yet.</summary>
    public void Flush()
    {
        if (IsStarted) writer.SafeFlush();
    }

    public void Dispose() => Dispose(withFlush: true);

    void Dispose(bool withFlush)
    {
        if (isDisposed) return;
        if (IsStarted && withFlush) writer.SafeFlush();
        isDisposed = true;
        lifetime.Cancel();
        foreach (var subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
        if (bus is EventBus own) own.HandlerFailed -= OnHandlerFailed;
        config.Changed -= OnConfigChanged;
        foreach (var instance in instances.Values.ToArray()) DisposeInstance(instance);
        campaigns.Clear();
        orderedCampaigns.Clear();
        lifetime.Dispose();
    }

    bool IsUpdateDue(long now) => isConfigDirty || isJoinedLoadNeeded || store.IsStale || now >= nextTransitionAt || orderedCampaigns.Exists(one => now >= one.NextAttempt && HasReadySafePoint(one));

    async Task UpdateNowAsync()
    {
        if (!IsStarted || isDisposed) return;
        if (isUpdating)
        {
            isUpdateRequested = true;
            return;
        }
        isUpdating = true;
        try
        {
            do
            {
                isUpdateRequested = false;
                if (store.IsStale) Rebind();
                if (isJoinedLoadNeeded) await LoadJoinedCampaignsAsync();
                if (isConfigDirty) ApplyConfig();
                await ApplySafePointsAsync();
                await AdvanceAsync();
            }
            while (isUpdateRequested && !isDisposed);
        }
        catch (Exception fault)
        {
            log.Exception(Tag, fault);
        }
        isUpdating = false;
        if (!isJoinedLoadNeeded && !isDisposed) IsReady = true;
        RaiseChangedIfNeeded();
    }

    internal void RaiseChangedIfNeeded()
    {
        if (!isChanged) return;
        isChanged = false;
        foreach (var handler in Changed?.GetInvocationList() ?? []) log.Guard(() => ((Action)handler)());
    }
}
