namespace Halvane.Game.Debug.Workshop;

/// <summary>The three ways to join the same points, and tweens on one time line.</summary>
public sealed class WaysPage : Component
{
    public required SceneObject chest;

    static readonly Vector2[] Points = [new(-2.2f, 0.5f), new(-1.1f, -0.5f), new(0, 0.55f), new(1.1f, -0.45f), new(1.6f, 0.55f), new(2.2f, 0.1f), new(2.3f, -0.5f)];

    public static readonly Template Template = new("Workshop/Ways", () =>
    {
        var chest = Field.Picture("monsters/ChestGold", -1.9f, -3.6f);
        return new SceneObject
        {
            Field.Ground(),
            Way("Straight, round and round", 3.6f, PathType.Straight, PathLoop.Round, "monsters/Monster_04"),
            Way("Through curves, back and forth", 1.6f, PathType.CatmullRom, PathLoop.BackAndForth, "monsters/Monster_08"),
            Way("Pulled by points, looking ahead", -0.4f, PathType.Bezier, PathLoop.Round, "ships/Pellit_00"),
            Field.Caption("Tweens on one time line", 0, -1.9f), chest,
            new WaysPage { chest = chest },
        };
    });

    static SceneObject Way(string name, float y, PathType type, PathLoop loop, string traveller)
    {
        Vector2[] points = [.. Points.Select(point => point + new Vector2(0, y))];
        var course = new Course(points, type);
        var way = new SceneObject
        {
            Field.Caption(name, 0, y + 0.95f),
            Field.Line("#ffffff", 0.04f, false, [.. Enumerable.Range(0, 121).Select(i => course.At(i / 120f))]),
        };
        foreach (var point in points) way.Add(Field.Picture("ui/parts/disc", point.X, point.Y, 0.12f));
        var follower = new PathFollower { pace = 1.8f, type = type, loop = loop, looksAhead = type == PathType.Bezier };
        way.Add(new SceneObject("Traveller")
        {
            follower, new SpriteRenderer { sprite = traveller, sortingLayer = SortingLayer.Enemy }, new Setter { follower = follower, way = new(points) },
        }).Transform.LocalScale = new(0.6f);
        return way;
    }

    protected override void OnStart() => StartRoutine(async () =>
    {
        var (here, size) = (chest.Transform, chest.Transform.LocalScale.X);
        while (true)
        {
            new Sequence()
                .Append(here.MoveXTo(1.9f, 1.6f).Ease(Ease.InOutSine))
                .Join(here.MoveYTo(-2.7f, 0.8f).Ease(Ease.OutQuad).Cycles(2, CycleMode.Yoyo))
                .Join(here.TurnBy(-360, 1.6f).Ease(Ease.InOutSine))
                .Append(here.ScaleTo(size * 1.4f, 0.2f).Cycles(2, CycleMode.Yoyo))
                .Call(() => Sounds.Play("pickups/gold"))
                .Run(chest);
            await Seconds(2.4f);
            await here.Shake(0.2f, 0.5f).Done;
            await here.Punch(new(0, 0.4f, 0), 0.5f).Done;
            await here.MoveXTo(-1.9f, 0.6f).Ease(Ease.OutBack).Done;
        }
    });

    sealed class Setter : Component
    {
        public required PathFollower follower;
        public required Waypoints way;

        protected override void OnStart() => follower.Follow(way);
    }
}
