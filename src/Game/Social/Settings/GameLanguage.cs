namespace Halvane.Game;

/// <summary>The language that the player has chosen.</summary>
public static class GameLanguage
{
    [OfDevice] const string Setting = "LANGUAGE";

    /// <summary>Speaks it again, or before he has chosen one the first of his system's that the game knows.</summary>
    public static void Begin()
    {
        var wanted = StoredSettings.GetString(Setting) is { Length: > 0 } chosen ? [chosen] : Platform.Current.Languages.Select(static language => language.Split('-')[0]);
        if (wanted.FirstOrDefault(IsOffered) is { } language) Texts.Speak(language);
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
