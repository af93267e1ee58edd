namespace Halvane.Framework;

/// <summary>Gives the framework a service for every contract that it can't do without, before the game brings its own.</summary>
public static class FrameworkBootstrap
{
    public const string SaveFileName = "Quellmark/framework-save.json";

    /// <summary>Starts the framework anew. Comes before the first scene.</summary>
    public static void Bootstrap()
    {
        ServiceLocator.Reset();
        RegisterDefaults(ServiceLocator.Registry);
    }

    /// <summary>Registers a fresh set of defaults. What the game has registered itself stays.</summary>
    public static void RegisterDefaults(IServiceRegistry registry)
    {
        var log = new EngineLogService();
        var bus = new EventBus(log);
        var serializer = new SharedJsonSerializer();
        var save = new JsonFileSaveService(DataFolder.PathOf(SaveFileName), serializer, log);
        var inventory = new PersistentInventory(save, bus);
        var rewards = new DefaultRewardService(inventory);
        var assets = new ResourcesAssetService();

        registry.RegisterDefault<ILogService>(log);
        registry.RegisterDefault<IEventBus>(bus);
        registry.RegisterDefault<ISerializer>(serializer);
        registry.RegisterDefault<ISaveLoadService>(save);
        registry.RegisterDefault<IConfigService>(new NullConfigService());
        registry.RegisterDefault<IAnalyticsService>(new LogAnalyticsService(log));
        registry.RegisterDefault<IInventoryService>(inventory);
        registry.RegisterDefault<IRewardService>(rewards);
        registry.RegisterDefault<ITimeService>(new DeviceTimeService());
        registry.RegisterDefault<IGameStateService>(new AlwaysSafeGameStateService());
        registry.RegisterDefault<IRandomService>(new SystemRandomService());
        registry.RegisterDefault<ILocalizationService>(new BuiltInLocalizationService());
        registry.RegisterDefault<IEligibilityService>(new AllowAllEligibilityService());
        registry.RegisterDefault<ISettlementService>(new RewardSettlementService(rewards, log));
        registry.RegisterDefault<IAssetService>(assets);
        registry.RegisterDefault<IUIService>(new SimpleUIService(assets, log));
        registry.RegisterDefault<ISFXService>(new AudioSourceSfxService());
        registry.RegisterDefault<IVFXService>(new PooledVfxService());
        registry.RegisterDefault<IRemoteImageService>(new NullRemoteImageService());
    }

    /// <summary>Lets the bus hear of pauses from now on.</summary>
    public static void EnsureEngineHooks()
    {
        var host = EngineHost.Get();
        if (host.Get<CoreEngineHooks>() is null) host.Add(new CoreEngineHooks());
    }
}
