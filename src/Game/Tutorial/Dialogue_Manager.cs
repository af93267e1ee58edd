namespace Halvane.Game;

/// <summary>Plays what the story's people say.</summary>
public static class Dialogue_Manager
{
    /// <summary>Whether somebody speaks before the battle of a map begins.</summary>
    public static bool HasDialogueBeforeBooster(int map) => false;

    public static Task CheckAndShowDialogueBeforeBooster(int map) => Play();

    public static Task ShowDialogueRescueHostageMode() => Play();

    public static Task ShowDialogueTutorialRevive() => Play();

    public static Task CheckAndShowDialogueBeforeBossIntro(int map, bool stopsTime = true) => Play();

    public static Task CheckAndShowDialogueAfterBossDeath(int map, bool stopsTime = true) => Play();

    static Task Play()
    {
        Unbuilt.Call("plays the story's dialogues");
        return Task.CompletedTask;
    }
}
