namespace Halvane.Engine;

/// <summary>Comes softly to a place that may be moving itself, and never flies past it.</summary>
/// <param name="seconds">In which it makes up most of the way.</param>
public struct Glide(float seconds)
{
    Vector2 speed;

    /// <param name="fastest">Units a second; from far away it comes no faster.</param>
    public Vector2 Next(Vector2 from, Vector2 goal, float time, float fastest = float.PositiveInfinity)
    {
        var (stiffness, away) = (2 / seconds, from - goal);
        if (away.Length() > fastest * seconds)
        {
            away = away.Direction * (fastest * seconds);
            goal = from - away;
        }
        var settling = MathF.Exp(-stiffness * time);
        var drift = (speed + stiffness * away) * time;
        speed = (speed - stiffness * drift) * settling;
        return goal + (away + drift) * settling;
    }
}
