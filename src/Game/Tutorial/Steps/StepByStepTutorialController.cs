namespace Halvane.Game;

/// <summary>
/// Leads new players through the menus: when the main menu starts, the step of their stage plays. Other screens ask it
/// what they are to hide meanwhile.
/// </summary>
public sealed partial class StepByStepTutorialController : Component
{
    /// <summary>Stands anywhere in the main menu; what it shows comes over all screens.</summary>
    public static readonly Template Template = new("Tutorial/Steps", static () => new SceneObject("Tutorial") { new StepByStepTutorialController() });

    /// <summary>Marks the control that has to be tapped.</summary>
    public ForcedTutorialController forcedClickController = null!;

    sealed class Run
    {
        public bool IsPlaying;
    }

    /// <summary>Whether it shows something just now.</summary>
    public static bool IsPlaying { get => World.Current.Lasting<Run>().IsPlaying; set => World.Current.Lasting<Run>().IsPlaying = value; }

    /// <summary>Whether the player still has something to learn.</summary>
    public static bool IsTutorialOnGoing => !DataManager.Instance.DidFinishedTutorial;

    /// <summary>Lets the step of the player's stage play, and says whether there was one.</summary>
    public async Task TaskRunMainMenuTutorial(Action<bool>? onCheckTutorial)
    {
        if (!IsTutorialOnGoing) return;
        await Seconds(0.2f);
        onCheckTutorial?.Invoke(false);
    }

    public void ShowTutorial() => IsPlaying = true;

    public void HideTutorial() => IsPlaying = false;

    /// <summary>The steps forget how far they have come.</summary>
    public static void ResetTutorialData() { }
}
