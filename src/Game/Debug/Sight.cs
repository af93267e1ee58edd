using Halvane.Game.Battle;

namespace Halvane.Game.Debug;

/// <summary>What a player sees of the danger around the ship, and where it seems to go.</summary>
sealed class Sight
{
    const float Reach = 3.2f, ShipRadius = 0.1f, Respect = 0.15f;

    readonly List<Shape> near = [];
    readonly List<VirtualBulletBase> shots = [];
    readonly List<int> rows = [];
    readonly List<(Vector2 Place, Vector2 Speed, float Radius)> threats = [];
    Dictionary<Shape, Vector2> before = [], now = [];

    public void Look(Vector2 around, float seconds)
    {
        near.Clear();
        threats.Clear();
        now.Clear();
        World.Current.Contacts.InCircle(around, Reach, 1u << Layers.EnemyBullet | 1u << Layers.Enemy, near);
        foreach (var shape in near)
        {
            var place = shape.Transform.Position.XY;
            var speed = before.TryGetValue(shape, out var last) && seconds > 0 ? (place - last) / seconds : Vector2.Zero;
            // Something that was used again has jumped.
            threats.Add((place, speed.LengthSquared() > 900 ? Vector2.Zero : speed, shape is CircleShape circle ? circle.radius : 0.25f));
            now[shape] = place;
        }
        near.Clear();
        World.Current.Contacts.InCircle(around, Reach, 1u << Layers.Meeting | 1u << Layers.Danger, near);
        foreach (var shape in near)
            // Rays that warn are no danger yet, but who waits in one?
            if (shape is BoxShape beam) Note(beam, seconds);
        (before, now) = (now, before);

        shots.Clear();
        VirtualBulletManager.Instance?.FindNear(around, Reach, 1u << Layers.EnemyBullet, shots);
        foreach (var shot in shots) Note(shot);

        foreach (var trigger in ParticleSystemTrigger.EnemyTriggers)
        {
            var bullets = trigger.particleSystem;
            bullets.Near(around, Reach, rows);
            foreach (var row in rows)
                if (trigger.Colliders[row] is { } bullet) threats.Add((bullets.PlaceOf(bullets.Particles.Positions[row]), bullets.TotalVelocity(row), bullet.size.Length() / 2));
        }
    }

    /// <summary>Smoke or a laser, which may turn about its lower end.</summary>
    void Note(BoxShape beam, float seconds)
    {
        var (place, width, half) = (beam.Transform.Position.XY, beam.size.X, beam.size.Y / 2);
        var speed = before.TryGetValue(beam, out var last) && seconds > 0 ? (place - last) / seconds : Vector2.Zero;
        now[beam] = place;
        var way = (beam.Transform.Rotation * Vector3.UnitY).XY;
        for (var along = -half + width / 2; along < half; along += width) threats.Add((place + way * along, speed * (1 + along / half), width / 2));
    }

    /// <summary>A long one is a row of round ones.</summary>
    void Note(VirtualBulletBase shot)
    {
        var width = MathF.Max(shot.colliderSize.X, 0.1f);
        var length = MathF.Max(width, shot.colliderSize.Y);
        var way = VirtualBulletHelper.Towards(shot.ColliderRotation);
        for (var along = width / 2; along < length; along += width) threats.Add((shot.ColliderCenter + way * (along - length / 2), shot.Velocity, width / 2));
    }

    /// <summary>0 far from all that comes, more than 1 where it will hit.</summary>
    public float DangerAt(Vector2 place, float seconds)
    {
        var danger = 0f;
        foreach (var (at, speed, radius) in threats)
        {
            var gap = Vector2.Distance(place, at + speed * seconds) - radius - ShipRadius;
            if (gap < Respect * 3) danger += gap <= 0 ? 3 : MathF.Exp(-gap / Respect);
        }
        return danger;
    }
}
