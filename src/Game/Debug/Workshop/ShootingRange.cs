using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A battlefield without waves, on which whatever is to be looked at has targets that fall and come again.</summary>
public static class ShootingRange
{
    public static SceneObject With(Component show)
    {
        var range = GamePlayScene.Build(new EmptyBattle());
        range.Add(Skies.Chapter01.Build());
        range.Add(show);
        return range;
    }

    /// <summary>Puts the player's ship at a place. Hits show, and cost it nothing.</summary>
    public static async Routine<IMountController> BringShip(Vector2 place)
    {
        await DataManager.TaskInit();
        var side = GamePlayManager.Instance.playerManager;
        side.startPos = place.At(0);
        GamePlayManager.Instance.myCanvas = new("Nowhere");
        await side.Install();
        side.mountController!.Join(new Unhurt());
        side.mountController.SetUpFly();
        return side.mountController;
    }

    sealed class Unhurt : Companion
    {
        public override bool TakesHit() => true;
    }

    /// <summary>Writes a name under something.</summary>
    public static SceneObject Caption(string text, Vector2 place) => Field.Caption(text, place.X, place.Y, size: 15);

    /// <summary>Sends a monster to a place, and the next whenever the last is gone.</summary>
    /// <param name="from">The height from which it comes; above the field unless others would shoot it on its way.</param>
    public static async Routine Keep(Template kind, Vector2 place, float from = 6, int hpLevel = 5)
    {
        for (var count = 0; ; count++)
        {
            var monster = Pool.Named(Constant.poolNameMonster).Spawn(kind, new(place.X, from, 0)).Need<IMonsterController>();
            monster.difficulty = (IEnemyController.DifficultyLevel)(count % 4);
            var isGone = false;
            monster.OnFinished = _ => isGone = true;
            var way = new Waypoints(new(place.X, from), place);
            if (monster is MonsterWithCustomPathController flyer) flyer.Install(hpLevel, atkLevel: 28, index: 0, way, null, null);
            else if (monster is MonsterWithGenericMovePathController charger)
                charger.Install(hpLevel, atkLevel: 28, index: 0, [new(way) { delay = 0.8f }, new(new(place, new(place.X, -6))) { aimToPlayer = true, speed = 14 }], null);
            else monster.Install(hpLevel, atkLevel: 28, index: 0);
            monster.Run();
            await Until(() => isGone);
            await Seconds(1);
        }
    }
}
