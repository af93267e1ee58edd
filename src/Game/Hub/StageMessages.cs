using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Shows a map, or the stages of a mode.</summary>
public readonly record struct MsgRequestShowMap(int IndexMap, GameSetting.GamePlayMode GameMode, ShowDungeonMapData? ShowDungeonMapData = null, bool IsExtraMap = false, int? LitTask = null);

/// <summary>Shows what a stage is about, with the button that starts it.</summary>
/// <param name="LitTask">The one of its three tasks that the player has come for.</param>
public sealed record MsgRequestOpenPanelMapDetails(GameSetting.GamePlayMode PlayMode, int IndexStage, int IndexSubMap = 0, bool IsExtraMap = false, MapInfo? InputMapInfo = null, int? LitTask = null);

public readonly record struct MsgRequestClosePanelMapDetails(GameSetting.GamePlayMode PlayMode);

/// <summary>The player wants to fly out: the start is checked, paid and begun.</summary>
public readonly record struct MsgRequestStartGameplayFromMapDetails(GameSetting.GamePlayMode PlayMode);

/// <summary>A battle could not begin, perhaps because the player's bags are full.</summary>
public readonly record struct MsgOnFailToStartBattle(GameSetting.GamePlayMode Mode, bool IsFullPets, bool IsFullEquipments);

/// <summary>Leads from a stage's details to the ships, and back again.</summary>
public readonly record struct MsgRequestClickMountInPanelMapDetails(GameSetting.GamePlayMode PlayMode, int IndexMap, Action? OnAfterEnterScreen);

/// <summary>Leads from a stage's details to the pets, and back again.</summary>
public readonly record struct MsgRequestClickPetInPanelMapDetails(GameSetting.GamePlayMode PlayMode, int IndexMap, Action? OnAfterEnterScreen);
