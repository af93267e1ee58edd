namespace Halvane.Framework;

/// <summary>
/// Whatever the runtime does for all campaigns and has to remember something for: what they still owe, what was written of them.
/// It joins the runtime when it is made, and hears from then on what happens. Override what concerns it.
/// </summary>
abstract class RuntimePart
{
    protected const string Tag = ModuleRuntime.Tag;

    protected readonly ModuleRuntime runtime;
    protected readonly ModuleRuntimeOptions options;
    protected readonly CampaignStore store;
    protected readonly ModuleClock clock;
    protected readonly IEventBus bus;
    protected readonly ILogService log;

    protected RuntimePart(ModuleRuntime runtime)
    {
        this.runtime = runtime;
        (options, store, clock, bus, log) = (runtime.options, runtime.store, runtime.clock, runtime.bus, runtime.log);
        runtime.Join(this);
    }

    /// <summary>Before the runtime looks at any campaign.</summary>
    public virtual void OnStart() { }

    /// <summary>Some times a second, after the campaigns have been looked after.</summary>
    public virtual void OnTick(long now) { }

    /// <summary>A device's clock that ran ahead has been put right: what was put off until then is due.</summary>
    public virtual void OnTimeWentBack() { }

    /// <summary>The player's data have been replaced: another player, or an older state.</summary>
    public virtual void OnDataReplaced() { }

    public virtual void OnEnd() { }
}
