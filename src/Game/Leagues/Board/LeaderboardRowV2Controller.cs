namespace Halvane.Game;

/// <summary>A player's row on the league's board. A tap tells more.</summary>
public sealed class LeaderboardRowV2Controller : ScreenPart
{
    public const float Height = 108;

    static readonly Color Mine = "#ffe9a6", Others = Color.White;

    /// <summary>Of the first three places.</summary>
    public static readonly Color[] Podium = ["#ffcf4a", "#c3cfe6", "#e5a36d"];

    public required Button button;
    public required Picture myBackground, imgRankUp, medal;
    public required CanvasGroup canvasGroup;
    public required Label txtRank, txtName, txtPoint, txtRankChanged;
    public required PlayerPicture avatar;

    public Action<WSLeaderBoardItem>? onClick;

    /// <summary>Its place on the board as it is seen.</summary>
    public int index;

    public WSLeaderBoardItem data { get; private set; } = new();

    public static LeaderboardRowV2Controller View() =>
        Make(new Button(), [
            new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Row(18,
                Disc(72, Color.White).Holds(Text("", Styles.Section.Centred()).Fill().As(out var rank)).As(out var medal),
                PlayerPicture.View(80).As(out var avatar),
                Text("", Styles.Body).Wide().As(out var name),
                Row(4, Icon("up", 40).As(out var up), Text("", Styles.Small).As(out var change)),
                Text("", Styles.Section.Ended()).Width(220).As(out var points))
                .Padded(12, 0, 30, 7).Fill()])
        .As(out var button).Height(Height).Across().With(new CanvasGroup()).As(out var group)
        .With(new LeaderboardRowV2Controller
        {
            button = button, myBackground = ground, imgRankUp = up, txtRankChanged = change, medal = medal,
            canvasGroup = group, txtRank = rank, txtName = name, txtPoint = points, avatar = avatar,
        });

    protected override void OnCreate() => button.Tapped = OnClick;

    public void SetData(WSLeaderBoardItem row, bool isRankedUp)
    {
        data = row;
        txtRank.text = $"{row.rank}";
        txtName.text = row.isMe && PlayerName.IsSuggested(row.ShownName) ? $"{row.ShownName} ({Texts.Get("Leaderboard/Leaderboard_CurrentRank")})" : row.ShownName;
        txtPoint.text = Writing.Whole(row.score);
        avatar.Show(row);
        myBackground.color = row.isMe ? Mine : Others;
        medal.color = row.rank is >= 1 and <= 3 ? Podium[row.rank - 1] : Color.White.Fade(0);
        txtRankChanged.text = "";
        imgRankUp.SceneObject.SetActive(isRankedUp);
        (imgRankUp.color, imgRankUp.Transform.Heading) = (Palette.Gain, 0);
    }

    /// <summary>Its number follows it over the others.</summary>
    public void CountToRank(int rank, float seconds)
    {
        if (rank == data.rank) return;
        txtRank.CountTo(data.rank, 0);
        txtRank.CountTo(data.rank = rank, seconds);
    }

    /// <summary>Tells how many places it has gained or lost since the player last looked.</summary>
    public void ShowRankChange()
    {
        var places = data.isRankChanged ? data.rankChangedValue : 0;
        imgRankUp.SceneObject.SetActive(places != 0);
        // A lower place has a higher number.
        (imgRankUp.color, imgRankUp.Transform.Heading) = places < 0 ? (Palette.Gain, 0) : (Palette.Short, 180);
        txtRankChanged.text = places == 0 ? "" : $"{Math.Abs(places)}";
    }

    public void OnClick() => onClick?.Invoke(data);
}
