namespace Halvane.Game;

/// <summary>How far the player has come in the story.</summary>
public sealed partial class StoryModeData
{
    public void InitData() { }
}
