using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Lab;

/// <summary>
/// One monster that hardly anything can hurt, and the next as soon as it is gone, for as long as the battle lasts. Those that
/// fly where a wave tells them wait in a figure eight.
/// </summary>
public sealed class TestGamePlay_MonsterLab(Template monster) : LabBattle(monster.Prototype.Need<IMonsterController>().typeEnemy)
{
    const string Folder = "Monsters/";

    /// <summary>In front of all others.</summary>
    const int SortingOrder = 1000;

    /// <summary>The fewest corners that still make an eight.</summary>
    const int FewestPoints = 4;

    public float hpMultiplier = 10_000, respawnDelay = 1;

    /// <summary>The eight: how far it stays from the edges, half its height, and how high it lies, as a part of the way from the middle to the upper edge.</summary>
    public float paddingX = 1, halfHeight = 1.5f, centerYRatio = 0.4f;

    public int pointCount = 16;

    /// <summary>The names of all monsters, such as <c>Monster_05</c>.</summary>
    public static IEnumerable<string> Monsters =>
        from monster in Template.All
        where monster.Path.StartsWith(Folder) && monster.Prototype.Get<IMonsterController>() is not null
        orderby monster.Path
        select monster.Path[Folder.Length..];

    public static Template? Find(string name) => Template.FindOrNull(Folder + name) is { } found && found.Prototype.Get<IMonsterController>() is not null ? found : null;

    public override Template? BossWaveOf(GamePlayModeInfo rules, int stage) => null;

    public override bool TakesOver(WaveManager waves, bool hasKillBoss)
    {
        waves.StartRoutine(Run(waves.waveHpLevel, waves.waveAttackLevel));
        return true;
    }

    async Routine Run(int waveHpLevel, int waveAttackLevel)
    {
        var battle = GamePlayManager.Instance;
        while (!battle.IsEnding)
        {
            var isGone = false;
            Spawn(waveHpLevel, waveAttackLevel, () => isGone = true);
            await Until(() => isGone || battle.IsEnding);
            await Seconds(respawnDelay);
        }
    }

    void Spawn(int waveHpLevel, int waveAttackLevel, Action onFinished)
    {
        var centre = new Vector2(0, Constant.HalfSizeOfCamera.Y * centerYRatio);
        Send(monster, centre, FigureEight(centre), waveHpLevel, waveAttackLevel, SortingOrder, one =>
        {
            one.hpMultiplierFromWave = hpMultiplier;
            one.OnFinished = _ => onFinished();
        });
    }

    /// <summary>Sends one from above to a post, whichever way its kind flies.</summary>
    /// <param name="idle">Where it flies about from then on; none lets it leave.</param>
    public static void Send(Template monster, Vector2 post, Waypoints? idle, int hpLevel, int atkLevel, int index, Action<IMonsterController> prepare)
    {
        var entrance = post with { Y = Constant.HalfSizeOfCamera.Y + 1 };
        var one = Pool.Named(Constant.poolNameMonster).Spawn(monster, entrance.At(0)).Need<IMonsterController>();
        one.WaveExtraData = new();
        prepare(one);
        if (one is MonsterWithCustomPathController flyer)
            flyer.Install(hpLevel, atkLevel, index, new(entrance, post), null, idle, PathType.CatmullRom, 0, IdlePathLoopType.Loop, isRelativeMove: false);
        else if (one is MonsterWithGenericMovePathController charger)
            charger.Install(hpLevel, atkLevel, index, [new(new(entrance, post)) { delay = 0.8f }, new(new(post, post with { Y = -entrance.Y })) { aimToPlayer = true, speed = 14 }], null);
        else one.Install(hpLevel, atkLevel, index);
        one.Run();
    }

    Waypoints FigureEight(Vector2 centre)
    {
        var (points, width) = (Math.Max(FewestPoints, pointCount), MathF.Max(Constant.HalfSizeOfCamera.X - paddingX, 0.5f));
        return new([.. Enumerable.Range(0, points + 1).Select(i => centre + new Vector2(width * MathF.Sin(i * MathF.Tau / points), halfHeight * MathF.Sin(2 * i * MathF.Tau / points)))]);
    }
}
