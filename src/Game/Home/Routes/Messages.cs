namespace Halvane.Game;

/// <summary>Opens the upgrade screen on the ships, as a tap on the ship does.</summary>
public readonly record struct MsgRequestHomePanelMountClicked(Action? OnAfterEnterScreen = null, HomePanelController.UpgradeScreenTrackBackData? TrackBackData = null);

/// <summary>The same on the pets.</summary>
public readonly record struct MsgRequestHomePanelPetClicked(Action? OnAfterEnterScreen = null, HomePanelController.UpgradeScreenTrackBackData? TrackBackData = null);
