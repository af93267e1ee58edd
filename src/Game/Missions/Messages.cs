namespace Halvane.Game;

/// <summary>The points of the season are no longer those that a bar shows.</summary>
public readonly record struct MsgResetSeasonPassPoint;

/// <summary>Something of the season's rewards has changed.</summary>
public readonly record struct MsgRefreshRewardSeasonPass(Action? Callback = null, bool IsSkipWait = false);

/// <summary>Offers points of the season for diamonds.</summary>
public readonly record struct MsgOpenPanelPointSeasonPass;

/// <summary>Offers a row of the season's rewards.</summary>
public readonly record struct MsgOpenPanelPurchaseSeasonPass(SEASON_PASS_TYPE Type);

public readonly record struct MsgOnBoughtSeasonPassPoint;
