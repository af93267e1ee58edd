namespace Halvane.Game;

/// <summary>After a victory: the player's place on the way through Flight School, and what comes next there.</summary>
public sealed class NewbieTrainingNoticeView : ScreenPart
{
    const int _cellAmountNeedToAppear = 5;
    const float Away = 1100, SlideSeconds = 0.35f, HoldSeconds = 1;

    NewbieTrainingProgressPointUI _nextAnimationCell = null!;

    /// <param name="won">The stage that was won just now.</param>
    public static NewbieTrainingNoticeView View(IReadOnlyList<VazarudaTrainingRewardData> presents, int won)
    {
        var (from, to) = DetermineLayout([.. presents.Select(static present => present.ItemData.StageRequiredToClaim)], won);
        var cells = Enumerable.Range(from, to - from + 1).Select(stage => NewbieTrainingScrollerView.CellOf(stage, presents, won, isWrapped: true)).ToList();
        return Panel(8, Row(0, [.. cells]).Aligned(Side.End).Packed(Side.Middle)).Padded(30, 20, 30, 30)
            // Who taps wants to go on.
            .With(new CanvasGroup { blocksTouches = false })
            .With(new NewbieTrainingNoticeView { _nextAnimationCell = cells[won - from] });
    }

    /// <summary>The stages that it shows: the one that was won and the next present, and some around them.</summary>
    public static (int From, int To) DetermineLayout(IReadOnlyList<int> presents, int won)
    {
        var (next, half) = (presents.First(stage => stage >= won), _cellAmountNeedToAppear / 2);
        var before = next - won >= half ? half : Math.Min(won - presents[0], half);
        var after = _cellAmountNeedToAppear - 1 - before;
        if (won + after + 1 >= presents[^1]) (before, after) = (_cellAmountNeedToAppear - 1, 0);
        return (Math.Min(won, next - before), Math.Min(presents[^1], next + after));
    }

    /// <summary>Slides in, lights the stage up, and goes again.</summary>
    public async Task Show()
    {
        await Rect.ComeFrom(new(Away, 0), SlideSeconds).Done;
        await _nextAnimationCell.StartAppearAnimation();
        await RealSeconds(HoldSeconds);
        if (!IsDestroyed) await Rect.ShiftTo(new(-Away, 0), SlideSeconds).Ease(Ease.InCubic).Done;
    }
}
