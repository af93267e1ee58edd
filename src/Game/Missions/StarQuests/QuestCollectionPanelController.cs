namespace Halvane.Game;

/// <summary>All pictures that stars uncover, the last one first. It opens where the player is.</summary>
public sealed class QuestCollectionPanelController : IPopupController
{
    public required ListView pictures;
    public required Label total;
    public required Bar progress;

    public static readonly Template Template = new("Missions/StarPictures", () =>
        Popup(Texts.Get("StarPicture/Title"), Wide,
            Column(20,
                Text(Texts.Get("StarPicture/What"), Styles.Note.Centred().Wrapped()),
                Row(16, Icon("star", 64), Text("", Styles.Section).As(out var total), Bar(BarKind.Gold).Wide().As(out var progress)),
                List().Height(1160).As(out var pictures))).As(out var popup)
        .With(new QuestCollectionPanelController { popup = popup, pictures = pictures, total = total, progress = progress }));

    public static void Show() => PopupManager.Instance.Open<QuestCollectionPanelController>(Template).Fill(DataManager.Instance.storyModeData.GetTotalStars());

    void Fill(int stars)
    {
        var chapters = QuestManager.Chapters().Reverse().ToList();
        var target = QuestManager.GetNextTargetStarAmount(stars);
        total.text = target is { } next ? $"{Writing.Amount(stars)} / {Writing.Amount(next)}" : Writing.Amount(stars);
        progress.amount = target is { } needed ? (float)stars / needed : 1;
        pictures.gap = 28;
        pictures.Show(chapters.Count, new RowKind<QuestCollectionContainerView>(QuestCollectionContainerView.Height, QuestCollectionContainerView.Make,
            (row, at) => row.Init(chapters[at].Quest, chapters[at].Start, chapters.Count - at, stars)));
        pictures.JumpTo(chapters.FindIndex(chapter => chapter.Start <= stars), Side.Start, seconds: 0);
    }
}

/// <summary>A picture in the collection: closed, in pieces, or whole.</summary>
public sealed class QuestCollectionContainerView : ScreenPart
{
    const float Side = 880, Gap = 14;

    public const float Height = Side + 76;

    public required Label _txtTitle;
    public required Pane picture;
    public required Button button;

    public static QuestCollectionContainerView Make() =>
        Pane(
            Text("", Styles.Heading.Centred()).Across(0, 0).Top(0).Height(64).As(out var title),
            Pane().Size(Side).Centre().Top(72).As(out var picture).With(new Button()).As(out var button))
        .With(new QuestCollectionContainerView { _txtTitle = title, picture = picture, button = button });

    /// <param name="start">The stars with which it begins.</param>
    /// <param name="number">From 1.</param>
    public void Init(QuestRewardData quest, int start, int number, int stars)
    {
        var (isClosed, isWhole) = (stars < start, stars >= start + quest.TotalRequiredStar);
        _txtTitle.text = $"{number}  {quest.Title}";
        (button.interactable, button.why) = (isWhole, Texts.Get(isClosed ? "StarPicture/FirstTheOneBefore" : "StarPicture/WinMoreStars"));
        button.Tapped = () => QuestCollectionPicturePopup.Show(quest);
        picture.Emptied();
        if (isWhole) picture.Holds(PicturePiece.View(quest, Side));
        else if (isClosed) picture.Holds(Image("ui/parts/inset").Fill(), Icon("lock", 160).Centre().Middle());
        else foreach (var piece in QuestManager.Pieces(quest, start)) picture.Holds(Piece(quest, piece, stars >= piece.RequireStar, Side));
    }

    /// <summary>A piece in its place, or that place with the stars that it takes.</summary>
    /// <param name="side">Of the whole picture.</param>
    public static Pane Piece(QuestRewardData quest, PieceRewardData piece, bool isFound, float side)
    {
        var (part, view) = (piece.Part, isFound ? PicturePiece.View(quest, side, piece.Part) : PicturePiece.Locked(piece, side));
        // What is still to be found shows where one piece ends and the next begins.
        if (!isFound) view.Size(part.Width * side - Gap, part.Height * side - Gap);
        return view.Left(part.X * side).Top(part.Y * side);
    }
}

/// <summary>A picture that is whole, and what it tells.</summary>
public sealed class QuestCollectionPicturePopup : IPopupController
{
    const float Side = 880;

    public required Pane picture;
    public required Label description;

    public static readonly Template Template = new("Missions/StarPicture", () =>
        Popup("", Wide, Column(28, Pane().Height(Side).As(out var picture), Text("", Styles.Body.Centred().Wrapped()).As(out var description))).As(out var popup)
        .With(new QuestCollectionPicturePopup { popup = popup, picture = picture, description = description }));

    public static void Show(QuestRewardData quest) => PopupManager.Instance.Open<QuestCollectionPicturePopup>(Template, popup =>
    {
        popup.popup.title!.text = quest.Title;
        popup.picture.Holds(PicturePiece.View(quest, Side).Centre().Top(0));
        popup.description.text = quest.Description;
    });
}
