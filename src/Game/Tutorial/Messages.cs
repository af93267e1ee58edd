namespace Halvane.Game;

/// <summary>The parts of the home screen that the tutorial points at.</summary>
public enum EHomePanelElement { None, Mount, ButtonPlay, PetLeft, ButtonAchievement }

/// <summary>Asks where a part of the home screen is.</summary>
public readonly record struct MsgRequestHomePanelElementRectTransform(EHomePanelElement ElementType, Subject<RectTransform>? Response);

/// <summary>Asks where the button is that leads on from a battle's result.</summary>
public readonly record struct MsgRequestFocusGameOverScreenNextButton(Subject<RectTransform>? Response);

/// <summary>Taps a stage of the world map for the player.</summary>
public readonly record struct MsgRequestClickMapItem(int IndexMapItem);

/// <summary>Taps the start button of a stage's details for the player.</summary>
public readonly record struct MsgTutorialClickButtonStartPanelMapDetails;

/// <summary>Is answered when the world map has its stages.</summary>
public readonly record struct MsgRequestWaitUntilPopulateWorldMapItems;

/// <summary>Moves the world map to the stage that comes next.</summary>
public readonly record struct MsgRequestWorldMapReFocus;

/// <summary>Is answered when a stage's details are to be seen.</summary>
public readonly record struct MsgWaitPanelMapDetailsActive;
