namespace Halvane.Framework;

/// <summary>
/// What all modules have in common: their settings, their look and their save, typed; an opened view that cleans up after
/// itself; short ways to take and give. A module says only what it does when something happens.
/// </summary>
/// <typeparam name="TConfig">What its campaign's file tells it.</typeparam>
/// <typeparam name="TSettings">How it looks.</typeparam>
/// <typeparam name="TSave">What it keeps of the player.</typeparam>
public abstract partial class ModuleEventBase<TConfig, TSettings, TSave> : IModuleEvent, IModuleSaveOwner, IModuleGameDay, IModuleUnclaimed
    where TConfig : ModuleConfig where TSettings : class where TSave : class, new()
{
    readonly List<IDisposable> presenters = [];
    CancellationTokenSource? open;

    protected IModuleContext Context { get; private set; } = null!;
    protected TConfig Config { get; private set; } = null!;
    protected TSettings? Settings { get; private set; }
    protected TSave Save { get; private set; } = new();

    public bool IsActive { get; private set; }
    public bool IsOpen { get; private set; }
    public string? Skin => Context?.Skin;

    protected IServiceResolver Services => Context.Services;
    protected string InstanceId => Context.InstanceId;
    protected IModuleItems Items => Context.Items;
    protected IModuleLog Log => Context.Log;
    protected IModuleClock Clock => Context.Clock;

    /// <summary>Ends whatever belongs to the open view.</summary>
    protected CancellationToken OpenToken => open?.Token ?? CancellationToken.None;

    public virtual async Task InitializeAsync(IModuleContext context, CancellationToken cancellation = default)
    {
        ArgumentNullException.ThrowIfNull(context);
        (Context, Config, Settings) = (context, (TConfig)context.Config, context.Settings as TSettings);
        Save = context.Storage.TryLoad<TSave>(out var kept) ? kept : new();
        OnInitialize();
        await OnInitializeAsync(cancellation);
    }

    public virtual void Activate()
    {
        if (IsActive) return;
        IsActive = true;
        OnActivated();
    }

    public virtual void Deactivate()
    {
        if (!IsActive) return;
        IsActive = false;
        OnDeactivated();
    }

    public virtual Task OpenAsync(ModuleOpenArgs args, CancellationToken cancellation = default)
    {
        Close();
        open = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        IsOpen = true;
        return OnOpenAsync(args, open.Token);
    }

    public virtual void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        open?.Cancel();
        open?.Dispose();
        open = null;
        foreach (var presenter in presenters.ToArray())
        {
            try
            {
                presenter.Dispose();
            }
            catch (Exception fault)
            {
                Log.Exception(fault);
            }
        }
        presenters.Clear();
        OnClosed();
    }

    public virtual void Dispose()
    {
        Close();
        Deactivate();
        OnDisposed();
        GC.SuppressFinalize(this);
    }

    public virtual string CaptureSave() => QuellmarkJson.Serialize(Save);

    public virtual void RestoreSave(string? json)
    {
        Save = (string.IsNullOrEmpty(json) ? null : QuellmarkJson.Deserialize<TSave>(json)) ?? new();
        OnSaveRestored();
    }

    void IModuleGameDay.OnGameDayChanged(long day) => OnGameDayChanged(day);

    void IModuleUnclaimed.CollectUnclaimed(List<ItemAmount> items) => OnCollectUnclaimed(items);

    protected virtual void OnInitialize() { }

    protected virtual Task OnInitializeAsync(CancellationToken cancellation) => Task.CompletedTask;

    protected virtual void OnActivated() { }

    protected virtual void OnDeactivated() { }

    /// <summary>Shows the module's view. Kinds without one don't get here.</summary>
    protected virtual Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation)
    {
        Log.Warning("has no UI");
        CloseSelf();
        return Task.CompletedTask;
    }

    protected virtual void OnClosed() { }

    protected virtual void OnDisposed() { }

    protected virtual void OnGameDayChanged(long day) { }

    /// <summary>The campaign is over: adds what the player has earned and not fetched.</summary>
    protected virtual void OnCollectUnclaimed(List<ItemAmount> items) { }

    /// <summary>The save is another one: what was worked out from it no longer holds.</summary>
    protected virtual void OnSaveRestored() { }
}
