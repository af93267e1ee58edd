namespace Halvane.Game;

/// <summary>The world map has shown what it had to unlock, if anything.</summary>
public readonly record struct MsgWorldMapUnlocked;

/// <summary>Asks the world map to unlock a stage.</summary>
public readonly record struct MsgRequestMapUnlockStage(int IndexStage);

/// <summary>Shows the button of the chapter's offers, or hides it when there is none left.</summary>
public readonly record struct MsgSetButtonChapterPackStatus(bool IsActive);

public readonly record struct MsgRequestRefreshNotificationButtonMode;

/// <summary>Closes all that belongs to the dungeon.</summary>
public readonly record struct MsgRequestHideDungeonPanel;

/// <summary>The dungeon's tries were filled up, by a new day or for diamonds.</summary>
public readonly record struct MsgPaymentRefreshDungeon;

/// <summary>The dungeon's reward is taken for diamonds, without a fight.</summary>
public readonly record struct MsgRequestClaimDungeonRewardByDiamond;

public readonly record struct MsgRequestGoldenTombRefresh;

public readonly record struct MsgRequestGoldenTombFocusFloor(int FloorIndex);

public readonly record struct MsgRequestGoldenTombOpenMapDetail(int FloorIndex);
