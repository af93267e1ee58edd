namespace Halvane.Framework;

/// <summary>A module, as the one who runs its page sees it.</summary>
public interface IPageModule
{
    /// <summary>What the page shows may be another now.</summary>
    event Action? Changed;

    string? Skin { get; }

    /// <summary>The items that are counted at the top while the page is open.</summary>
    IReadOnlySet<string> UsedItemIds { get; }

    IEventBus ModuleEvents { get; }

    Task PresentAsync(RewardReceipt? receipt, CancellationToken cancellation = default);

    void RequestClose();
}

/// <summary>What modules have in common that are played on a page of their own.</summary>
public abstract class PopupModule<TConfig, TSettings, TSave> : ModuleEventBase<TConfig, TSettings, TSave>, IPageModule
    where TConfig : ModuleConfig where TSettings : PopupModuleSettings where TSave : class, new()
{
    public event Action? Changed;

    public bool IsPlayable => Context.State is ModuleState.Active or ModuleState.Completed;

    /// <summary>What was earned can be fetched until the campaign is settled.</summary>
    public bool CanClaim => IsPlayable || Context.State == ModuleState.Ended && !Context.IsCampaignSettled;

    public DateTime NextResetUtc => Clock.GameDayStartUtc(Clock.GameDay + 1);

    /// <inheritdoc cref="IModuleClock.UntilNextDay"/>
    public TimeSpan? ResetsIn => Clock.UntilNextDay(Context.CampaignEndUtc);

    public abstract IReadOnlySet<string> UsedItemIds { get; }

    public IEventBus ModuleEvents => Context.Events;

    protected static TransactionResult Refused => new(TransactionOutcome.NotActive, null);

    public Task PresentAsync(RewardReceipt? receipt, CancellationToken cancellation = default) => Items.PresentAsync(receipt, cancellation);

    public void RequestClose() => CloseSelf();

    /// <summary>Something has changed: puts the button right that leads here, and the screen.</summary>
    public void Notify()
    {
        RefreshEntry(Context.EntryPoint);
        Changed?.Invoke();
    }

    /// <summary>Passes on what came of something that the player has done, once everybody knows of it.</summary>
    protected TransactionResult Told(TransactionResult result)
    {
        Notify();
        return result;
    }

    protected abstract void RefreshEntry(IEntryPoint entry);

    protected override void OnDeactivated() => Notify();

    protected void RaiseChanged() => Changed?.Invoke();

    /// <summary>Shows the module's page, and lets somebody run it as long as it is open.</summary>
    protected async Task OpenPage<TView>(Func<TView, IUIService, IDisposable> present, CancellationToken cancellation) where TView : ModuleView
    {
        if (Settings is not { MainPopup.IsSet: true }) Log.Error($"no MainPopup in the {Context.TypeId} settings");
        else if (await Services.Get<IUIService>().ShowAsync<TView>(Settings.MainPopup, Settings.Layer, cancellation) is { } view)
        {
            BindPresenter(present(view, Services.Get<IUIService>()));
            return;
        }
        CloseSelf();
    }

    /// <summary>Calls back whenever the player gets or spends an item that is meant, for as long as the module lives.</summary>
    protected void WatchItems(Func<string, bool> isMeant, Action callback)
    {
        Context.Events.Subscribe<ItemGrantedEvent>(granted => Hear(granted.ItemId));
        Context.Events.Subscribe<ItemSpentEvent>(spent => Hear(spent.ItemId));

        void Hear(string itemId)
        {
            if (IsActive && isMeant(itemId)) callback();
        }
    }
}

/// <summary>One of them that also sells packs.</summary>
public abstract class PackSellingModule<TConfig, TSettings, TSave> : PopupModule<TConfig, TSettings, TSave>, IPackSeller, IItemPackSource
    where TConfig : ModuleConfig where TSettings : PopupModuleSettings where TSave : class, new()
{
    public PackShop PackShop { get; private set; } = null!;

    public abstract IReadOnlyList<IPack> Packs { get; }

    public bool HasPacks => Packs.Count > 0;

    public bool IsBuying => PackShop.IsBuying;

    public bool CanShowPacks => HasPacks && Services.Contains(typeof(IPackListService));

    protected abstract PackSave PackCounts { get; }

    /// <summary>What the list of packs is called: the key of the text, and words in case there is none.</summary>
    protected abstract (string Key, string Fallback) PacksTitle { get; }

    public TransactionResult BuyPack(string packId) => Told(PackShop.Buy(packId, IsPlayable));

    public TransactionResult GrantPaid(string packId) => Told(PackShop.GrantPaid(packId));

    public bool SellsAny(IReadOnlyList<string>? itemIds) => itemIds is not null && CanShowPacks && PackShop.AnyGives([.. itemIds.Select(static id => new ItemAmount(id, 1))]);

    public Task ShowPacksAsync(IReadOnlyList<string>? wanted, string? title, CancellationToken cancellation = default) =>
        !HasPacks || !Services.TryGet<IPackListService>(out var lists) ? Task.CompletedTask : lists.ShowPacksAsync(new()
        {
            InstanceId = InstanceId, CampaignId = Context.CampaignId, NodeId = Context.NodeId, Skin = Skin,
            Title = string.IsNullOrEmpty(title) ? UIText.Localize(Services.Find<ILocalizationService>(), PacksTitle.Key, PacksTitle.Fallback) : title,
            Shop = PackShop, IsPlayable = () => IsPlayable, Wanted = wanted, Present = PresentAsync, Purchased = Notify,
        }, cancellation);

    protected void OpenPackShop() => PackShop = new(Packs, PackCounts, Items);
}
