namespace Halvane.Game;

/// <summary>The scramble of older versions' files. Done twice, it gives the text back.</summary>
public static class SaveGameSimpleEncoder
{
    [OfDevice] const string Setting = "SAVE_KEY";

    /// <summary>The key of all those files, unless the stored settings name another.</summary>
    public static string Key => StoredSettings.GetString(Setting, "pearl-and-wing");

    public static string EncryptDecrypt(string value, string key) =>
        string.Create(value.Length, (value, key), static (text, of) =>
        {
            for (var i = 0; i < text.Length; i++) text[i] = (char)(of.value[i] ^ of.key[i % of.key.Length]);
        });
}
