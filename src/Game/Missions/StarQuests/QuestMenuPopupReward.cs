namespace Halvane.Game;

/// <summary>Shows what the stars have found, one thing after the other.</summary>
public sealed class QuestMenuPopupReward : IPopupController
{
    /// <summary>The longer side of what is shown.</summary>
    const float Side = 700;

    const float RevealSeconds = 0.35f, RevealedFrom = 0.6f;

    public required Pane reward;
    public required Label _txtTitle, _txtPictureStatus;
    public required TextButton next;

    /// <summary>One picture after the other, with all that is new of it.</summary>
    List<List<PieceRewardData>> _listReward = [];
    int _indexReward;

    public static readonly Template Template = new("Missions/StarPictureFound", () =>
        Popup("", Wide,
            Column(24,
                Pane().Height(Side + 20).As(out var reward),
                Text("", Styles.Heading.Centred().Wrapped()).As(out var title),
                Text("", Styles.Body.Centred().Wrapped()).As(out var status),
                Primary(Constant.kOk).Letters(50).Height(140).As(out var next))).As(out var popup)
        .With(new QuestMenuPopupReward { popup = popup, reward = reward, _txtTitle = title, _txtPictureStatus = status, next = next }));

    public static QuestMenuPopupReward Show(List<PieceRewardData> found) => PopupManager.Instance.Open<QuestMenuPopupReward>(Template, popup =>
    {
        popup._listReward = [.. found.GroupBy(static piece => piece.QuestRewardData).Select(static picture => picture.ToList())];
        // Another picture may follow: a tap beside this one must not miss it.
        popup.next.Tapped = popup.popup.scrim.Get<TapArea>()!.Tapped = popup.OnClickNext;
        popup.SetupPanelUI();
    });

    void OnClickNext()
    {
        if (++_indexReward < _listReward.Count) SetupPanelUI();
        else Close();
    }

    void SetupPanelUI()
    {
        var found = _listReward[_indexReward];
        var (quest, isWhole) = (found[^1].QuestRewardData, found[^1].PieceLocalIndex is null);
        var (pieces, all) = (found[^1].PieceLocalIndex + 1 ?? quest.ListPiecesData.Count, quest.ListPiecesData.Count);
        reward.Emptied().Holds(PictureOf(quest, found, pieces).Centre().Middle());
        popup.title!.text = Texts.Get(isWhole ? "StarPicture/Complete" : found.Count == 1 ? "StarPicture/NewPiece" : "StarPicture/NewPieces");
        _txtTitle.text = quest.Title;
        _txtPictureStatus.text = isWhole ? quest.Description : $"{Texts.Get("StarPicture/Found", pieces, all)}\n{Texts.Get("StarPicture/WhereFrom")}";
        Sounds.Play(isWhole ? "rewards/reveal-epic" : "rewards/reveal-rare");
    }

    /// <summary>The picture as far as it goes: what is new comes to the pieces that were there.</summary>
    static Pane PictureOf(QuestRewardData quest, List<PieceRewardData> found, int pieces)
    {
        if (found is [{ PieceLocalIndex: null }]) return Reveal(PicturePiece.View(quest, Side), after: 0);
        var (picture, added) = (Pane().Size(Side), 0);
        foreach (var piece in QuestManager.Pieces(quest, QuestManager.Chapters().First(chapter => chapter.Quest == quest).Start))
        {
            var view = QuestCollectionContainerView.Piece(quest, piece, piece.PieceLocalIndex < pieces, Side);
            picture.Holds(found.Contains(piece) ? Reveal(view, RevealSeconds * added++) : view);
        }
        if (pieces < quest.ListPiecesData.Count) return picture;
        // The seams close.
        picture.Holds(PicturePiece.View(quest, Side).With(new CanvasGroup { alpha = 0 }).As(out var whole));
        whole.FadeTo(1, RevealSeconds).Delay(RevealSeconds * added).InRealTime();
        return picture;
    }

    static Pane Reveal(Pane view, float after)
    {
        view.Transform.LocalScale = new(RevealedFrom);
        view.Transform.ScaleTo(1, RevealSeconds).Delay(after).Ease(Ease.OutBack).InRealTime();
        return view;
    }
}
