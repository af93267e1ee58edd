namespace Halvane.Game;

/// <summary>How far the player has come: the rounds behind him, the ends of the rooms, and what waits at the last one.</summary>
public sealed class BlindBoxProgressTracker : ScreenPart
{
    const float MoveSeconds = 0.5f, BarWidth = 590;

    const int Looks = 4;

    static readonly Color _colorMilestoneActive = "#1fa35c", _colorMilestoneInactive = "#5a6796";

    public required Label room, _txtProgressTracker;
    public required Bar _progressBar;
    public required Pane _rectMilestoneHolder;
    public required RewardCellNewController _rewardCellFinal;

    readonly List<(int Reach, Picture Disc)> milestones = [];
    int rounds;

    static int[] Rooms => GameInformation.instance.BlindBox.mapRoundConfigs;

    public static BlindBoxProgressTracker Make() =>
        Pane(
            Ui.Make(new Picture { sprite = "ui/parts/pill", color = Palette.Glass }).Fill(),
            Image(BlindBoxHelper.Art("abracabadger")).Size(200, 176).Left(12).Top(-6),
            Text("", Styles.Section with { Color = Color.White }).Left(228).Top(24).Size(460, 52).As(out var room),
            Text("", Styles.Section.Ended() with { Color = Palette.Timer }).Left(658).Top(24).Size(160, 52).As(out var passed),
            Bar().Left(228).Top(94).Width(BarWidth).As(out var bar),
            Pane().Left(228).Top(84).Size(BarWidth, 56).As(out var holder),
            RewardCell(112).Right(18).Middle().As(out var final)).Across(40, 40).Top(176).Height(176)
        .With(new BlindBoxProgressTracker { room = room, _txtProgressTracker = passed, _progressBar = bar, _rectMilestoneHolder = holder, _rewardCellFinal = final });

    public void Load(BlindBoxData data)
    {
        if (data.BlindBoxSessionData?.FinalReward?.ToWSRewardData() is { } final) _rewardCellFinal.SetData(final);
        LoadProgressBar();
        _progressBar.amount = (float)data.TotalRound / Rooms.Sum();
        Show(data.TotalRound, data.CurrentMap);
    }

    /// <summary>One more round is behind him.</summary>
    public void MoveToNextRound(BlindBoxData data)
    {
        Show(rounds + 1, data.CurrentMap);
        _progressBar.FillTo((float)rounds / Rooms.Sum(), MoveSeconds);
    }

    void LoadProgressBar()
    {
        if (milestones.Count > 0) return;
        var reach = 0;
        foreach (var length in Rooms)
        {
            reach += length;
            Disc(48, Color.White).As(out var disc).Holds(Text($"{reach}", Styles.Small.Centred() with { Color = Color.White }).Fill());
            _rectMilestoneHolder.Holds(Disc(56, Color.White).Holds(disc.Centre().Middle()).Left(BarWidth * reach / Rooms.Sum() - 28).Middle());
            milestones.Add((reach, disc));
        }
    }

    void Show(int passed, int map)
    {
        rounds = passed;
        room.text = Texts.Get($"BlindBox/Room/{Math.Min(map + 1, Looks)}");
        _txtProgressTracker.text = $"{rounds} / {Rooms.Sum()}";
        foreach (var (reach, disc) in milestones) disc.color = rounds < reach ? _colorMilestoneInactive : _colorMilestoneActive;
    }
}
