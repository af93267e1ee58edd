namespace Halvane.Game;

/// <summary>The home screen may show the popups that wait their turn.</summary>
public readonly record struct MsgStartShowUI;

/// <summary>How long it takes until a point of stamina comes back.</summary>
public readonly record struct MsgStaminaRegen(int MinuteLeft, int SecondLeft);

/// <summary>Asks again whether an earlier account is to be brought back.</summary>
public readonly record struct MsgRestore;

public readonly record struct MsgPiggyBankRefresh;

/// <summary>Leads to what can be taken from the season pass, or to its missions.</summary>
public readonly record struct MsgRefreshFocusSeasonPassTab(bool FocusReward, bool FocusMission);

/// <summary>Something has changed that the home screen's buttons may have news of.</summary>
public readonly record struct HomeNotificationBadge(bool IsSetEgg);
