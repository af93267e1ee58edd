namespace Halvane.Game;

/// <summary>One mission, large: all that it asks and pays, and the way there as long as it isn't done.</summary>
public sealed class MissionDetailPanelController : IPopupController
{
    public required Label textMissionDescription;
    public required Bar sliderProgressBar;
    public required Pane rewardContainer;
    public required TextButton buttonGo;

    public static readonly Template Template = new("Popups/Mission", static () =>
        Popup(" ", Narrow, Column(28,
            Text("", Styles.Body.Centred().Wrapped()).As(out var description),
            Bar(0, 1, BarKind.Green).As(out var bar),
            Pane().Height(180).As(out var rewards),
            Primary(" ").Height(128).As(out var go)))
        .As(out var popup)
        .With(new MissionDetailPanelController { popup = popup, textMissionDescription = description, sliderProgressBar = bar, rewardContainer = rewards, buttonGo = go }));

    public static void Open(WSOrderedMissionDetail mission, Action onGoClicked) => PopupManager.Instance.Open<MissionDetailPanelController>(Template, panel => panel.SetData(mission, onGoClicked));

    void SetData(WSOrderedMissionDetail mission, Action onGoClicked)
    {
        var info = mission.GetMissionInfo()!;
        (popup.title!.text, textMissionDescription.text, buttonGo.text) = (info.MyName, mission.GetLocalizedDesc(), info.Way);
        sliderProgressBar.Show(mission.ShownSteps.Progress, mission.ShownSteps.Target);
        HighlighterManager.StartSetVisible(sliderProgressBar, mission is { IsCompleted: true, isClaimedReward: false });
        rewardContainer.Holds(RewardGrid([.. info.Prizes.Select(static reward => reward.AsRewardData).OfType<WSRewardData>()]).Across());
        buttonGo.SceneObject.SetActive(!mission.IsCompleted);
        buttonGo.Tapped = () =>
        {
            Close();
            onGoClicked();
        };
    }
}
