namespace Halvane.Game;

/// <summary>The languages that players can choose, in their order.</summary>
public sealed class FlagInfo
{
    public List<Flag> flags { get; init; } = [];

    /// <summary>The first language for a code that none has.</summary>
    public Flag GetFlagForLanguageCode(string code) => flags.Find(flag => flag.languageCode == code) ?? flags[0];
}

public sealed class Flag
{
    public string languageCode { get; init; } = "";

    /// <summary>What its own speakers call it.</summary>
    public string languageNameTerm { get; init; } = "";

    public bool enabled { get; init; } = true;

    public string languageName => Texts.Get(languageNameTerm);
}

public sealed partial class GameInformation
{
    public FlagInfo flagInfo => Table<FlagInfo>("languages");
}
