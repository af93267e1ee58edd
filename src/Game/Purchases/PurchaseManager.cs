namespace Halvane.Game;

/// <summary>Where the game buys with real money, and asks what that costs. Until the store has answered, nothing has a price.</summary>
public sealed class PurchaseManager : MonoSingletonGlobalScoped<PurchaseManager>
{
    /// <summary>When offers came into view, by the screens that show them; in Unix milliseconds.</summary>
    readonly Dictionary<string, long> shown = [];

    sealed class Platforms
    {
        public IBillingStore? Store;
    }

    /// <summary>That of the device; where the game runs alone there is none.</summary>
    public static IBillingStore? Store { get => World.Current.Lasting<Platforms>().Store; set => World.Current.Lasting<Platforms>().Store = value; }

    public static PocketMoney? Purse => Store?.Purse;

    InAppPurchaseService? Service { get; set; }

    /// <summary>Opens the store for the player who is there now.</summary>
    public async Task TaskCreateService()
    {
        if (Service is not null || Store is not { } store) return;
        Service = new(store, GameInformation.instance.storeProducts, Lifetime);
        MessageBroker.Default.Publish(new MsgStorePricesKnown());
        await Service.TaskInitialize();
    }

    /// <summary>Buys something. How it ends is heard by the request's callback and by <see cref="MsgPurchaseSuccess"/> and <see cref="MsgPurchaseFailed"/>.</summary>
    public Task TaskInitiatePurchase(PurchaseRequestData request) => Service is null
        ? new PurchasePopupController().TaskPromptUninitializedService()
        : Service.TaskInitiatePurchase(request with { PriceAsDecimal = GetProductLocalizedPriceAsDecimal(request.ProductId), CurrencyCode = GetProductCurrencyCode(request.ProductId) });

    /// <summary>The player has an account now: what he had as a guest goes along at once, and not to whoever plays next.</summary>
    public void FollowPlayer() => Service?.FollowPlayer();

    public Task TaskValidatePendingTransactions() => Service?.TaskValidatePendingTransactions() ?? Task.CompletedTask;

    public Task<bool> TaskCompensatePurchase(PurchaseRequestData request) => Service?.TaskCompensatePurchase(request) ?? Task.FromResult(false);

    public List<WSRewardData> GetListCompensatedRewards(string productId) => Service?.GetListCompensatedRewards(productId) ?? [];

    /// <summary>What a purchase gives that is under way.</summary>
    public List<WSRewardData> GoodsOf(string productId) => Service?.GoodsOf(productId) ?? [];

    /// <summary>What it brings after that, if it is a pass or a card.</summary>
    public GoodsToCome? GoodsToCome(string productId) => Service?.GoodsToCome(productId);

    public void ManageSubscription(string productId) => Service?.ManageSubscription(productId);

    public bool IsProductAvailable(string productId) => Service?.IsProductAvailable(productId) ?? false;

    public string GetProductDescription(string productId) => Service?.GetProductDescription(productId) ?? "";

    public string GetProductLocalizedPrice(string productId) => Service?.GetProductLocalizedPrice(productId) ?? "";

    public string GetProductLocalizedPriceBeforeDiscount(string productId, float saleOff) => Service?.GetProductLocalizedPriceBeforeDiscount(productId, saleOff) ?? "";

    public string GetProductCurrencyCode(string productId) => Service?.GetProductCurrencyCode(productId) ?? "";

    public decimal GetProductLocalizedPriceAsDecimal(string productId) => Service?.GetProductLocalizedPriceAsDecimal(productId) ?? 0;

    // Screens tell when they show what they sell, and when they no longer do.

    public void OnIapShopShow(bool prompted, string screenLabel) => Show(new("") { Prompted = prompted, ScreenLabel = screenLabel });

    public void OnIapShow(string productId, bool prompted, string screenLabel, string extraInfo = "") =>
        Show(new(productId) { Prompted = prompted, ScreenLabel = screenLabel, ExtraInfo = extraInfo });

    public void OnIapMultiplePackShow(IEnumerable<string> productIds, bool prompted, string screenLabel, IEnumerable<string>? extraInfos = null) =>
        OnIapShow(string.Join(',', productIds), prompted, screenLabel, string.Join(';', extraInfos ?? []));

    public void OnIapShopClose(bool prompted, string screenLabel) => Close(new("") { Prompted = prompted, ScreenLabel = screenLabel });

    public void OnIapClose(string productId, bool prompted, string screenLabel, string extraInfo = "") =>
        Close(new(productId) { Prompted = prompted, ScreenLabel = screenLabel, ExtraInfo = extraInfo });

    public void OnIapMultiplePackClose(IEnumerable<string> productIds, bool prompted, string screenLabel, IEnumerable<string>? extraInfos = null) =>
        OnIapClose(string.Join(',', productIds), prompted, screenLabel, string.Join(';', extraInfos ?? []));

    // Where a scene is opened by itself, nobody has opened the store before.
    protected override void Init()
    {
        base.Init();
        TaskCreateService().Forget();
    }

    protected override void OnApplicationPause(bool isPaused) => Service?.OnPurchasingPause(isPaused);

    static long Now => DateTimeHelper.Instance.GetUnixTimeInMilliSecondsNow();

    void Show(PurchaseRequestData offer)
    {
        if (Service is null) return;
        if (offer.ScreenLabel != "") shown[offer.ScreenLabel] = Now;
        Service.OnIapShow(offer);
    }

    void Close(PurchaseRequestData offer)
    {
        if (Service is null) return;
        Service.OnIapClose(offer, shown.Remove(offer.ScreenLabel, out var since) ? Now - since : 0);
    }
}
