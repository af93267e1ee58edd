using Halvane.Game.Battle;
using static Halvane.Game.MissionInfomation;

namespace Halvane.Game;

// What the player does counts here.
public sealed partial class MissionData
{
    public void AddValueToOrderedMission(MissionValueType typeMission, int valueBonus, List<int>? typeMonsters = null, bool additive = true)
    {
        if (GameSetting.IsDemoShip) return;
        if (EnableSeasonPass)
        {
            var isTold = false;
            foreach (var mission in Of(typeMission))
            {
                Count(mission, valueBonus, typeMonsters, additive);
                if (CurrentMissions.Find(other => other.missionId == mission.missionId) is { } older) older.currentValue = mission.currentValue;
                if (!mission.IsCompleted) continue;
                ShowDone();
                if (!isTold) Tell(mission);
                isTold = true;
            }
        }
        Save();
    }

    /// <summary>Sets missions that count one value, unless they had come farther.</summary>
    public void SetValueToOrderedMission(MissionValueType typeMission, int valueBonus, bool forceUpdate = false)
    {
        if (GameSetting.IsDemoShip) return;
        List<WSOrderedMissionDetail> missions = EnableSeasonPass ? Of(typeMission) : CurrentMissions.FindAll(mission => IsOpen(mission, typeMission));
        if (missions.Count == 0) return;
        foreach (var mission in missions)
        {
            if (forceUpdate || valueBonus > mission.currentValue) mission.currentValue = Math.Min(valueBonus, mission.GetRealTargetValue());
            if (mission.GetMissionInfo() is { countAsHighScore: true }) Count(mission, valueBonus, null, additive: false);
            if (mission.IsCompleted) ShowDone();
        }
        Save();
    }

    /// <summary>The list of missions may be open.</summary>
    static void ShowDone()
    {
        MainMenuScreenController.CalculateNotificationBadge();
        MessageBroker.Default.Publish(new MsgRefreshUISeasonPass());
    }

    static void Tell(WSOrderedMissionDetail mission)
    {
        var (done, needed) = mission.GetRequirement();
        MessageBroker.Default.Publish(new HeadUpNotification.MsgRequestNotice(
            HeadUpNotification.ENoticeType.BattlePass, $"{mission.GetMissionInfo()!.MyName}\n{mission.GetLocalizedDesc()}", done, needed));
    }

    static void Save()
    {
        ApplicationManager.Instance?.SetMissionDataDirty();
        DataManager.ExecuteSave();
    }

    /// <summary>The missions of a kind that the player still works on, today's first.</summary>
    List<WSOrderedMissionDetail> Of(MissionValueType type) => [.. DailyMissions.Concat<WSOrderedMissionDetail>(OpenWeeklyMissions).Where(mission => IsOpen(mission, type))];

    static bool IsOpen(WSOrderedMissionDetail mission, MissionValueType type) => mission.GetMissionInfo()?.type == type && !mission.IsCompleted;

    static void Count(WSOrderedMissionDetail mission, int value, List<int>? typeMonsters, bool additive)
    {
        var (info, target) = (mission.GetMissionInfo()!, mission.GetRealTargetValue());
        if (info.type == MissionValueType.KillXTypeOfMonster)
        {
            mission.typeMonsters = [.. (mission.typeMonsters ?? []).Union(typeMonsters ?? [])];
            mission.currentValue = Math.Min(mission.typeMonsters.Count, target);
        }
        else if (info.countAsHighScore) mission.currentTargetValue = Math.Min(Math.Max(mission.currentTargetValue, value), target);
        else mission.currentValue = (int)Math.Max(0, Math.Min(additive ? (long)mission.currentValue + value : value, target));
    }
}
