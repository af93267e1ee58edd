using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Tells the missions what the player has done.</summary>
public static class MissionHandler
{
    public static void SendMessage(IMissionMessage message) => Unbuilt.Call("tells the missions what happened");
}

public interface IMissionMessage;

/// <summary>A battle is over.</summary>
public readonly record struct MissionPlayMetricsMessage(
    GameSetting.GamePlayMode Mode, Dictionary<IEnemyController.TypeEnemy, int> DictMonsterKill, int Score, bool IsWin) : IMissionMessage;

/// <summary>A stage of the story was won.</summary>
public readonly record struct MissionMainStoryMessage(int MapIndex, int Stars, bool IsWin) : IMissionMessage;
