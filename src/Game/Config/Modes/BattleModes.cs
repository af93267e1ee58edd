using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>The rules of every battle mode, each read from its table when it is first asked for. They outlive the battles.</summary>
public sealed class BattleModes
{
    readonly Dictionary<string, GamePlayModeInfo> known = [];

    /// <param name="mode">A custom mode brings rules of its own; without any it is played by those of the League.</param>
    /// <param name="elementalLand">The land that the current event leads to: fire 0, wood 1 or water 2.</param>
    public static GamePlayModeInfo Of(GamePlayMode mode, int elementalLand = -1)
    {
        var modes = World.Current.Lasting<BattleModes>();
        return mode switch
        {
            GamePlayMode.Tutorial => modes.Read<TutorialModeInfo>("prologue"),
            GamePlayMode.InterChange => modes.Read<InterChangeModeInfo>("interchange"),
            GamePlayMode.ElementalLand when elementalLand is 0 => modes.Read<ElementalLandModeInfo>("fire-land"),
            GamePlayMode.ElementalLand when elementalLand is 1 => modes.Read<ElementalLandModeInfo>("wood-land"),
            GamePlayMode.ElementalLand when elementalLand is 2 => modes.Read<ElementalLandModeInfo>("water-land"),
            GamePlayMode.SurvivalDodging => modes.Read<SurvivalDodgingModeInfo>("dodging"),
            GamePlayMode.StoryMode => modes.Read<StoryModeInfo>(IsDemoShip ? "ship-demo" : "story"),
            GamePlayMode.GoldenTomb => modes.Read<GoldenTombModeInfo>("golden-tomb"),
            GamePlayMode.TourDeSky => modes.Read<TourTheSkyModeInfo>("tour-of-the-sky"),
            GamePlayMode.ShipDungeon => modes.Read<LimitedModeInfo>("dungeon"),
            _ => modes.Read<UnLimitedModeInfo>("league"),
        };
    }

    T Read<T>(string name) where T : GamePlayModeInfo
    {
        if (!known.TryGetValue(name, out var mode)) known.Add(name, mode = Tables.Read<T>($"modes/{name}"));
        return (T)mode;
    }
}
