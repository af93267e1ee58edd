namespace Halvane.Game;

/// <summary>Missions of which a day brings one.</summary>
public sealed record GroupDailyMission(MissionInfomation[] Missions);

/// <summary>The missions of one week of a season, which counts from 1.</summary>
public sealed record WeeklyMissionInformation(int week, List<MissionInfomation> easyMissionList, List<MissionInfomation> mediumMissionList, List<MissionInfomation> hardMissionList)
{
    public IEnumerable<MissionInfomation> All => [.. easyMissionList, .. mediumMissionList, .. hardMissionList];
}

/// <summary>All missions that there are.</summary>
public sealed class DOListMission
{
    public required GroupDailyMission[] dailyBattlePassMissionActivePool { get; init; }

    public required List<WeeklyMissionInformation> listWeeklyBattlePassMission { get; init; }

    /// <summary>Missions that no day brings any more, for those who still have them.</summary>
    public List<MissionInfomation> listPoolMission { get; init; } = [];

    public MissionInfomation? GetDailyBattlePassMissionInfo(int missionId) =>
        dailyBattlePassMissionActivePool.SelectMany(static group => group.Missions).Concat(listPoolMission).FirstOrDefault(mission => mission.id == missionId);

    public MissionInfomation? GetWeeklyMissionInfo(int missionId) =>
        listWeeklyBattlePassMission.SelectMany(static week => week.All).Concat(listPoolMission).FirstOrDefault(mission => mission.id == missionId);
}

public sealed partial class GameInformation
{
    readonly HashSet<MissionInfomation.MissionValueType> excludedMissions = [];

    public DOListMission ListMissionConfig => Table<DOListMission>("missions");

    /// <summary>Keeps a kind of mission out of the next draw.</summary>
    public void ExcludeDailyMissionFromPool(MissionInfomation.MissionValueType type) => excludedMissions.Add(type);

    /// <summary>Draws a day's missions, one of each group.</summary>
    public List<MissionInfomation> GenerateDailyMissionss()
    {
        List<MissionInfomation> drawn =
        [
            .. from @group in ListMissionConfig.dailyBattlePassMissionActivePool
               let open = @group.Missions.Where(mission => !excludedMissions.Contains(mission.type)).ToArray()
               where open.Length > 0
               select open[World.Current.Random.Next(open.Length)],
        ];
        excludedMissions.Clear();
        return drawn;
    }
}
