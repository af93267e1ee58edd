namespace Halvane.Game;

/// <summary>The language that the player has chosen.</summary>
public static class GameLanguage
{
    [OfDevice] const string Setting = "LANGUAGE";

    /// <summary>Speaks it again, or at the first start that of the device, if the game knows it.</summary>
    public static void Begin()
    {
        var wanted = StoredSettings.GetString(Setting, Device.Language.Split('_', '-', '.')[0]);
        if (IsOffered(wanted)) Texts.Speak(wanted);
    }

    /// <summary>Whether the game knows a language, and this machine has the letters for it: at least those of its name.</summary>
    public static bool IsOffered(string code) => Texts.Languages.Contains(code) && Studio.CanWrite(Texts.Get("Language/" + code));

    /// <summary>Speaks another one from now on. Who shows texts already asks for them again.</summary>
    public static void Choose(string code)
    {
        if (code == Texts.Language) return;
        Texts.Speak(code);
        StoredSettings.SetString(Setting, code);
        StoredSettings.Save();
        MessageBroker.Default.Publish(new MsgLanguageChanged());
    }
}
