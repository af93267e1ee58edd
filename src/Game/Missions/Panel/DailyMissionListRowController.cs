namespace Halvane.Game;

/// <summary>A mission of the day or of a week.</summary>
public sealed class DailyMissionListRowController : ScreenPart
{
    public required TaskRow row;

    public WSOrderedMissionDetail? missionDetail { get; private set; }

    public static DailyMissionListRowController Make() => TaskRow.Make().As(out var row).With(new DailyMissionListRowController { row = row });

    public void SetData(WSOrderedMissionDetail mission, Action<DailyMissionListRowController> onGoClicked, Action<DailyMissionListRowController> onClaimClicked)
    {
        missionDetail = mission;
        if (mission.GetMissionInfo() is not { } info) return;
        // What counts as a single value is done or not.
        row.Show(info.MyName, mission.GetLocalizedDesc(), info.countAsASingleValue ? (mission.IsCompleted ? 1 : 0, 1) : mission.GetRequirement(), info.rewards);
        var way = Texts.Get(info.type == MissionInfomation.MissionValueType.BackupData ? "Mission/Backup" : "Mission/Go");
        row.Offer(mission.IsCompleted, mission.isClaimedReward, way, () => (mission.IsCompleted ? onClaimClicked : onGoClicked)(this));
    }
}
