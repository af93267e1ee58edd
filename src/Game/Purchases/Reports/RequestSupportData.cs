namespace Halvane.Game;

/// <summary>What the support needs to know of a purchase that went wrong.</summary>
public sealed record RequestSupportData(string ProductName, string OrderId, ETransactionState State, List<WSRewardData> Rewards)
{
    public string ToMessage() => $"""
        Pack Name: {ProductName}
        Transaction Status: {GetReadableTransactionStatus(State)}
        Transaction ID: {OrderId}
        Rewards: {string.Join(", ", Rewards)}

        """;

    /// <summary>Lets the player write to the support, which gets all this along with his letter.</summary>
    public Task TaskSendSupportTicket() => PopupManager.Instance.TaskCreatePopupMailSupport(ToMessage());

    static string GetReadableTransactionStatus(ETransactionState state) => state switch
    {
        ETransactionState.PurchaseInitiated => "Initiated",
        ETransactionState.PurchaseRequested => "Requested",
        ETransactionState.PurchaseProcessPending => "Pending",
        ETransactionState.PurchaseProcessed => "Processed",
        ETransactionState.PurchaseFailed => "Failed",
        ETransactionState.PurchaseSucceeded => "Succeeded",
        _ => "Unknown",
    };
}
