namespace Halvane.Game;

// Brings any screen of the game to the front.
public partial class MainMenuScreenController
{
    /// <summary>A mission leads to the league: its introduction is due, if nobody has seen it yet.</summary>
    public bool needShowEndlessModeTutorialThroughStarter;

    /// <summary>Leads there, whatever becomes of the caller.</summary>
    public void GoToScreen(ScreenID screenId, bool forceSetTab = false, Action? callback = null, IReadOnlyList<object>? _params = null) =>
        Background.Start(RoutineGoToScreen(screenId, forceSetTab, callback, _params));

    /// <summary>The same for those who wait until the player is there.</summary>
    public async Routine RoutineGoToScreen(ScreenID screenId, bool forceSetTab = false, Action? callback = null, IReadOnlyList<object>? optionalParams = null) =>
        Unbuilt.Call("leads from screen to screen");

    public async Routine GoToHomeIfNeeded() { }

    public async Routine GoToShopIfNeeded() { }

    public async Routine GoToMissionIfNeeded() { }

    public async Routine GoToTreasureHuntIfNeeded() { }

    public async Routine GoToShipPatrolIfNeeded() { }

    public async Routine GoToLeaderboard(bool afterGameplay, Action? onDoneRequest = null) => onDoneRequest?.Invoke();

    public async Routine GoToGoldenTomb(bool afterGamePlay = false, Action? onDoneRequest = null) => onDoneRequest?.Invoke();

    public async Routine GoToShipDungeon(bool afterGameplay, Action? onDoneRequest = null) => onDoneRequest?.Invoke();

    public async Routine GoToStoryMode(Action? onDoneRequest = null) => onDoneRequest?.Invoke();

    public async Routine GoToAdStation() { }

    public async Routine GoToCashShop() { }

    public async Routine GoToBattlePass(bool forceOpenTabReward) { }
}
