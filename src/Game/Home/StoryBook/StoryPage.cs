namespace Halvane.Game;

/// <summary>A page of the story book: its pictures, and what it tells once all of them are found.</summary>
public sealed class StoryPage
{
    public const int Pieces = 4;

    public string storyTerm { get; init; } = "";

    public List<string> pathsOfStoryPieces { get; init; } = [];

    public string story => Texts.Get(storyTerm);
}

// Each level brings a picture.
public sealed partial class LevelUpInfo
{
    /// <summary>The first one comes with the first level that is reached.</summary>
    const int FirstLevelWithPiece = 2;

    /// <summary>The level that completes the book.</summary>
    public int LastLevelWithPiece => FirstLevelWithPiece + storyPages.Count * StoryPage.Pieces - 1;

    /// <summary>The level that brings a picture.</summary>
    public static int LevelOfPiece(int page, int piece) => FirstLevelWithPiece + page * StoryPage.Pieces + piece;

    public static bool IsPieceUnlocked(int level, int page, int piece) => level >= LevelOfPiece(page, piece);

    public bool IsNewestPiece(int level, int page, int piece) => (page, piece) == (LatestPageIndexForLevel(level), LatestPieceIndexForLevel(level));

    public int LatestPageIndexForLevel(int level) => Found(level) / StoryPage.Pieces;

    /// <summary>-1 before the first.</summary>
    public int LatestPieceIndexForLevel(int level) => level < FirstLevelWithPiece ? -1 : Found(level) % StoryPage.Pieces;

    public string getUnlockedStoryPiece(int page, int piece) => storyPages[page].pathsOfStoryPieces[piece];

    int Found(int level) => Math.Clamp(level, FirstLevelWithPiece, LastLevelWithPiece) - FirstLevelWithPiece;
}
