using static Halvane.Game.Battle.EGameplayObjectiveComparison;
using static Halvane.Game.Battle.EGameplayObjectiveType;
using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Tools;

/// <summary>What the three stars of a stage ask for. The first is always the win.</summary>
static class Stars
{
    static readonly GameplayObjectiveConfig Win = new() { Type = ClearStage };

    public static readonly GameplayObjectiveConfig[] OfRescue = [Win, AtLeast(RescueHostages, 2), AtLeast(RescueHostages, 3)];

    /// <summary>
    /// The second star of many later stages, in place of a share of the enemies. What it takes can be had by then: fire from everyone's
    /// first pet, cold from the ship of 2-2 and from boxes, poison from the puffballs of the ninth sky, and boosters from the shop.
    /// Who comes back with four times the strength pops sooner what would have burned or brought more points, and must have them, too.
    /// </summary>
    static readonly Dictionary<string, GameplayObjectiveConfig> Own = new()
    {
        ["07-1"] = AtLeast(EliminateEnemiesInUnit, 100), ["07-3"] = AtLeast(UseBoosterShield, 1),
        ["08-1"] = AtLeast(ScorePoints, 35_000), ["08-4"] = AtMost(ClearWaveWithinSeconds, 7), ["08-5"] = AtLeast(UseBoosterPetExp, 1),
        ["09-2"] = AtLeast(InflictPoisonOnEnemies, 3), ["09-3"] = AtLeast(InflictBurnOnEnemies, 10),
        ["10-3"] = AtLeast(ScorePoints, 50_000), ["10-4"] = AtLeast(EliminateEnemiesWithSpecialSkill, 2),
        ["11-1"] = AtLeast(InflictBurnOnEnemies, 20), ["11-2"] = AtLeast(InflictColdOnEnemies, 5), ["11-4"] = AtLeast(EliminateEnemiesInUnit, 220), ["11-5"] = AtLeast(ScorePoints, 120_000),
        ["12-2"] = AtLeast(EliminateEnemiesWithSpecialSkill, 3), ["12-3"] = AtLeast(UseBoosterShield, 1), ["12-5"] = AtLeast(EliminateEnemiesWithSuperShot, 5),
        ["13-1"] = AtMost(ClearWaveWithinSeconds, 11), ["13-3"] = AtLeast(EliminateEnemiesWithSuperShot, 5),
        ["14-1"] = AtLeast(EliminateEnemiesInUnit, 135), ["14-2"] = AtLeast(UseBoosterPetExp, 1), ["14-4"] = AtLeast(InflictBurnOnEnemies, 18), ["14-5"] = AtLeast(EliminateEnemiesWithSpecialSkill, 3),
        ["15-3"] = AtLeast(ScorePoints, 150_000), ["15-5"] = AtLeast(UseBoosterShield, 1),
        ["16-1"] = AtLeast(EliminateEnemiesWithSuperShot, 5), ["16-3"] = AtLeast(EliminateEnemiesInUnit, 160), ["16-4"] = AtLeast(InflictColdOnEnemies, 8),
        ["17-1"] = AtLeast(InflictColdOnEnemies, 8), ["17-2"] = AtLeast(InflictBurnOnEnemies, 20), ["17-4"] = AtLeast(EliminateEnemiesWithSpecialSkill, 3), ["17-5"] = AtLeast(ScorePoints, 210_000),
        ["18-2"] = AtLeast(UseBoosterPetExp, 1), ["18-3"] = AtLeast(InflictBurnOnEnemies, 20), ["18-5"] = AtLeast(UseBoosterShield, 1),
        ["19-1"] = AtLeast(EliminateEnemiesInUnit, 130), ["19-2"] = AtLeast(InflictPoisonOnEnemies, 4), ["19-3"] = AtLeast(ScorePoints, 330_000), ["19-4"] = AtLeast(InflictColdOnEnemies, 8),
        ["20-1"] = AtLeast(EliminateEnemiesWithSuperShot, 5), ["20-2"] = AtMost(ClearWaveWithinSeconds, 11), ["20-4"] = AtLeast(EliminateEnemiesWithSpecialSkill, 4), ["20-5"] = AtLeast(ScorePoints, 140_000),
    };

    public static GameplayObjectiveConfig[] Of(StoryStage stage) => stage.Style switch
    {
        MapInfo.StyleMap.RescueHostage => OfRescue,
        // Nothing can be shot there.
        MapInfo.StyleMap.BurningLife => [Win, AtMost(SufferFewerDeath, 5), AtMost(SufferFewerDeath, 2)],
        MapInfo.StyleMap.TimeAttack => [Win, AtLeast(EliminateEnemiesInPercent, 70), AtLeast(EliminateEnemiesInPercent, 90)],
        _ => [Win, Second(stage), Third(stage)],
    };

    static GameplayObjectiveConfig Second(StoryStage stage) => Own.GetValueOrDefault(stage.Name) ?? (stage.Place % 3) switch
    {
        1 => AtLeast(EliminateEnemiesInPercent, 80),
        2 => AtMost(SufferFewerDeath, 2),
        _ => AtLeast(EliminateEnemiesInPercent, 90),
    };

    static GameplayObjectiveConfig Third(StoryStage stage) => stage.Number switch
    {
        1 => new() { Type = NoDeath },
        // The first ships need a potion for each, and boxes bring few of them.
        2 when stage.Chapter > 5 => AtLeast(UseSpecialSkill, 1),
        // Who comes back later meets more at once, in 2-2 with a borrowed ship.
        2 => AtMost(ClearStageWithinSeconds, stage.Chapter == 2 ? 180 : 150),
        // In the evening who waits at the end takes longer.
        3 => AtMost(ClearStageWithinSeconds, stage.IsEvening ? 250 : 200),
        // Most fall to the ship, whose shots come first.
        4 => AtLeast(EliminateEnemiesWithPet, 3),
        _ => AtLeast(stage.Finale!.Element switch { fire => TeamWithWaterElement, wood => TeamWithFireElement, _ => TeamWithWoodElement }, stage.Chapter <= 2 ? 1 : 2),
    };

    static GameplayObjectiveConfig AtLeast(EGameplayObjectiveType type, int target) => new() { Type = type, Comparison = GreaterOrEqual, TargetValue = target };

    static GameplayObjectiveConfig AtMost(EGameplayObjectiveType type, int target) => new() { Type = type, Comparison = SmallerOrEqual, TargetValue = target };
}
