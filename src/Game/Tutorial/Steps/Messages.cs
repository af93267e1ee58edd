namespace Halvane.Game;

// Whoever is asked to point at something of its own answers when the player has tapped it: heard by
// AsyncMessageBroker.Default, with `await message.ForcedClickController.ShowFocusOnRectTransform(button.Rect)`.

/// <summary>Asks the world map to point at one of its stages.</summary>
public readonly record struct MsgRequestFocusOnWorldMapItem(int IndexMapItem, ForcedTutorialController ForcedClickController);

/// <summary>Asks the world map to point at its button back.</summary>
public readonly record struct MsgRequestFocusOnWorldMapBackButton(ForcedTutorialController ForcedClickController);

/// <summary>Asks a stage's details to point at their start button.</summary>
public readonly record struct MsgTutorialFocusButtonPlayPanelMapDetails(ForcedTutorialController FocusController);
