namespace Halvane.Game;

/// <summary>The player has to sign in again.</summary>
public readonly record struct MsgRequestToShowLoginScreen;
