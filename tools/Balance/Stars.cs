using static Halvane.Game.Battle.EGameplayObjectiveComparison;
using static Halvane.Game.Battle.EGameplayObjectiveType;
using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Tools;

/// <summary>What the three stars of a stage ask for. The first is always the win.</summary>
static class Stars
{
    static readonly GameplayObjectiveConfig Win = new() { Type = ClearStage };

    public static readonly GameplayObjectiveConfig[] OfRescue = [Win, AtLeast(RescueHostages, 2), AtLeast(RescueHostages, 3)];

    public static GameplayObjectiveConfig[] Of(StoryStage stage) => stage.Style switch
    {
        MapInfo.StyleMap.RescueHostage => OfRescue,
        // Nothing can be shot there.
        MapInfo.StyleMap.BurningLife => [Win, AtMost(SufferFewerDeath, 2), new() { Type = NoDeath }],
        MapInfo.StyleMap.TimeAttack => [Win, AtLeast(EliminateEnemiesInPercent, 70), AtLeast(EliminateEnemiesInPercent, 90)],
        _ => [Win, Second(stage), Third(stage)],
    };

    static GameplayObjectiveConfig Second(StoryStage stage) => (stage.Place % 3) switch
    {
        1 => AtLeast(EliminateEnemiesInPercent, 80),
        2 => AtMost(SufferFewerDeath, 2),
        _ => AtLeast(EliminateEnemiesInPercent, 90),
    };

    static GameplayObjectiveConfig Third(StoryStage stage) => stage.Number switch
    {
        1 => new() { Type = NoDeath },
        // The first ships need a potion for each, and boxes bring few of them.
        2 => stage.Chapter <= 5 ? AtMost(ClearStageWithinSeconds, stage.Chapter <= 2 ? 100 : 150) : AtLeast(UseSpecialSkill, 1),
        // In the evening who waits at the end takes longer.
        3 => AtMost(ClearStageWithinSeconds, stage.IsEvening ? 250 : 200),
        // Most fall to the ship, whose shots come first.
        4 => AtLeast(EliminateEnemiesWithPet, 3),
        _ => AtLeast(stage.Finale!.Element switch { fire => TeamWithWaterElement, wood => TeamWithFireElement, _ => TeamWithWoodElement }, stage.Chapter <= 2 ? 1 : 2),
    };

    static GameplayObjectiveConfig AtLeast(EGameplayObjectiveType type, int target) => new() { Type = type, Comparison = GreaterOrEqual, TargetValue = target };

    static GameplayObjectiveConfig AtMost(EGameplayObjectiveType type, int target) => new() { Type = type, Comparison = SmallerOrEqual, TargetValue = target };
}
