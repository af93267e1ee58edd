namespace Halvane.Engine;

/// <summary>What lies over what in the world, from back to front. Screens lie over all of it.</summary>
public enum SortingLayer : sbyte
{
    Background = -5,
    BackEffects,

    /// <summary>Far away, out of reach of any shot.</summary>
    EnemyOnBackground,
    ShipShots,

    /// <summary>They fly close to the ship, and may hide neither it nor who attacks it.</summary>
    Pets,
    Default,
    Enemy,
    Ship,
    Items,
    Effects,

    /// <summary>Over all that could hide them: players must see what will hit them.</summary>
    BulletOfEnemy,
    Front,
    UI,
}
