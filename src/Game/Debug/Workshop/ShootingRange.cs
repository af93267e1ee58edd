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

    /// <summary>Puts a ship at a place, with all its stars. Hits show, and cost it nothing.</summary>
    /// <param name="onHit">Hears of them.</param>
    public static async Routine<IMountController> BringShip(Vector2 place, IMountInfo.MountType kind = IMountInfo.MountType.Pellit_00, Action? onHit = null)
    {
        var battle = GamePlayManager.Instance;
        // Whoever steers waits until there is something to steer.
        battle.IsStarted = false;
        await DataManager.TaskInit();
        DataManager.Instance.mountData.SetCurrentMountDetail(new(kind, MountData.LevelEvolutionMax));
        var side = battle.playerManager;
        side.startPos = place.At(0);
        battle.myCanvas = new("Nowhere");
        await side.Install();
        var ship = side.mountController!;
        ship.Join(new Unhurt(onHit));
        ship.SetCanTouch(true);
        ship.SetUpFly();
        battle.IsStarted = true;
        return ship;
    }

    sealed class Unhurt(Action? onHit) : Companion
    {
        public override bool TakesHit()
        {
            onHit?.Invoke();
            return true;
        }
    }

    /// <summary>Writes a name under something.</summary>
    public static SceneObject Caption(string text, Vector2 place) => Field.Caption(text, place.X, place.Y, size: 15);
}
