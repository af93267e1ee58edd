using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>An endless flight with the team of the day. What the player owns stays at home.</summary>
public sealed class TourOfTheSkyBattle : EventRun
{
    /// <summary>Whose team flies where the event is not on.</summary>
    public int DayOfYear { get; init; }

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.TourDeSky;

    public override LiveEvent Event => DungeonEvent_03_Data.Event;

    public override DungeonEventData? Data => DungeonEvent_03_Data.Event.Current;

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<TourTheSkyModeInfo>("tour-of-the-sky");

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.Dungeon_TourDeSky;

    public override void ChooseTeam(PlayerManager team, DataManager player) =>
        (team.mainMountDetail, team.PetLeftDetail, team.PetRightDetail) = DungeonEvent_03_Data.Event.Current?.Team ?? DungeonEvent_03_Data.TeamOf(DayOfYear);
}
