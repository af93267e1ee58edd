namespace Halvane.Game;

/// <summary>The settings screen.</summary>
public static class UISetting_Controller
{
    sealed class Run
    {
        public bool JustChangeLanguage;
    }

    /// <summary>The player has chosen another language there, for which the game goes through the login once more.</summary>
    public static bool JustChangeLanguage
    {
        get => World.Current.Lasting<Run>().JustChangeLanguage;
        set => World.Current.Lasting<Run>().JustChangeLanguage = value;
    }
}
