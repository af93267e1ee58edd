namespace Halvane.Game;

/// <summary>What players must not write, in small letters.</summary>
public sealed class WordFilterInfo
{
    /// <summary>Whole words and phrases.</summary>
    public HashSet<string> listWordBaned { get; init; } = [];

    /// <summary>What gives away the address of a page, wherever in a word it stands.</summary>
    public List<string> listWebBaned { get; init; } = [];
}

public sealed partial class GameInformation
{
    /// <summary>For the names of players.</summary>
    public WordFilterInfo wordFilterInfo => Table<WordFilterInfo>("word-filter");

    /// <summary>For what they write to each other, who may well speak of moderators.</summary>
    public WordFilterInfo wordFilterForChatInfo => Table<WordFilterInfo>("word-filter-chat");
}
