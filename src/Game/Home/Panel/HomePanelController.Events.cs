namespace Halvane.Game;

// The live events that have buttons of their own.
public sealed partial class HomePanelController
{
    public void CheckAndShowBlackFridayButton() => Unbuilt.Call("knows which events are on");

    public void CheckAndShowTreasureLadderSeasonButton() => Unbuilt.Call("knows which events are on");

    public void OnButtonBlackFridayClicked() => TaskShowBlackFridayPanel().Forget();

    public void OnButtonTreasureLadderSeasonClicked() => TaskShowTreasureLadderSeasonalPanel().Forget();

    public Task TaskShowBlackFridayPanel(Action? onClose = null)
    {
        OpenLater("opens the treasure ladder of Black Friday", onClose);
        return Task.CompletedTask;
    }

    public Task TaskShowTreasureLadderSeasonalPanel(Action? onClose = null)
    {
        OpenLater("opens the season's treasure ladder", onClose);
        return Task.CompletedTask;
    }

    public Task TaskCheckAndShowBlackFriday(Action done) => NotYet("shows the treasure ladder of Black Friday once a day", done);

    public Task TaskCheckAndShowTreasureLadderSeasonalPanel(Action done) => NotYet("shows the season's treasure ladder once", done);

    /// <summary>Opens the list of events by itself, in the second session of a day.</summary>
    public async Routine CheckAndShowGlobalEvents(Action done) => done();

    public void CheckAndShowButtonHappyHourWeekend() => HandleRedDotWeekendLogin();

    public void HandleRedDotWeekendLogin() => Unbuilt.Call("knows the weekend's gifts");

    public void OnClickHappyHourWeekendButtonHandler() => OpenLater("opens the weekend's gifts");

    public Task CheckAndShowHappyHourWeekend(bool isOnClick, Action? done = null) => NotYet("shows the weekend's gifts", done ?? (static () => { }));

    public void TaskGoToThreadOfFate(Action? onShow = null) => Unbuilt.Call("opens the Thread of Fate");

    public void InitUIMetaEvent() => Unbuilt.Call("tells what is new at the Thread of Fate");

    public void CalculateNotificationEventThreadOfFate() => InitUIMetaEvent();

    public void CalculateNotificationEventThreadOfFateMission() => InitUIMetaEvent();
}
