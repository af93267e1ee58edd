using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>
/// What the balance gives an enemy: its health at level 0, the part of a wave's room that it takes, and its points. Templates
/// of enemies and waves take them from here.
/// </summary>
public sealed record FoeInfo(float hp, float weight, int score);

public sealed partial class GameInformation
{
    public Dictionary<IEnemyController.TypeEnemy, FoeInfo> Foes => Table<Dictionary<IEnemyController.TypeEnemy, FoeInfo>>("foes");
}
