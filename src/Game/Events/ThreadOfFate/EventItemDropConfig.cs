using System.Globalization;
using static Halvane.Game.Battle.GameSetting.GamePlayMode;

namespace Halvane.Game;

/// <summary>What may drop an event's tokens.</summary>
public enum TokenSource { Boss = 0, Monster = 1, MagicChest = 2 }

/// <summary>How the tokens of an event drop in the battles of a mode.</summary>
public sealed class EventItemDropConfig
{
    public ItemInfo.ItemID ItemID = ItemInfo.ItemID.none;

    /// <summary>The mode's name, or part of a longer one.</summary>
    public string mode = "";

    /// <summary>For a boss, a monster and a winged chest: <c>chance:least:most/…/…</c>.</summary>
    public string config = "";

    /// <summary>The most that monsters and chests of a wave may drop; 0 for as many as usual.</summary>
    public int limitPerWaveMob;

    public Battle.GameSetting.GamePlayMode GamePlayMode => mode.ToLowerInvariant() switch
    {
        var name when name.Contains("story") => StoryMode,
        var name when name.Contains("league") => Endless,
        var name when name.Contains("toweroftrial") => GoldenTomb,
        var name when name.Contains("dungeon") => ShipDungeon,
        _ => None,
    };

    /// <summary>How likely tokens fall out of something, from 0 to 1, and how many. What cannot be read drops none.</summary>
    public (float Chance, RandomValue Count) DropOf(TokenSource source)
    {
        if (config.Split('/') is not { Length: >= 3 } sources || sources[(int)source].Split(':') is not [var chance, var least, var most, ..]) return default;
        if (Read(chance) is { } likely && Read(least) is { } min && Read(most) is { } max) return (likely, new(min, max));
        Log.Warn($"Nobody can read how a {source} drops tokens: {config}");
        return default;
    }

    static float? Read(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
