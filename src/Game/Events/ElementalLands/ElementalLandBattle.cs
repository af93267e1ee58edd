using Halvane.Game.Battle;
using ElementLand = Halvane.Game.DungeonEvent_02_Data.ElementLand;

namespace Halvane.Game;

/// <summary>An endless flight through one of the lands of fire, wood and water, where all enemies are of its element.</summary>
public sealed class ElementalLandBattle : EventRun
{
    readonly ElementLand? land;

    /// <summary>The land that the event is in, if nothing else is said. On any other the rules of the league hold.</summary>
    // Asked each time: modes are known before the player's events are.
    public ElementLand Land { get => land ?? DungeonEvent_02_Data.Event.Current?.elementalLand ?? ElementLand.Fire; init => land = value; }

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.ElementalLand;

    public override LiveEvent Event => DungeonEvent_02_Data.Event;

    public override DungeonEventData? Data => DungeonEvent_02_Data.Event.Current;

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.ElementalLand;

    public override BackgroundManager.TypeBackground? Sky => Land switch
    {
        ElementLand.Wood => BackgroundManager.TypeBackground.WoodLand,
        ElementLand.Water => BackgroundManager.TypeBackground.WaterLand,
        _ => BackgroundManager.TypeBackground.FireLand,
    };

    public override GamePlayModeInfo ModeInfo => Land switch
    {
        ElementLand.Fire => BattleModes.Read<ElementalLandModeInfo>("fire-land"),
        ElementLand.Wood => BattleModes.Read<ElementalLandModeInfo>("wood-land"),
        ElementLand.Water => BattleModes.Read<ElementalLandModeInfo>("water-land"),
        _ => BattleModes.Read<UnLimitedModeInfo>("league"),
    };
}
