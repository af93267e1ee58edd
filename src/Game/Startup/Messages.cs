namespace Halvane.Game;

/// <summary>Another scene comes: the open screens of this one are forgotten.</summary>
public readonly record struct MsgClearStackUI;

/// <summary>Taps to play for the player, whom a link has brought.</summary>
public readonly record struct MsgHandleTapToPlayAuto;

public readonly record struct MsgOnSceneLoaderFinish(string NewScene);
