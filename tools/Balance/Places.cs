using Halvane.Game.Battle;

namespace Halvane.Tools;

/// <summary>What the places of the story do by themselves: their weather, and dangers that come beside the waves.</summary>
static class Places
{
    public static EnvironmentData Of(StoryStage stage)
    {
        var (weather, place) = (Weather(stage), new EnvironmentData());
        if (weather is not null) place.weatherEffect = weather;
        // The wind turns from stage to stage.
        if (weather is not null && stage.Number % 4 == 0) place.reversedSideWeather = true;
        if (Danger(stage) is not { } danger) return place;

        place.DisableHazardInBossWave = true;
        place.hazardLevelGenerator = stage.IsEvening ? new(5, 12, 0.2f) : new(1, 5, 0.2f);
        place.listHazardGroups = [new() { baseIntervalPerSpawn = danger.Every, maxHazardPerSpawn = 1, listHazards = [new() { hazardWaves = danger.Waves }] }];
        return place;
    }

    static string? Weather(StoryStage stage) => (stage.Sky, stage.Number) switch
    {
        (4, 2 or 4) => "Weather/Rain",
        (8, 1 or 2 or 4) => "Weather/Storm",
        (8, 3) => "Weather/Fog",
        _ => null,
    };

    /// <summary>Its waves, and seconds from one's end to the next.</summary>
    static (List<string> Waves, RandomValue Every)? Danger(StoryStage stage) => (stage.Sky, stage.Number) switch
    {
        (4, 3) => (["Waves/Hazard/Spouts"], new(4, 7)),
        (5, >= 3) => (["Waves/Hazard/BoulderFromLeft", "Waves/Hazard/BoulderFromRight"], new(10, 12)),
        (6, >= 4) => (["Waves/Hazard/Steam"], new(7, 10)),
        (7, 2 or 4) => (["Waves/Hazard/Jacks"], new(11, 15)),
        (9, 1) => (["Waves/Hazard/Cones"], new(10, 14)),
        (9, 2 or 4) => (["Waves/Hazard/Puffballs"], new(5, 8)),
        (10, 2 or 4) => (["Waves/Hazard/InkPools"], new(5, 8)),
        _ when Weather(stage) == "Weather/Storm" => (["Waves/Hazard/Bolt"], new(9, 12)),
        _ => null,
    };
}
