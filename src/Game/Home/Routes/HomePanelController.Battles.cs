namespace Halvane.Game;

// To the battles, and the room that they take.
public partial class HomePanelController
{
    public required HomeBattles battles;

    public BattleController battleController => battles.Hub;

    public bool IsInBattles => battles.IsOpen;

    public void InitBattleController() => battles.Prepare();

    /// <summary>To the next step, whatever was flown last.</summary>
    public void OnButtonStoryModeClicked()
    {
        Player.storyModeData.RefreshSelectedMapToLatest();
        TaskClickButtonStoryMode().Forget();
    }

    /// <param name="isSkipShowEvent">The world map opens without telling its news.</param>
    public Task TaskClickButtonStoryMode(bool isSkipShowEvent = false)
    {
        MainMenuScreenController.instance.OrNull()?.WillShowPopUp();
        HideScreenElements();
        return ShowBattle(isSkipShowEvent);
    }

    public Task ShowBattle(bool isSkipShowEvent = false) => battles.Show(isSkipShowEvent);

    public void ListenToHub() => battles.Listen();

    /// <summary>Makes room for a screen that covers all of the home screen.</summary>
    public void HideScreenElements()
    {
        content.Deactivate();
        MainMenuScreenController.instance.OrNull()?.HideBottomBar();
    }

    public void ShowScreenElement()
    {
        content.Activate();
        MainMenuScreenController.instance.OrNull()?.ShowBottomBar();
        SetEggsData();
    }
}
