using Halvane.Game.Battle;
using Halvane.Game.Debug.Lab;

namespace Halvane.Game.Debug.Workshop;

/// <summary>Monsters at work, each in its place: to be looked at, and with <c>--autopilot</c> to be shot at.</summary>
public sealed class MonsterPage : Component
{
    public static readonly Showcase Showcase = new("Monsters", APage: 9, static () => TestGamePlay_MonsterLab.Monsters, static monsters => ShootingRange.With(new MonsterPage { monsters = monsters }));

    public required string[] monsters;

    protected override void OnStart() => StartRoutine(async () =>
    {
        await ShootingRange.BringShip(new(0, -3.5f));
        for (var i = 0; i < monsters.Length; i++)
        {
            var place = monsters.Length == 1 ? new Vector2(0, 2.5f) : new(1.7f * (i % 3 - 1), 4.1f - 1.6f * (i / 3));
            SceneObject.Add(ShootingRange.Caption(monsters[i], place - new Vector2(0, 0.65f)));
            StartRoutine(Keep(TestGamePlay_MonsterLab.Find(monsters[i])!, place));
        }
    });

    /// <summary>Sends a monster to a place, and a harder one whenever the last is gone.</summary>
    static async Routine Keep(Template kind, Vector2 place)
    {
        for (var count = 0; ; count++)
        {
            var isGone = false;
            TestGamePlay_MonsterLab.Send(kind, place, idle: null, hpLevel: 5, atkLevel: 28, index: 0, monster =>
            {
                monster.difficulty = (IEnemyController.DifficultyLevel)(count % 4);
                monster.OnFinished = _ => isGone = true;
            });
            await Until(() => isGone);
            await Seconds(1);
        }
    }
}
