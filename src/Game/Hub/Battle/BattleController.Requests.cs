namespace Halvane.Game;

// What the hub is asked for: a mode, and how its screen is to open.
public sealed partial class BattleController
{
    public enum Tab { None = 0, Adventure = 1, Arcade = 2, Trial = 3, Dungeon = 4 }

    public interface IBattleModeRequest
    {
        Tab ModeTab { get; }

        /// <summary>The player comes back from a battle of the league.</summary>
        bool IsPrompted => false;

        /// <summary>The screen opens without telling its news.</summary>
        bool IsSkipShowEvent => false;
    }

    /// <summary>The story's world map.</summary>
    public sealed record StoryModeRequest : IBattleModeRequest
    {
        public static readonly StoryModeRequest DefaultRequest = new(), SkippedEventRequest = new() { IsSkipShowEvent = true };

        public Tab ModeTab => Tab.Adventure;

        public bool IsSkipShowEvent { get; init; }
    }

    public sealed record LeagueModeRequest : IBattleModeRequest
    {
        public static readonly LeagueModeRequest DefaultRequest = new();

        public Tab ModeTab => Tab.Arcade;

        public bool IsPrompted { get; init; }
    }

    /// <param name="FloorIndex">The floor whose details open.</param>
    public sealed record GoldenTombModeRequest(bool IsAfterGameplay, int? FloorIndex = null) : IBattleModeRequest
    {
        public static readonly GoldenTombModeRequest DefaultRequest = new(IsAfterGameplay: false);

        public Tab ModeTab => Tab.Trial;
    }

    public sealed record DungeonModeRequest(DungeonMapType MapType, bool IsAfterGameplay) : IBattleModeRequest
    {
        public static readonly DungeonModeRequest DefaultRequest = new(IsAfterGameplay: false);

        public DungeonModeRequest(bool IsAfterGameplay) : this(DungeonMapType.None, IsAfterGameplay) { }

        public Tab ModeTab => Tab.Dungeon;
    }
}
