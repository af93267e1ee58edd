namespace Halvane.Engine;

/// <summary>What lies over what in the world, from back to front. Screens lie over all of it.</summary>
public enum SortingLayer : sbyte
{
    Background = -3,
    BackEffects,
    ShipShots,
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
