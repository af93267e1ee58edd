namespace Halvane.Game;

/// <summary>Leads to the ships, and back.</summary>
/// <param name="OnAfterEnterScreen">Done once the player is there.</param>
/// <param name="TrackBackData">Where he comes from, if that isn't open.</param>
public readonly record struct MsgRequestHomePanelMountClicked(Action? OnAfterEnterScreen = null, HomePanelController.UpgradeScreenTrackBackData? TrackBackData = null);

/// <summary>The same on the pets.</summary>
public readonly record struct MsgRequestHomePanelPetClicked(Action? OnAfterEnterScreen = null, HomePanelController.UpgradeScreenTrackBackData? TrackBackData = null);
