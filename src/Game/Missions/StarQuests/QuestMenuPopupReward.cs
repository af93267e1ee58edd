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

    List<PieceRewardData> _listReward = [];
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
        popup._listReward = found;
        // Behind the last piece comes the whole picture: a tap beside it must not miss that.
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
        var (quest, part) = (found.QuestRewardData, found.Part);
        var picture = PicturePiece.View(quest, Math.Min(Side / Math.Max(part.Width, part.Height), Side * 1.5f), part).Centre().Middle();
        reward.Emptied().Holds(picture);
        picture.Transform.LocalScale = new(RevealedFrom);
        picture.Transform.ScaleTo(1, RevealSeconds).Ease(Ease.OutBack).InRealTime();
        popup.title!.text = Texts.Get(found.PieceLocalIndex is null ? "StarPicture/Complete" : "StarPicture/NewPiece");
        _txtTitle.text = quest.Title;
        _txtPictureStatus.text = found.PieceLocalIndex is { } piece ? Texts.Get("StarPicture/Found", piece + 1, quest.ListPiecesData.Count) : quest.Description;
        Sounds.Play(found.PieceLocalIndex is null ? "rewards/reveal-epic" : "rewards/reveal-rare");
    }
}
