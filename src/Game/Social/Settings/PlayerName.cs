namespace Halvane.Game;

/// <summary>What players may call themselves.</summary>
public static class PlayerName
{
    public const int Longest = 16;

    /// <summary>What is left of a written name; empty for none.</summary>
    // Angle brackets would be read as tags wherever the name is shown.
    public static string From(string written) =>
        string.Concat(written.Where(static letter => letter is not ('<' or '>') && !char.IsControl(letter))).Trim();

    /// <summary>Whether others may read it.</summary>
    public static bool IsFit(string name) => new WordCensor(GameInformation.instance.wordFilterInfo).CensorText(name).IsTextCorrect;
}
