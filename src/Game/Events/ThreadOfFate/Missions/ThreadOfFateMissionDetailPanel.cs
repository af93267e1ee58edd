namespace Halvane.Game;

/// <summary>Tells all about the mission that the player has chosen, and leads to it or gives what it pays.</summary>
public sealed class ThreadOfFateMissionDetailPanel : ScreenPart
{
    public const float Height = 376;

    const float AppearSeconds = 0.2f, CellSide = 140;

    public required Button icon;
    public required Picture _imgMissionIcon, _imgStatus;
    public required Label _txtMissionDescription;
    public required Bar _sliderMissionProgress;
    public required Stack _rectRewardContainer;
    public required TextButton button;

    public static ThreadOfFateMissionDetailPanel Make() =>
        Pane(
            new Picture { sprite = "ui/parts/panel" }, new TouchArea(),
            Pane(Image(ThreadOfFateHelper.Art("node-open")).Fill(), Icon("", 80).Centre().Middle().As(out var picture)).Size(150).Left(20).Top(28).With(new Button()).As(out var icon),
            Text("", Styles.Section.Wrapped()).Across(188, 48).Top(26).Height(88).As(out var description),
            Bar(0, 1).Across(188, 48).Top(122).As(out var bar),
            Row(20).Left(44).Top(190).Height(CellSide).As(out var rewards),
            Primary("").Letters(50).Size(342, 136).Right(48).Top(190).As(out var button),
            Icon("lock", 110).Right(164).Top(204).As(out var status))
        .With(new ThreadOfFateMissionDetailPanel
        {
            icon = icon, _imgMissionIcon = picture, _imgStatus = status, _txtMissionDescription = description, _sliderMissionProgress = bar, _rectRewardContainer = rewards, button = button,
        });

    public void Load(ThreadOfFateNodeData node)
    {
        var (mission, objective) = (node.Mission, node.Mission.Objective);
        var (current, target, _) = objective.GetDisplayProgress(mission.Progress, 0);
        _imgMissionIcon.sprite = objective.IconAssetRef;
        _txtMissionDescription.text = objective.GetDescription();
        _sliderMissionProgress.Show(current, target);
        button.SceneObject.SetActive(mission.IsRunning && (mission.CanComplete || objective.IsHaveGoButton));
        (button.kind, button.text) = mission.CanComplete ? (ButtonKind.Claim, Texts.Get("Season/Claim")) : (ButtonKind.Primary, Constant.kGo);
        _imgStatus.SceneObject.SetActive(!mission.IsRunning);
        _imgStatus.sprite = mission.IsEnded ? ThreadOfFateHelper.Art("node-done") : PathOf("lock");
        _imgStatus.grey = node.IsClosed ? 1 : 0;
        _rectRewardContainer.Emptied();
        foreach (var reward in mission.Rewards ?? [])
        {
            var cell = RewardCell(CellSide);
            _rectRewardContainer.Holds(cell);
            if (reward.ToWSRewardData() is { } known) cell.SetData(known);
            cell.Cell.isTaken = mission.IsCompleted;
            if (mission.IsEnded) cell.EnableBorderEffect(null);
        }
    }

    public void StartShowAnimation()
    {
        Transform.LocalScale = new(0.9f);
        Transform.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack).InRealTime();
    }
}
