using Halvane.Game.Battle;

namespace Halvane.Game;

// What the player comes back with from a battle.
public partial class MainMenuScreenController
{
    /// <summary>The battle just played was a try of a ship.</summary>
    public bool justPlayDemoShip;

    /// <summary>The results of the battle just played; null where there was none, and once the player has left them.</summary>
    public GameOverManager? GameOverManager;

    /// <summary>Where the player wants to go once he has arrived, instead of back to the battle's screen.</summary>
    public Func<Routine>? WayOn;

    /// <summary>Whether the player comes from a battle whose results were not shown yet.</summary>
    public bool IsGameplaySubmitDataAvailable => DataManager.Instance.HasBattleResult;

    /// <summary>Makes the results ready, unseen; null where there are none to show.</summary>
    public SceneObject? CreateGameOverScreen()
    {
        if (GameSetting.IsTrial || GameOverPanelData.OfLastBattle(DataManager.Instance) is null) return null;
        GameOverManager = GameOverManager.Template.Build().Need<GameOverManager>();
        return GameOverManager.SceneObject;
    }

    /// <summary>Shows how the battle went, until the player goes on.</summary>
    public async Routine ShowGamePlayResult()
    {
        // A try has no results, and may have been left early.
        if (justPlayDemoShip = GameSetting.IsTrial)
        {
            GameSetting.IsDemoShip = false;
            DataManager.Instance.ForgetBattleResults();
            // The page that the player is led back to sells the ship already.
            if (ShipDemoController.Instance.OriginScreen != DemoOriginScreen.None) DataManager.Instance.promptIap = "";
            ShipDemoController.Instance.ShowOriginalDemoPanel().Forget();
            return;
        }
        if (!IsGameplaySubmitDataAvailable) return;
        var player = DataManager.Instance;
        WillShowPopUp();
        homePanel.HideScreenElements();
        if (GameOverManager.OrNull() is { } results && GameOverPanelData.OfLastBattle(player) is { } battle)
        {
            try
            {
                results.Init(battle);
                results.SceneObject.Activate();
                await results.Show();
                await Until(() => !results.IsShowing);
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                // Whatever is wrong with them, the player gets home.
                ExceptionLogger.LogException(fault);
                results.OrNull()?.SceneObject.Destroy();
            }
        }
        GameOverManager = null;
        player.ForgetBattleResults();
        homePanel.ShowScreenElement();
        DidHidePopUp();
    }
}
