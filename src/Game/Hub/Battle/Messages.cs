namespace Halvane.Game;

/// <summary>Asks the battle hub for a mode, or to close. Here 1 is the league and 2 the story.</summary>
public readonly record struct MsgRequestTogglePanelBattleMode(BattleController.Tab ShowTab, bool IsClose = false);

/// <summary>Somebody wants into a mode from elsewhere: the world map answers as if its button had been tapped.</summary>
public readonly record struct MsgRequestBattleButtonClickEvent(BattleController.Tab Tab, bool IsLocked);
