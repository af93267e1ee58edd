namespace Halvane.Game;

/// <summary>For players whom motion makes unwell: nothing shakes, flashes or rushes by.</summary>
public static class CalmMotion
{
    [OfDevice] const string Setting = "IS_MOTION_CALM";

    public static bool IsOn
    {
        get => Screens.Current.movesLittle;
        set => StoredSettings.SetInt(Setting, (Screens.Current.movesLittle = value) ? 1 : 0);
    }

    /// <summary>Keeps to what the player has chosen before.</summary>
    public static void Begin() => Screens.Current.movesLittle = StoredSettings.GetInt(Setting) == 1;
}
