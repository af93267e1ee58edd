namespace Halvane.Game;

// What is done each time the player's data was loaded.
public partial class StoryModeData
{
    public void ValidateData() { }

    /// <summary>Unlocks the star chests for which there are stars enough.</summary>
    public static void CheckForRewardChestCanUnlock() { }
}
