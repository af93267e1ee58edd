/*
 * Creates the runtime, registers it with the service registry and ties it to a scene object that
 * ticks it. Run sets everything up and starts it; OnUpdate then calls Tick on the real clock, and
 * OnDestroy undoes the registration and disposes the runtime.
 */
namespace Halvane.Framework;

/// <summary>Keeps the runtime going, four times in a second, whatever the game's own time does.</summary>
public sealed class ModuleRuntimeHost : Component
{
    public const float TickInterval = 0.25f;

    double nextTick;

    /// <summary>Gone with its object.</summary>
    public ModuleRuntime? Runtime { get; private set; }

    /// <param name="beforeStart">Gets the runtime before it looks at any campaign.</param>
    public static ModuleRuntimeHost Run(IModuleCatalog catalog, ModuleRuntimeOptions? options = null, bool keepAcrossScenes = true, Action<ModuleRuntime>? beforeStart = null)
    {
        var services = ServiceLocator.Registry;
        options ??= new();
        // A ShowMessage that the caller has set is kept; otherwise the given options object itself
        // gets the UI service's.
        if (services.TryGet<IUIService>(out var screens)) options.ShowMessage ??= screens.ShowMessage;
        var runtime = new ModuleRuntime(services, catalog, options);
        services.Register(runtime);
        services.Register<IModuleService>(runtime);
        if (catalog is IItemCatalogService items) services.Register(items);
        if (catalog is ModuleCatalog looks) services.Register(looks);
        if (catalog is ModuleCatalog { EventBanners: { } banners }) services.Register(banners);

        var host = new ModuleRuntimeHost { Runtime = runtime };
        World.Current.Add(new SceneObject("Quellmark.ModuleRuntime") { OutlivesScenes = keepAcrossScenes }).Add(host);
        try
        {
            // A failure here is logged and the runtime starts all the same.
            beforeStart?.Invoke(runtime);
        }
        catch (Exception fault)
        {
            Log.Error($"{fault}");
        }
        runtime.StartAsync(host.Lifetime).Forget();
        return host;
    }

    protected override void OnUpdate()
    {
        if (Runtime is null || World.Current.Clock.RealNow < nextTick) return;
        // Counts from now, so missed ticks aren't made up for: after a stall from 10.0 to 12.0
        // there is one tick, and the next is due at 12.25.
        nextTick = World.Current.Clock.RealNow + TickInterval;
        Runtime.Tick();
    }

    protected override void OnApplicationQuit() => Runtime?.Flush();

    protected override void OnDestroy()
    {
        if (Runtime is not { } runtime) return;
        var services = ServiceLocator.Registry;
        // Another runtime may have been registered since, and that one must stay.
        if (services.TryGet<ModuleRuntime>(out var registered) && registered == runtime) services.Unregister<ModuleRuntime>();
        if (services.TryGet<IModuleService>(out var service) && service == runtime) services.Unregister<IModuleService>();
        runtime.Dispose();
        Runtime = null;
    }
}
