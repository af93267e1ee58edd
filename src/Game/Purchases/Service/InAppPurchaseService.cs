namespace Halvane.Game;

/// <summary>
/// Leads each purchase from the player's tap to his rewards. What he has paid for he gets once: at once, or when he next comes
/// home.
/// </summary>
public sealed partial class InAppPurchaseService
{
    const float DefaultProcessingTimeoutInSeconds = 120, DefaultTransactionExpiredDurationInSeconds = 3600;

    /// <summary>Who has not opened by then may have forgotten us, and is asked anew.</summary>
    const float LongestOpening = 15;

    readonly StoreContractor _storeContractor;
    readonly PurchaseProductCatalog _productCatalog;
    readonly InAppPurchaseRewardingLogic _rewardResolver;
    readonly AnalyticPurchaseLogger _analyticLogger = new();
    readonly InAppPurchaseRuntimeData _runtimeDataHandler = new();
    readonly PurchasePopupController popups = new();
    readonly CancellationToken _cancellationToken;
    double _openingSince = double.NegativeInfinity;

    /// <summary>Whose purchases are open here, and for which account the store was told to serve him.</summary>
    DataManager? _player;
    string? _account;

    /// <param name="cancel">Ends everything that is still under way.</param>
    public InAppPurchaseService(IBillingStore store, IEnumerable<ProductPackage> fixedProducts, CancellationToken cancel)
    {
        _cancellationToken = cancel;
        var handlers = IPurchaseRewardHandler.NewOfEachKind();
        _productCatalog = new(fixedProducts.Concat(handlers.SelectMany(static handler => handler.Products)));
        _storeContractor = new(store)
        {
            PurchaseProcessed = data => OnPurchasingProcessed(data).Forget(),
            PurchaseDeferred = OnPurchasingDeferred,
            SubscriptionChanged = static stands => DataManager.Instance.cashShopData.NoteSubscription(stands),
        };
        _rewardResolver = new(cancel);
        foreach (var handler in handlers) _rewardResolver.RegisterHandler(handler);
    }

    public bool IsInitialized => _storeContractor.IsInitialized;

    /// <summary>Opens the store. Until that has answered, maybe after a long time, nothing is sold.</summary>
    public async Task TaskInitialize()
    {
        var now = World.Current.Clock.RealNow;
        if (IsInitialized || now - _openingSince < LongestOpening) return;
        _openingSince = now;
        BackendServices.LogCrashReport("Initializing in-app purchase service...");
        await Until(static () => DataManager.CanHandleData);
        try
        {
            await _storeContractor.Initialize(_productCatalog);
            FollowPlayer();
            MessageBroker.Default.Publish(new MsgStorePricesKnown());
        }
        catch (Exception fault)
        {
            _openingSince = double.NegativeInfinity;
            ExceptionLogger.LogException(new InAppPurchaseUninitializedException($"In-app purchase service had NOT been initialized. reason:{(fault as StoreProblem)?.Reason}, error:{fault.Message}"));
        }
    }

    /// <summary>Players come and go while the store is open: each has his own purchases.</summary>
    public void FollowPlayer()
    {
        var (player, account) = (DataManager.Instance, DataManager.Instance.playerData.socialId);
        if (_player != player)
        {
            // Before the store tells what was paid, the save has to tell what was asked for.
            _runtimeDataHandler.ValidatePendingTransactions();
            (_player, _account) = (player, null);
        }
        if (!IsInitialized || _account == account) return;
        var hasCome = _account is null;
        _account = account;
        _storeContractor.Serve(account);
        // The store has told all it knows. What it never heard of was cut off before the till, and must not hold up the next try.
        if (hasCome) _runtimeDataHandler.GiveUpUnanswered();
    }

    /// <summary>Lets the player end a subscription, which only the store can do.</summary>
    public void ManageSubscription(string productId) => _storeContractor.ManageSubscription(productId);

    public void OnIapShow(PurchaseRequestData offer) => _analyticLogger.LogEventPurchaseShow(InAppPurchaseTransaction.Create(offer));

    /// <param name="duration">How long it was to be seen, in milliseconds.</param>
    public void OnIapClose(PurchaseRequestData offer, long duration) => _analyticLogger.LogEventPurchaseClose(InAppPurchaseTransaction.Create(offer), duration);
}
