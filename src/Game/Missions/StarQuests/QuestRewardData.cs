namespace Halvane.Game;

/// <summary>A picture of the story, which the player's stars uncover piece by piece.</summary>
public sealed class QuestRewardData
{
    /// <summary>The land that it shows; its texts are found by it.</summary>
    public string Land { get; init; } = "";

    /// <summary>What it is put together from, the farthest first.</summary>
    public List<PictureLayer> RewardPicture { get; init; } = [];

    /// <summary>In the order in which they are found.</summary>
    public List<PicturePieceData> ListPiecesData { get; init; } = [];

    public string Title => Texts.Get($"StarPicture/{Land}/Title");

    public string Description => Texts.Get($"StarPicture/{Land}/Story");

    public int TotalRequiredStar => ListPiecesData.Sum(static piece => piece.RequiredStar);
}

/// <summary>A part of a picture, from its upper left corner, and the stars that it takes beyond the one before.</summary>
public sealed record PicturePieceData
{
    public static readonly PicturePieceData Whole = new() { Width = 1, Height = 1 };

    public float X { get; init; }

    public float Y { get; init; }

    public float Width { get; init; }

    public float Height { get; init; }

    public int RequiredStar { get; init; }
}

/// <summary>Something in a picture. Without a size it fills it; all numbers are shares of the picture's side.</summary>
public sealed record PictureLayer
{
    public string sprite { get; init; } = "";

    public float x { get; init; }

    public float y { get; init; }

    public float size { get; init; }
}

/// <summary>What stars have brought: a piece, or the whole picture.</summary>
/// <param name="RequireStar">All the stars that it takes.</param>
/// <param name="PieceLocalIndex">Which piece; none for the picture.</param>
public sealed record PieceRewardData(QuestRewardData QuestRewardData, int RequireStar, int? PieceLocalIndex)
{
    public PicturePieceData Part => PieceLocalIndex is { } piece ? QuestRewardData.ListPiecesData[piece] : PicturePieceData.Whole;
}

public sealed partial class GameInformation
{
    /// <summary>The pictures in the order in which they are found.</summary>
    public List<QuestRewardData> QuestsData => Table<List<QuestRewardData>>("star-quests");
}
