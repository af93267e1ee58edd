using static Halvane.Game.MissionInfomation;

namespace Halvane.Game;

/// <summary>The player has come closer to missions of a kind: by so much, or to so much where it doesn't add up.</summary>
public readonly record struct MsgOrderedMissionUpdate(MissionValueType MissionType, int ValueBonus = 0, List<int>? MonsterTypes = null, bool IsAdditive = true);
