namespace Halvane.Game;

/// <summary>Lets what the home screen opens by itself come up one at a time, and only there.</summary>
public sealed class QueueShowUI : Component
{
    /// <summary>What comes up by itself.</summary>
    public enum UIType
    {
        LevelUp, DailyLoginReward, BlackFriday, TreasureLadderSeasonal, PiggyBank, EventHub, TutorialMultiEvent, Shop,
        BattlePass, AutoPatrol, TreasureHunt, StarterPack, MonthlyCard, BlindBox, HappyHourWeekend, GlobalEvent,
    }

    sealed class Front
    {
        public MainMenuDefaultScene Screen;
    }

    /// <summary>The screen that the player sees. Each says so when it shows itself.</summary>
    public static MainMenuDefaultScene CurrentScreen { get => World.Current.Lasting<Front>().Screen; set => World.Current.Lasting<Front>().Screen = value; }
}

/// <summary>Something wants to come up by itself. The latest of each kind waits for its turn.</summary>
/// <param name="ShowAction">Opens it, and calls what it is given as soon as it has closed, or when there is nothing to show.</param>
public readonly record struct MsgRequestShowUI(QueueShowUI.UIType Type, Action<Action> ShowAction);
