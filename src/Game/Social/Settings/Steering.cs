namespace Halvane.Game;

/// <summary>How far a ship follows the finger, as a slider shows it.</summary>
public static class Steering
{
    const float Least = 0.5f, Most = 4;

    public static float At(float part) => float.Lerp(Least, Most, part);

    public static float PartOf(float sensitivity) => (sensitivity - Least) / (Most - Least);
}
