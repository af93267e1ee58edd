namespace Halvane.Game;

/// <summary>What was bought is given, and the player has seen it.</summary>
public readonly record struct MsgPurchaseRewarded(string ProductId);

public readonly record struct MsgPurchaseFailed(string ProductId, PurchaseFailureReason Reason);

/// <param name="IsCompensated">It came by mail, without a payment.</param>
public readonly record struct MsgPurchaseSuccess(string ProductId, bool IsCompensated);

/// <summary>Something was paid for while nobody waited for it. At home the player gets it.</summary>
public readonly record struct MsgPurchaseWaits;

/// <summary>The player has more pocket money, or less.</summary>
public readonly record struct MsgPocketMoneyChanged;

/// <summary>The player has more than the screens show.</summary>
public readonly record struct MsgRequestUpdateUI;

/// <summary>The store has told its prices.</summary>
public readonly record struct MsgStorePricesKnown;
