using static Halvane.Game.MissionInfomation;

namespace Halvane.Game;

/// <summary>The player's missions: those of today and those of the season's weeks. They count by themselves, from what the game tells.</summary>
public sealed partial class MissionData : IDaily, IDisposable
{
    public bool initializedNewMissions;
    public string versionStartLogEventMission = "";
    public bool canLogEventMission, firstCompleteMission;
    List<WSOrderedMissionDetail>? _currentMissions;
    List<List<WSWeeklyMissionDetail>>? _currentWeeklyMissions;

    /// <summary>When today's missions were drawn; never, before there were any.</summary>
    public DateTime currentDailyMissionDate;
    List<WSDailyMissionDetail>? _dailyMissions;
    [JsonMapperIgnore] readonly List<IDisposable> listening = [];

    public bool IsDailyMissionOn => currentDailyMissionDate != default;

    public bool EnableSeasonPass => DataManager.Instance?.storyModeData is { canShowBattlePass: true };

    public List<WSOrderedMissionDetail> CurrentMissions { get => _currentMissions ??= []; set => _currentMissions = value; }

    public List<WSDailyMissionDetail> DailyMissions { get => _dailyMissions ??= []; set => _dailyMissions = value; }

    public List<List<WSWeeklyMissionDetail>> CurrentWeeklyMissions
    {
        get => _currentWeeklyMissions ??= [.. Missions.listWeeklyBattlePassMission.Select(static _ => new List<WSWeeklyMissionDetail>())];
        set => _currentWeeklyMissions = value;
    }

    static DOListMission Missions => GameInformation.instance.ListMissionConfig;

    static SeasonPassData Season => DataManager.Instance.playerData.SeasonPass;

    /// <summary>Those of the weeks that have begun.</summary>
    IEnumerable<WSWeeklyMissionDetail> OpenWeeklyMissions => CurrentWeeklyMissions.Take(Season.GetCurrentWeek()).SelectMany(static week => week ?? []);

    public MissionInfomation? GetMissionInfo(int missionId) => !EnableSeasonPass ? null
        : missionId > 2999 ? Missions.GetWeeklyMissionInfo(missionId)
        : missionId > 1999 ? Missions.GetDailyBattlePassMissionInfo(missionId) : null;

    /// <summary>Whether a mission of a kind waits to be finished. Weekly ones have their own way.</summary>
    public bool IsActive(MissionValueType type) => CurrentMissions.Concat(DailyMissions).Any(mission => IsOpen(mission, type));

    /// <summary>What a weekly mission asks for; null for who doesn't have it.</summary>
    public int? TargetOfWeeklyMission(int missionId) => CurrentWeeklyMissions.SelectMany(static week => week ?? []).FirstOrDefault(mission => mission.missionId == missionId)?.GetRealTargetValue();

    /// <summary>Whether the player works on a weekly mission of a kind.</summary>
    public bool IsWeeklyMissionActive(MissionValueType type) =>
        EnableSeasonPass && IsDailyMissionOn && OpenWeeklyMissions.Any(mission => mission.GetMissionInfo()?.type == type && !mission.IsCompleted);

    public bool IsAllWeeklyMissionsCompleted =>
        Season.GetCurrentWeek() >= Season.GetMaxWeekCount()
        && (!EnableSeasonPass || !IsDailyMissionOn || OpenWeeklyMissions.All(static mission => mission is { IsCompleted: true, isClaimedReward: true }));

    IEnumerable<WSOrderedMissionDetail> Claimable =>
        from mission in (IsDailyMissionOn ? DailyMissions : []).Concat<WSOrderedMissionDetail>(Season.IsOutDate() ? [] : OpenWeeklyMissions)
        where mission is { IsCompleted: true, isClaimedReward: false }
        select mission;

    /// <summary>How many missions wait to pay.</summary>
    public int CountClaimable() => EnableSeasonPass && IsDailyMissionOn ? Claimable.Count() : 0;

    /// <summary>Takes what all of them pay.</summary>
    public List<WSRewardData> ClaimAll() => [.. Claimable.ToList().SelectMany(static mission => mission.Claim())];

    /// <summary>The first mission whose reward waits.</summary>
    public (string Description, int Progress, int Target) GetSeasonPassCompletedMission()
    {
        if (Claimable.FirstOrDefault() is not { } waiting) return ("", 0, 0);
        var (progress, target) = waiting.GetRequirement();
        return (waiting.GetLocalizedDesc(), progress, target);
    }

    /// <summary>Takes up the player's missions after signing in, and counts from then on.</summary>
    public void Init()
    {
        if (IsDailyMissionOn)
        {
            _currentMissions = null;
            DailyMissions.RemoveAll(static mission => mission.GetMissionInfo() is null);
        }
        else
        {
            _dailyMissions = [];
            CurrentMissions.RemoveAll(static mission => mission.GetMissionInfo() is null);
        }
        foreach (var mission in (IEnumerable<WSOrderedMissionDetail>)(IsDailyMissionOn ? DailyMissions : CurrentMissions))
            if (mission is { typeMonsters: { } kinds } && mission.GetMissionInfo()?.type == MissionValueType.KillXTypeOfMonster) mission.currentValue = kinds.Count;

        if (EnableSeasonPass) ResetIfOver();
        StopListening();
        listening.Add(MessageBroker.Default.Receive<MsgOrderedMissionUpdate>().Subscribe(step =>
            AddValueToOrderedMission(step.MissionType, step.ValueBonus, step.MonsterTypes, step.IsAdditive)));
        listening.Add(MessageBroker.Default.Receive<MsgOrderedMissionSet>().Subscribe(step =>
            SetValueToOrderedMission(step.MissionType, step.ValueBonus, step.IsForced)));
    }

    public void ValidateData()
    {
        if (string.IsNullOrEmpty(versionStartLogEventMission))
        {
            canLogEventMission = DataManager.Instance.storyModeData.currentMap <= 14;
            versionStartLogEventMission = VersionInfoData.fullVersionCode;
        }
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        if (IsDailyMissionOn) ResetIfOver();
    }

    void StopListening()
    {
        foreach (var one in listening) one.Dispose();
        listening.Clear();
    }

    public void Dispose() => StopListening();
}
