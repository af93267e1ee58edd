/*
 * Wires the runtime's parts together and drives them. StartAsync loads the index, subscribes and
 * runs the first update; after that Tick finds out whether something is due and RequestUpdate
 * starts a pass. UpdateNowAsync lets one pass run at a time, and a request that comes meanwhile
 * makes it go round again. Changes are only marked along the way and announced together at the end
 * of a pass. Dispose flushes first and then takes everything down.
 */
namespace Halvane.Framework;

/// <summary>
/// Owns the campaigns and the modules that they are made of, and takes each from its announcement to its end. It does something
/// only when it is ticked. What there is to remember beside them, each of its <see cref="RuntimePart"/>s does.
/// </summary>
public sealed partial class ModuleRuntime : IModuleService, IDisposable
{
    /// <summary>Ends the source of items that are given back; those who count what is earned pass them over.</summary>
    public const string RefundSourceSuffix = "#refund";

    internal const string Tag = "ModuleRuntime";

    readonly IServiceResolver services;
    readonly IModuleCatalog catalog;
    readonly ISaveLoadService save;
    readonly IGameStateService? gameState;
    readonly IRewardAttributeRules rewardRules;

    internal readonly ModuleRuntimeOptions options;
    internal readonly CampaignStore store;
    internal readonly ModuleClock clock;
    internal readonly IEventBus bus;
    internal readonly ILogService log;

    /// <summary>
    /// Its order is the order of turns in start, tick and end, so the order of construction below
    /// matters.
    /// </summary>
    readonly List<RuntimePart> parts = [];
    internal readonly CampaignAnalytics analytics;
    internal readonly CampaignConfiguration configuration;
    internal readonly CampaignEligibility eligibility;
    internal readonly CampaignFlow flow;
    internal readonly ItemTransactions transactions;
    internal readonly CampaignSettlement settlement;
    internal readonly CampaignWriter writer;

    /// <summary>
    /// Campaigns are held twice, by id for lookup and in a list for their order; both must be kept
    /// in step.
    /// </summary>
    readonly Dictionary<string, CampaignRuntime> campaigns = [];
    readonly List<CampaignRuntime> orderedCampaigns = [];
    readonly Dictionary<string, ModuleInstance> instances = [];
    readonly List<IDisposable> subscriptions = [];
    readonly CancellationTokenSource lifetime = new();

    /// <summary>
    /// isUpdating marks a running pass, isUpdateRequested asks it for another round, isChanged
    /// holds back a Changed event, and isJoinedLoadNeeded keeps updates due until the joined
    /// campaigns are loaded.
    /// </summary>
    bool isDisposed, isUpdating, isUpdateRequested, isChanged, isJoinedLoadNeeded;
    /// <summary>
    /// The highest value means that nothing is due by the clock; 0 makes an update due at the next
    /// tick.
    /// </summary>
    long nextTransitionAt = long.MaxValue, lastTick;

    public ModuleRuntime(IServiceResolver services, IModuleCatalog catalog, ModuleRuntimeOptions? options = null)
    {
        this.services = services ?? throw new ArgumentNullException(nameof(services));
        this.catalog = catalog ?? throw new ArgumentNullException(nameof(catalog));
        this.options = options ?? new();
        (save, bus) = (services.Get<ISaveLoadService>(), services.Get<IEventBus>());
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
        configuration = new(this, services.Get<IConfigService>());
        // The last to have its turn, it writes what the others have changed.
        writer = new(this);
    }

    public event Action? Changed;

    public bool IsStarted { get; private set; }

    /// <summary>All campaigns that the player has joined are there.</summary>
    public bool IsReady { get; private set; }

    public IReadOnlyList<CampaignRuntime> Campaigns => orderedCampaigns;

    public IModuleClock Clock => clock;

    /// <summary>
    /// Looked up at each reading, so a trade service that is registered later is found as well.
    /// </summary>
    public IItemTrade? Trade => services.Find<IItemTrade>();

    /// <summary>Ends when the runtime does.</summary>
    internal CancellationToken Lifetime => lifetime.Token;

    public IInventoryService Inventory { get; }

    public IRewardService Rewards { get; }

