namespace Halvane.Engine;

/// <summary>
/// How things shake: by the time alone, so that they do it alike on every screen and stand still with the game. Whoever wants a calm picture sees
/// nothing of it.
/// </summary>
public static class Tremor
{
    /// <summary>How far aside something is after so many seconds, up to 1 to each side.</summary>
    // Two waves that never meet look like chance, and are the same in every replay.
    public static Vector2 At(float seconds) => Screens.Screens.Current.movesLittle ? default : new(MathF.Sin(seconds * 97), MathF.Sin(seconds * 79 + 1));
}
