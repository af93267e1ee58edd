namespace Halvane.Game;

/// <summary>One purchase, from the tap on the button until the player has what he paid for, or has not.</summary>
public sealed class InAppPurchaseTransaction(string productId)
{
    Action<bool, string>? callback;
    WSRewardSerializeData[]? rewards;

    public string ProductId => productId;

    public string ScreenLabel { get; init; } = "";

    /// <summary>No screen of this game has asked for it: it was paid before the save was lost, or the support gives it. That can't be refused any more.</summary>
    public bool IsOwed => ScreenLabel == "";

    public bool IsPrompted { get; init; }

    // A purchase that was read back from the save has lost these.

    public string ExtraInfo { get; init; } = "";

    public decimal PriceAsDecimal { get; init; }

    public string CurrencyCode { get; init; } = "";

    public ETransactionState State { get; private set; }

    /// <summary>Null until the store has answered.</summary>
    public PurchaseProcessingData? ProcessingData { get; private set; }

    /// <summary>In seconds since 1970.</summary>
    public long LastUpdate { get; private set; } = Now;

    /// <summary>When the player asked for it; in seconds since 1970.</summary>
    public long Begun { get; private init; } = Now;

    /// <summary>Called after each change that must not be forgotten.</summary>
    public Action<InAppPurchaseTransaction>? Changed { private get; set; }

    public bool IsOpen => State < ETransactionState.PurchaseFailed;

    public IReadOnlyList<WSRewardSerializeData>? Rewards => rewards;

    /// <summary>What it gives, made anew each time.</summary>
    public List<WSRewardData> ListRewardData => [.. (rewards ?? []).Select(static reward => reward.ToWSRewardData()).OfType<WSRewardData>()];

    public string OrderId => ProcessingData?.GetReceipt()?.orderId ?? "";

    static long Now => DateTimeHelper.Instance.GetUnixTimeInSecondNow();

    public static InAppPurchaseTransaction Create(PurchaseRequestData request) => new(request.ProductId)
    {
        IsPrompted = request.Prompted, ScreenLabel = request.ScreenLabel, ExtraInfo = request.ExtraInfo,
        PriceAsDecimal = request.PriceAsDecimal, CurrencyCode = request.CurrencyCode,
    };

    public static InAppPurchaseTransaction Deserialize(SerializedPurchaseTransaction saved) => new(saved.ProductId)
    {
        IsPrompted = saved.Prompted, ScreenLabel = saved.ScreenLabel,
        State = saved.CurrentState, ProcessingData = saved.ProcessingData, rewards = saved.SerializeRewardData, LastUpdate = saved.LastUpdateUnixTime, Begun = saved.LastUpdateUnixTime,
    };

    public void UpdateState(ETransactionState state) => Update(() => State = state);

    public void UpdateProcessingData(PurchaseProcessingData? data) => Update(() => ProcessingData = data);

    public void UpdateRewards(IEnumerable<WSRewardSerializeData>? given) => Update(() => rewards = given?.ToArray());

    public void UpdateCallback(Action<bool, string>? heard) => callback = heard;

    /// <summary>Tells whoever asked for it how it has ended, and only once.</summary>
    public void ExecuteCallback(bool isSuccess)
    {
        var heard = callback;
        callback = null;
        heard?.Invoke(isSuccess, ProductId);
    }

    public bool IsExpired(float seconds) => Now - LastUpdate >= seconds;

    public override string ToString() => $"[product: {ProductId}, orderId: {OrderId} , state: {State}, isPrompted: {IsPrompted}]";

    void Update(Action change)
    {
        change();
        LastUpdate = Now;
        Changed?.Invoke(this);
    }
}
