namespace Halvane.Game;

/// <summary>A player's row on the league's board. A tap tells more.</summary>
public sealed class LeaderboardRowV2Controller : ScreenPart
{
    public const float Height = 108;

    static readonly Color Mine = "#ffe9a6", Others = Color.White;

    public required Button button;
    public required Picture myBackground, imgRankUp;
    public required CanvasGroup canvasGroup;
    public required Label txtRank, txtName, txtPoint;
    public required PlayerPicture avatar;

    public Action<WSLeaderBoardItem>? onClick;

    /// <summary>Its place on the board as it is seen.</summary>
    public int index;

    public WSLeaderBoardItem data { get; private set; } = new();

    public static LeaderboardRowV2Controller View() =>
        Make(new Button(), [
            new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Row(18,
                Text("", Styles.Section.Centred()).Width(72).As(out var rank),
                PlayerPicture.View(80).As(out var avatar),
                Text("", Styles.Body).Wide().As(out var name),
                Icon("up", 40).Tinted(Palette.Gain).As(out var up),
                Text("", Styles.Section.Ended()).Width(190).As(out var points))
                .Padded(12, 0, 30, 7).Fill()])
        .As(out var button).Height(Height).Across().With(new CanvasGroup()).As(out var group)
        .With(new LeaderboardRowV2Controller
        {
            button = button, myBackground = ground, imgRankUp = up, canvasGroup = group, txtRank = rank, txtName = name, txtPoint = points, avatar = avatar,
        });

    protected override void OnCreate() => button.Tapped = OnClick;

    public void SetData(WSLeaderBoardItem row, bool isRankedUp)
    {
        data = row;
        txtRank.text = $"{row.rank}";
        txtName.text = row.isMe && row.ShownName.Contains("Guest") ? $"{row.ShownName} ({Texts.Get("Leaderboard/Leaderboard_CurrentRank")})" : row.ShownName;
        txtPoint.text = Writing.Amount(row.score);
        avatar.Show(row);
        myBackground.color = row.isMe ? Mine : Others;
        imgRankUp.SceneObject.SetActive(isRankedUp);
    }

    public void OnClick() => onClick?.Invoke(data);
}
