namespace Halvane.Game;

/// <summary>A mission of the day or of a week. A tap beside its button shows it large.</summary>
public sealed class DailyMissionListRowController : ScreenPart
{
    public required TaskRow row;
    public required Button whole;

    public WSOrderedMissionDetail? missionDetail { get; private set; }

    /// <summary>The button that the player would press now.</summary>
    public RectTransform KeyButton => (row.button.IsActive ? row.button : (ScreenPart)row.tick).Rect;

    public static DailyMissionListRowController Make() =>
        TaskRow.Make().As(out var row).With(new Button()).As(out var whole).With(new DailyMissionListRowController { row = row, whole = whole });

    public void SetData(WSOrderedMissionDetail mission, Action<WSOrderedMissionDetail> onGoClicked, Action<DailyMissionListRowController> onClaimClicked)
    {
        missionDetail = mission;
        if (mission.GetMissionInfo() is not { } info) return;
        row.Show(info.MyName, mission.GetLocalizedDesc(), mission.ShownSteps, info.Prizes);
        if (mission.IsCompleted) row.progress.label!.text = Texts.Get("GamePlay/Cleared");
        row.Offer(mission.IsCompleted, mission.isClaimedReward, info.Way, () =>
        {
            if (mission.IsCompleted) onClaimClicked(this);
            else onGoClicked(mission);
        }, MenuWay.WhyClosed(MissionValueTypeHelpers.GetScreenIdFromMissionType(info.type)));
        whole.Tapped = () =>
        {
            // A second tap on the button that is gone is not meant for the mission.
            if (mission.isClaimedReward) return;
            // By the time that the large one is left, this row may show another.
            MissionDetailPanelController.Open(mission, () => onGoClicked(mission));
        };
    }
}
