namespace Halvane.Game;

/// <summary>A figure for a place in the Dungeon's row.</summary>
public sealed class PlaceHolderDungeon
{
    /// <summary>One that moves by itself: its figure, and the clip that it idles in.</summary>
    public Func<(Figure Figure, Clip Idle)>? skeleton;

    /// <summary>A plain one.</summary>
    public Template? template;

    /// <summary>One that is only a picture.</summary>
    public string? picture;

    /// <summary>Whether a plain one breathes.</summary>
    public bool bounces;
}
