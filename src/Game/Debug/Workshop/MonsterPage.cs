using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>Monsters at work, each in its place: to be looked at, and with <c>--autopilot</c> to be shot at.</summary>
public sealed class MonsterPage : Component
{
    const string Folder = "Monsters/";

    public static readonly Showcase Showcase = new("Monsters", APage: 9,
        static () => from monster in Template.All where monster.Path.StartsWith(Folder) && monster.Prototype.Get<IMonsterController>() is not null orderby monster.Path select monster.Path[Folder.Length..],
        static monsters => ShootingRange.With(new MonsterPage { monsters = monsters }));

    public required string[] monsters;

    protected override void OnStart() => StartRoutine(async () =>
    {
        await ShootingRange.BringShip(new(0, -3.5f));
        for (var i = 0; i < monsters.Length; i++)
        {
            var place = monsters.Length == 1 ? new Vector2(0, 2.5f) : new(1.7f * (i % 3 - 1), 4.1f - 1.6f * (i / 3));
            SceneObject.Add(ShootingRange.Caption(monsters[i], place - new Vector2(0, 0.65f)));
            StartRoutine(Keep(Template.Find(Folder + monsters[i]), place));
        }
    });

    /// <summary>Sends a monster to a place, and the next whenever the last is gone.</summary>
    static async Routine Keep(Template kind, Vector2 place)
    {
        for (var count = 0; ; count++)
        {
            var monster = Pool.Named(Constant.poolNameMonster).Spawn(kind, new(place.X, 6, 0)).Need<IMonsterController>();
            monster.difficulty = (IEnemyController.DifficultyLevel)(count % 4);
            var isGone = false;
            monster.OnFinished = _ => isGone = true;
            var way = new Waypoints(new(place.X, 6), place);
            if (monster is MonsterWithCustomPathController flyer) flyer.Install(hpLevel: 5, atkLevel: 28, index: 0, way, null, null);
            else if (monster is MonsterWithGenericMovePathController charger)
                charger.Install(hpLevel: 5, atkLevel: 28, index: 0, [new(way) { delay = 0.8f }, new(new(place, new(place.X, -6))) { aimToPlayer = true, speed = 14 }], null);
            else monster.Install(hpLevel: 5, atkLevel: 28, index: 0);
            monster.Run();
            await Until(() => isGone);
            await Seconds(1);
        }
    }
}
