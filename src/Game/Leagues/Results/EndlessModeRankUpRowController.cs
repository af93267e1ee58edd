namespace Halvane.Game;

/// <summary>A player with his place, where a result is told. The first three places have their colours.</summary>
public sealed class EndlessModeRankUpRowController : ScreenPart
{
    public const float Height = 100;

    public required Picture background, medal;
    public required Label txtRank, txtName, txtPoint;
    public required PlayerPicture avatar;

    public static EndlessModeRankUpRowController View() =>
        Pane(
            new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Row(16,
                Disc(64, Color.White).Holds(Text("", Styles.Section.Centred()).Fill().As(out var rank)).As(out var medal),
                PlayerPicture.View(74).As(out var avatar),
                Text("", Styles.Body).Wide().As(out var name),
                Text("", Styles.Section.Ended()).Width(220).As(out var points)).Padded(18, 0, 24, 7).Fill()).Height(Height)
        .With(new EndlessModeRankUpRowController { background = ground, medal = medal, txtRank = rank, txtName = name, txtPoint = points, avatar = avatar });

    public void SetData(WSLeaderBoardItem row)
    {
        (txtName.text, txtPoint.text) = (row.ShownName, Writing.Whole(row.score));
        ShowRank(row.rank);
        background.color = row.isMe ? "#ffe9a6" : Color.White;
        avatar.Show(row);
    }

    public void ShowRank(int rank)
    {
        txtRank.text = $"{rank}";
        medal.color = rank is >= 1 and <= 3 ? LeaderboardRowV2Controller.Podium[rank - 1] : Color.White.Fade(0);
    }
}
