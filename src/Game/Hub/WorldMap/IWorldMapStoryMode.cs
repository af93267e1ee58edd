namespace Halvane.Game;

/// <summary>What the story screen asks of its map.</summary>
public interface IWorldMapStoryMode
{
    /// <summary>Plays how the chapter opens that was just unlocked.</summary>
    Task TaskUnlockStage();

    /// <summary>Fades in, with the stage in the middle that comes next.</summary>
    Task TaskShow();

    Task TaskHide();

    /// <summary>Goes down to the first chapter whose chests wait.</summary>
    Task TaskScrollDownToChapterReward();

    void SetupPreShow();

    /// <summary>Opens what can be opened, as if the player had tapped it.</summary>
    void CheckAutoUnlock(out bool hadUnlocked);
}
