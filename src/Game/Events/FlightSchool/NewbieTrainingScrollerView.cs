namespace Halvane.Game;

/// <summary>The way through Flight School: a point for each stage, and a present at some.</summary>
public sealed class NewbieTrainingScrollerView : ScreenPart
{
    const float Height = 424, Margin = 20, ArrowSide = 64, ArrowOut = 26, JumpSeconds = 0.5f, ArrowsFrom = 20;

    public required ScrollView _scroller;
    public required Stack row;
    public required Picture _rectLeftArrow, _rectRightArrow;

    readonly List<NewbieTrainingProgressPointUI> cells = [];

    public static NewbieTrainingScrollerView View()
    {
        var row = Row(0).Aligned(Side.End).Padded(Margin, 10, Margin, 0).Left(0).Down();
        return Pane(
            Make(new ScrollView(isAcross: true) { content = row.Rect }, [new Window(), row]).Across(ArrowSide - ArrowOut, ArrowSide - ArrowOut).Down().As(out var scroller),
            Icon("next", ArrowSide).Tinted(Palette.Violet).Mirrored().Left(-ArrowOut).Top(Height / 2 - ArrowSide).As(out var left),
            Icon("next", ArrowSide).Tinted(Palette.Violet).Right(-ArrowOut).Top(Height / 2 - ArrowSide).As(out var right)).Height(Height)
        .With(new NewbieTrainingScrollerView { _scroller = scroller, row = row, _rectLeftArrow = left, _rectRightArrow = right });
    }

    /// <summary>What stands at a stage.</summary>
    /// <param name="playerStage">The first map that the player is still to win.</param>
    public static NewbieTrainingProgressPointUI CellOf(int stage, IEnumerable<VazarudaTrainingRewardData> presents, int playerStage, bool isWrapped = false)
    {
        var present = presents.FirstOrDefault(present => present.ItemData.StageRequiredToClaim == stage);
        var cell = present is null ? NewbieTrainingProgressPointUI.Point(stage) : NewbieTrainingRewardCellUI.Present(present, isWrapped);
        cell.RefreshUI(playerStage);
        return cell;
    }

    protected override void OnCreate() => _scroller.Scrolled = ShowArrows;

    public void Init(List<VazarudaTrainingRewardData> presents, int playerStage)
    {
        for (var stage = presents[0].ItemData.StageRequiredToClaim; stage <= presents[^1].ItemData.StageRequiredToClaim; stage++)
            cells.Add(CellOf(stage, presents, playerStage));
        row.Holds([.. cells]);
    }

    public void RefreshUI(int playerStage)
    {
        foreach (var cell in cells) cell.RefreshUI(playerStage);
    }

    /// <summary>Brings a stage to the middle, or the end that is nearest to it.</summary>
    public void JumpTo(int stage, float seconds = 0)
    {
        var cell = cells[Math.Clamp(stage - cells[0].stage, 0, cells.Count - 1)];
        _scroller.ScrollToTopOfChild(cell.Rect, seconds, (_scroller.Rect.Size.X - cell.Rect.Size.X) / 2);
        ShowArrows(_scroller.Offset);
    }

    /// <summary>Lights up the stages that were won since the player was here, as far as they fit on the screen.</summary>
    /// <param name="from">The first of them.</param>
    /// <param name="to">The first that is still to be won.</param>
    public async Task StartProgressAnimation(int from, int to, Hurry hurry)
    {
        var won = cells.FindAll(cell => cell.stage >= from && cell.stage < to);
        if (won is not [.., var last]) return;
        await hurry.Rest(JumpSeconds);
        var lit = 0;
        while (lit < won.Count && !IsDestroyed && !hurry.IsAsked && IsInSight(won[lit])) await won[lit++].StartAppearAnimation();
        if (lit == won.Count || IsDestroyed) return;
        JumpTo(last.stage, JumpSeconds);
        await hurry.Rest(JumpSeconds);
        foreach (var cell in won.Skip(lit))
        {
            if (IsDestroyed) return;
            if (IsInSight(cell) && !hurry.IsAsked) await cell.StartAppearAnimation();
            else cell.RefreshUI(to);
        }
    }

    bool IsInSight(NewbieTrainingProgressPointUI cell) =>
        _scroller.OffsetOf(cell.Rect) + cell.Rect.Size.X / 2 - _scroller.Offset is var middle && middle > 0 && middle < _scroller.Rect.Size.X;

    void ShowArrows(float offset)
    {
        _rectLeftArrow.SceneObject.SetActive(offset > ArrowsFrom);
        _rectRightArrow.SceneObject.SetActive(offset < _scroller.End - ArrowsFrom);
    }
}
