namespace Halvane.Game;

/// <summary>Leads new players through the menus.</summary>
public static class StepByStepTutorialController
{
    sealed class Run
    {
        public bool IsPlaying;
    }

    /// <summary>Whether it shows something just now.</summary>
    public static bool IsPlaying { get => World.Current.Lasting<Run>().IsPlaying; set => World.Current.Lasting<Run>().IsPlaying = value; }
}
