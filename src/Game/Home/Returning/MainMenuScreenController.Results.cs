using Halvane.Game.Battle;

namespace Halvane.Game;

// What the player comes back with from a battle.
public partial class MainMenuScreenController
{
    /// <summary>The results of the battle just played; null once the player has left them, and where there was none.</summary>
    public GameOverManager? GameOverManager;

    /// <summary>The battle just played was a try of a ship.</summary>
    public bool justPlayDemoShip;

    /// <summary>What the next level-up shows and gives.</summary>
    public List<StackableItemData>? levelUpRewards;

    /// <summary>The one that is open.</summary>
    public LevelUpPanelController? LevelUpPanel;

    /// <summary>What others do around it.</summary>
    public Action? onShowLevelUp, onHideLevelUp;

    /// <summary>Whether the player comes from a battle whose results were not shown yet.</summary>
    public bool IsGameplaySubmitDataAvailable => false;

    public bool IsGameOverEvolutionPopupShowing => false;

    /// <summary>Makes the screen of results ready, unseen; null where there is nothing to show.</summary>
    public SceneObject? CreateGameOverScreen() => null;

    /// <summary>Shows how the battle went, until the player goes on.</summary>
    public async Routine ShowGamePlayResult() { }

    /// <summary>Celebrates a new level, as soon as it is its turn.</summary>
    public void ShowLevelUp(int level, Action? onFinished = null) => onFinished?.Invoke();

    public void ShowEffectAndGainExp(int exp, Vector3 fromPosition, List<StackableItemData>? levelUpRewards, Action? onFinished = null) { }

    public void ShowEffectAndGainBattlePoint(int battlePoint, Vector3 fromPosition, List<StackableItemData>? levelUpRewards) { }

    public void DestroyRankUpPanel() { }

    /// <summary>Tells whether the player has pets or equipment that he hasn't looked at yet.</summary>
    public void ShowUpgradePanels(Action<bool>? callback) => callback?.Invoke(false);
}