    public async Task StartAsync(CancellationToken cancellation = default)
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        if (IsStarted) return;
        // The index is loaded before anything is subscribed, so that no handler meets an empty
        // store.
        LoadIndex();
        Listen<OpenModuleRequest>(request => OpenAsync(request.InstanceId, request.Source, null, Lifetime).Forget());
        Listen<AppPauseChangedEvent>(OnAppPauseChanged);
        Listen<CampaignOpenedEvent>(opened => OnHub(opened.CampaignId, 1));
        Listen<CampaignClosedEvent>(closed => OnHub(closed.CampaignId, -1));
        foreach (var part in parts) part.OnStart();
        // Only this kind of bus tells of failed handlers; with another, failures aren't counted
        // against a module.
        if (bus is EventBus own) own.HandlerFailed += OnHandlerFailed;
        await configuration.RefreshConfig(cancellation);
        (IsStarted, isJoinedLoadNeeded, lastTick) = (true, true, clock.NowUnix);
        // Has to follow the setting of IsStarted, without which an update returns at once.
        await UpdateNowAsync();
    }

    /// <summary>Does what is due.</summary>
    public void Tick()
    {
        if (!IsStarted || isDisposed) return;
        var now = clock.NowUnix;
        // With a last tick at 1000 and now at 940, everything begins anew once; lastTick is then
        // 940, so 941 is an ordinary tick.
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
        // During a pass only the flag is set, and the loop in UpdateNowAsync picks it up.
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
        // Set before the cancellation, so that whatever wakes up from it and asks for an update is
        // turned away.
        isDisposed = true;
        lifetime.Cancel();
        foreach (var subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
        if (bus is EventBus own) own.HandlerFailed -= OnHandlerFailed;
        foreach (var part in parts) part.OnEnd();
        // Goes through a copy, so that disposing an instance may take it out of the dictionary.
        foreach (var instance in instances.Values.ToArray()) DisposeInstance(instance);
        campaigns.Clear();
        orderedCampaigns.Clear();
        // Comes last, because Lifetime can't be read once its source is disposed, and parts and
        // modules may still ask for it while they end.
        lifetime.Dispose();
    }

    /// <summary>A device's clock that ran ahead has been put right: what was put off until then is due, and campaigns that seemed to be over aren't.</summary>
    void BeginAnewAfterTimeWentBack()
    {
        (nextTransitionAt, lastGameDay) = (0, null);
        foreach (var part in parts) part.OnTimeWentBack();
        foreach (var campaign in orderedCampaigns) (campaign.NextEligibilityCheck, campaign.NextSettlementAttempt, campaign.NextAttempt) = (0, 0, 0);
        RequestUpdate();
    }

    /// <summary>
    /// A time counts as due when it is reached: 500 is due at 500, not at 499. A campaign's next
    /// attempt also needs a ready safe point.
    /// </summary>
    bool IsUpdateDue(long now) => configuration.IsDirty || isJoinedLoadNeeded || store.IsStale || now >= nextTransitionAt || orderedCampaigns.Exists(one => now >= one.NextAttempt && HasReadySafePoint(one));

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
                // Cleared before the work, so a request that arrives during one of the awaits
                // below isn't lost but brings another round.
                isUpdateRequested = false;
                if (store.IsStale) Rebind();
                if (isJoinedLoadNeeded) await LoadJoinedCampaignsAsync();
                // Joined campaigns are loaded before the config is applied, and safe points are
                // dealt with before campaigns advance.
                configuration.ApplyConfig();
                await ApplySafePointsAsync();
                await AdvanceAsync();
            }
            while (isUpdateRequested && !isDisposed);
        }
        catch (Exception fault)
        {
            log.Exception(Tag, fault);
        }
        // Reached after a failure too, so a later tick can try again. It must come before Changed
        // is raised: a handler that requests an update then starts a new pass instead of setting a
        // flag that no loop reads.
        isUpdating = false;
        if (!isJoinedLoadNeeded && !isDisposed) IsReady = true;
        RaiseChangedIfNeeded();
    }

    internal void RaiseChangedIfNeeded()
    {
        if (!isChanged) return;
        // Reset before the handlers run, so that a change which one of them marks is kept for the
        // next time. Each handler has its own guard.
        isChanged = false;
        foreach (var handler in Changed?.GetInvocationList() ?? []) log.Guard(() => ((Action)handler)());
    }
}
