namespace Halvane.Game;

/// <summary>A page of the story book: its pictures, and what it tells once all of them are found.</summary>
public sealed class StoryPage
{
    public const int Pieces = 4;

    /// <summary>The first picture comes with the first level that is reached.</summary>
    const int FirstLevel = 2;

    public string storyTerm { get; init; } = "";

    public List<string> pathsOfStoryPieces { get; init; } = [];

    public string story => Texts.Get(storyTerm);

    static List<StoryPage> All => GameInformation.instance.levelUpInfos.storyPages;

    /// <summary>The level that brings the last picture.</summary>
    public static int LastLevel => FirstLevel + All.Count * Pieces - 1;

    /// <summary>The level that brings a picture.</summary>
    public static int LevelOf(int page, int piece) => FirstLevel + page * Pieces + piece;

    /// <summary>Where the newest picture of a level is; none before the first.</summary>
    public static (int Page, int Piece)? NewestAt(int level) =>
        level < FirstLevel || All.Count == 0 ? null : Math.DivRem(Math.Min(level, LastLevel) - FirstLevel, Pieces);
}
