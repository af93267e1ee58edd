using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The battle in which players learn to fly.</summary>
public class GameplayTutorialManager : GamePlayManager
{
    public GamePlayTutorialController? tutorialController;

    /// <summary>Whether hits cost nothing for now.</summary>
    public bool keepCharactorAlive;

    /// <summary>The one that is played; null in any other battle.</summary>
    public static GameplayTutorialManager? InstanceTutorial => Instance as GameplayTutorialManager;
}
