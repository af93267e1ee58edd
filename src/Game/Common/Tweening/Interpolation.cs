namespace Halvane.Game;

/// <summary>
/// The curves by which the game's screens and bosses move. Engine tweens take them too:
/// <c>Transform.MoveTo(place, 1).Ease(Interpolation.swingIn)</c>.
/// </summary>
public sealed class Interpolation(Func<float, float> formula) : Curve
{
    public static readonly Interpolation
        linear = new(a => a),
        smooth = new(Smooth),
        smoother = new(a => Smooth(Smooth(a))),
        fade = new(a => Math.Clamp(a * a * a * (a * (a * 6 - 15) + 10), 0, 1)),
        circleIn = new(CircleIn),
        circleOut = new(a => 1 - CircleIn(1 - a)),
        circle = new(a => Both(CircleIn, a)),
        elasticIn = new(a => a >= 0.99f ? 1 : Elastic(a, 6)),
        elasticOut = new(a => a == 0 ? 0 : 1 - Elastic(1 - a, -7)),
        elastic = new(a => Both(x => Elastic(x, -7), a)),
        swingIn = new(a => Swing(a, 2)),
        swingOut = new(a => 1 - Swing(1 - a, 2)),
        swing = new(a => Both(x => Swing(x, 3), a)),
        bounceOut = new(BounceOut),
        bounceIn = new(a => 1 - BounceOut(1 - a)),
        bounce = new(a => a <= 0.5f ? (1 - BounceOnce(1 - 2 * a)) / 2 : (1 + BounceOnce(2 * a - 1)) / 2);

    /// <summary>Four arches, each lower than the one before; the first begins at its top.</summary>
    static readonly (float Width, float Height)[] Arches = [(0.68f, 1), (0.34f, 0.26f), (0.2f, 0.11f), (0.15f, 0.03f)];

    /// <summary>The part of the way done after a part of the time.</summary>
    public float Apply(float a) => formula(a);

    public override float At(float time) => formula(time);

    /// <summary>One half as it is, and the other as its mirror.</summary>
    static float Both(Func<float, float> half, float a) => a <= 0.5f ? half(2 * a) / 2 : 1 - half(2 - 2 * a) / 2;

    static float Smooth(float a) => a * a * (3 - 2 * a);

    static float CircleIn(float a) => 1 - MathF.Sqrt(1 - a * a);

    static float Swing(float a, float overshoot) => a * a * ((overshoot + 1) * a - overshoot);

    static float Elastic(float a, int swings) => MathF.Pow(2, 10 * (a - 1)) * MathF.Sin(swings * MathF.PI * a);

    static float BounceOut(float a)
    {
        if (a >= 1) return 1;
        a += Arches[0].Width / 2;
        foreach (var (width, height) in Arches)
        {
            if (a <= width) return 1 - 4 * height * (a / width) * (1 - a / width);
            a -= width;
        }
        return 1;
    }

    /// <summary>The same, but it falls straight the first time.</summary>
    static float BounceOnce(float a) => a < Arches[0].Width / 2 ? a / (Arches[0].Width / 2) : BounceOut(a);
}
