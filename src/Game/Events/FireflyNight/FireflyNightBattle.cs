using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A flight through a night full of monsters, without a shot. Every fifth firefly that is caught makes time count more.</summary>
public sealed class FireflyNightBattle : EventRun
{
    static readonly RandomValue SecondsBetween = new(4, 7), Across = new(-2, 2);

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.SurvivalDodging;

    public override LiveEvent Event => DungeonEvent_00_Data.Event;

    public override DungeonEventData? Data => DungeonEvent_00_Data.Event.Current;

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<SurvivalDodgingModeInfo>("dodging");

    public override BackgroundManager.TypeBackground? Sky => BackgroundManager.TypeBackground.SurvivalDodging;

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.Dungeon_SurvivalDodging;

    /// <summary>No two stages of a night are alike.</summary>
    public override Routine<List<WaveMonsterInfo>> DrawWaves(WaveManager waves, int stage) =>
        World.Current.Only<NewWaveManager>().Draw(waves, (UnLimitedModeInfo)GamePlayManager.Instance.currentGamePlayInfo);

    public override void OnTakeOff(GamePlayManager battle)
    {
        var ship = battle.playerManager.mountController!;
        ship.SceneObject.Add(FireflyJar.Below(ship.Transform));
        battle.StartRoutine(async () =>
        {
            for (; !battle.IsEnding; await Seconds(SecondsBetween.Random))
                battle.itemManager.CreateItem(Fireflies.Bubble, new(Across.Random, Constant.sizeOfSceneGamePlay.Y / 2, 0), default, itemLv: 0);
        });
    }
}
