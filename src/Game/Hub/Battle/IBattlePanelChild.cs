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
