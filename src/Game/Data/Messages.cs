namespace Halvane.Game;

/// <summary>The live events are set up.</summary>
public readonly record struct MsgGlobalEventsDoneInit;

/// <summary>Something of the player's has changed, and is about to be saved. It comes once for many changes.</summary>
public readonly record struct MsgPlayerDataChanged;

/// <summary>Something that the player has done could not be written. It is tried again.</summary>
public readonly record struct MsgSaveFailed;

public readonly record struct MsgOnPlayerLevelUpdate;

/// <summary>The daily help with hatching has come back.</summary>
public readonly record struct MsgRefreshEggDetailController;

/// <summary>The player has begun or ceased to be free of adverts.</summary>
public readonly record struct MsgRefreshFreeAd;

public readonly record struct MsgRefreshMonthlyCardView;

public readonly record struct MsgRefreshUISeasonPass;

/// <summary>The loyalty level has changed; perhaps it brings gifts.</summary>
public readonly record struct MsgUpdateVipData(bool HaveRewards);

/// <summary>The player has more or less of something.</summary>
public readonly record struct MsgUpdateBalance(ItemInfo.ItemID ItemID, int AddedValue, int TotalAmount);

/// <summary>The player has been given something of which there can be many.</summary>
public readonly record struct MsgOnReceiveStackableItemNum(ItemInfo.ItemID ItemId, int Quantity);

/// <summary>The player has more pieces of a ship.</summary>
public readonly record struct MsgRefreshEarnedMountShard(IMountInfo.MountType MountType);
