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

// Whoever guides the player presses a mission's button, or asks where it is.

/// <summary>Takes what a mission pays, if it is done.</summary>
public readonly record struct MsgRequestClaimMission(MissionType Type, MissionInfomation.MissionValueType ValueType);

/// <summary>Goes to where a mission is done, unless it is.</summary>
public readonly record struct MsgRequestGoMission(MissionType Type, MissionInfomation.MissionValueType ValueType);

/// <summary>Asks where the button is that the player would press now. Nobody answers while the missions are not to be seen.</summary>
public readonly record struct MsgRequestMissionKeyButton(MissionType Type, MissionInfomation.MissionValueType ValueType, Subject<RectTransform>? Response);
