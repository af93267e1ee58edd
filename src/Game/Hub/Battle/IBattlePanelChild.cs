namespace Halvane.Game;

/// <summary>One of the screens that the battle hub leads to, such as the world map.</summary>
public interface IBattlePanelChild
{
    /// <summary>Whether the player sees it.</summary>
    bool IsActive { get; }

    /// <summary>Gets ready what it shows.</summary>
    Task PrecheckCalculateBeforeShow();

    Task Show(BattleController.IBattleModeRequest modeReq, Action? onFinished = null);

    /// <summary>Shows what is news, once it stands.</summary>
    Task ShowEvent(Action? onFinished = null);

    Task Hide(Action? onFinished = null);
}

/// <summary>One whose stages have details: what the buttons there lead to.</summary>
public interface IStageScreen : IBattlePanelChild
{
    Battle.GameSetting.GamePlayMode PlayMode { get; }

    /// <summary>Flies out to the stage whose details are open.</summary>
    void Play();

    /// <summary>Leads to the ships or the pets, and back to the same stage.</summary>
    /// <param name="then">Done once the player is there.</param>
    void GoToShips(int stage, Action? then);

    /// <inheritdoc cref="GoToShips"/>
    void GoToPets(int stage, Action? then);
}
