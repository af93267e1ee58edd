using static Halvane.Game.MissionInfomation;

namespace Halvane.Game;

/// <summary>Sets how far the player has come with missions of a kind.</summary>
/// <param name="IsForced">Also where they had come farther.</param>
public readonly record struct MsgOrderedMissionSet(MissionValueType MissionType, int ValueBonus = 0, bool IsForced = false);
