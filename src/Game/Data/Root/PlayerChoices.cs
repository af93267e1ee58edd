namespace Halvane.Game;

public enum PositionOfButtonSkillInGame { BottomLeft, MiddleLeft, BottomRight, MiddleRight }

public enum PositionOfPowerIndicatorInGame { Top, Bottom }

public enum TriggerConditionSkillInGame { OneTap, DoubleTap, ButtonTap }

/// <summary>The tab that the battle hub shows first.</summary>
public enum BattleDefaultTab { Story, Endless, GoldenTomb, Dungeon }

/// <summary>How far the main menu has led a new player. <see cref="None"/> is the end of it.</summary>
public enum StepByStepTutorialStageV2
{
    None, GoToBattle1, PlayStage1_1, FeedPellit2, PlayStage1_2, EquipPet3, PlayStage1_3, StarterMission, FinalizeTutorialInterim,
    FinalizeTutorial, END, EndBattlePass, ShowBattlePass, FeedAndEquipPet,
}

public enum MainMenuDefaultScene
{
    None, Home, Endless, Story, GoldenTomb, Dungeon_SurvivalDodging, Dungeon_TourDeSky, ShipDungeon, EventGiftedRoad, UpgradeScreen,
    Shop, BattlePass, Treasure, ThreadOfFate, BossThreat, SkyRelay, ElementalLand,
}
