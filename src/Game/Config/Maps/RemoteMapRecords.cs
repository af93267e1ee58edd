using Newtonsoft.Json;

namespace Halvane.Game;

// What the remote configuration changes in battles and in what gold costs, as its JSON names it. Maps are counted from 0.

/// <summary>What a gold pack gives at each stage of the story, in place of its own text.</summary>
public sealed class CustomCashShopInfo
{
    public int packageId;
    public string offset = "";
}

/// <param name="ItemId">A coin's template, such as <c>Gold10</c>.</param>
/// <param name="GoldBonus">The part of its worth that it brings on top.</param>
public sealed record CustomCoinDropConfig(string ItemId, float GoldBonus);

/// <param name="StageId">The map.</param>
/// <param name="HpLevel">How tough its enemies are in the first wave, and in the end: <c>29;43</c>.</param>
public sealed record CustomStoryModeData(int StageId, string HpLevel);

/// <summary>The same for a stage beside the main way.</summary>
/// <param name="MapIndex">Its chapter.</param>
/// <param name="ExtraStageIndex">Its place in it.</param>
public sealed record CustomExtraStageData(int MapIndex, int ExtraStageIndex, string HpLevel);

public sealed record CustomTimeSummonMagicChest(List<MgChest> MgChest);

/// <summary>The times between Winged Chests for some maps.</summary>
public sealed class MgChest
{
    public int From { get; set; }
    public int To { get; set; }

    /// <summary>The range of each stage, as in <c>9;15#8;12</c>.</summary>
    public string? Value { get; set; }

    public RandomValue GetMagicChestAt(int stage)
    {
        if (string.IsNullOrEmpty(Value)) return new();
        var ranges = Value.Split('#');
        if (stage >= 0 && stage < ranges.Length) return Read(ranges[stage]);
        Log.Error($"CUSTOM MAGIC chest do not cotain for stage : {stage}");
        return new();
    }

    /// <summary>Nothing where there are no two whole numbers.</summary>
    internal static RandomValue Read(string? range) =>
        range?.Split(';') is [var least, var most] && int.TryParse(least, out var min) && int.TryParse(most, out var max) ? new(min, max) : new();
}

public sealed partial class GameInformation
{
    Overlay<List<CustomCoinDropConfig>> Coins => field ??= ListFromAfar<CustomCoinDropConfig>(RemoteConfigKey.kCustomCoinDropConfig);

    Overlay<List<CustomStoryModeData>> Maps => field ??= ListFromAfar<CustomStoryModeData>(RemoteConfigKey.kCustomStoryModeData);

    Overlay<List<CustomExtraStageData>> ExtraMaps => field ??= ListFromAfar<CustomExtraStageData>(RemoteConfigKey.kCustomExtraStageData);

    Overlay<List<MgChest>> MagicChests => field ??= new(
        RemoteConfigKey.kCustomTimeSummonMagicChest, static remote => JsonConvert.DeserializeObject<CustomTimeSummonMagicChest>(remote)!.MgChest, static () => []);

    static Overlay<List<T>> ListFromAfar<T>(string key) => new(key, static remote => JsonConvert.DeserializeObject<List<T>>(remote)!, static () => []);

    /// <summary>What a coin is worth.</summary>
    public int WorthOf(string coin, int gold) => gold + (int)MathF.Round(gold * (Coins.Value.Find(one => one.ItemId == coin)?.GoldBonus ?? 0));

    /// <summary>How tough the enemies of the selected map are from its first wave to the end; null where only its table says so.</summary>
    public RandomValue? CustomHpLevel(StoryModeData story) => MgChest.Read(story.currentSelectedMapIsExtra
        ? ExtraMaps.Value.Find(one => (one.MapIndex, one.ExtraStageIndex) == (story.currentStageSelected, story.subCurrentMapSelected))?.HpLevel
        : Maps.Value.Find(one => one.StageId == story.currentMapSelected)?.HpLevel) is { max: > 0 } levels ? levels : null;

    /// <summary>Seconds between Winged Chests in a part of a map; null where only its table says so.</summary>
    public RandomValue? CustomMagicChestTime(int map, int stage) =>
        MagicChests.Value.Find(some => some.From <= map && map <= some.To)?.GetMagicChestAt(stage) is { max: > 0 } time ? time : null;
}
