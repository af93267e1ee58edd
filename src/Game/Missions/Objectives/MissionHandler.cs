namespace Halvane.Game;

/// <summary>Something that the player has done, as missions count it.</summary>
public interface IMissionMessage;

/// <summary>Tells all missions, whoever owns them, what the player has done.</summary>
public static class MissionHandler
{
    sealed class Listeners
    {
        public readonly Dictionary<string, MissionGroupListener> Groups = [];
        public Action<IMissionMessage>? Sent;
    }

    static Listeners All => World.Current.Lasting<Listeners>();

    /// <summary>Heard before any mission has counted it.</summary>
    public static event Action<IMissionMessage> MessageSent { add => All.Sent += value; remove => All.Sent -= value; }

    public static void SendMessage(IMissionMessage message)
    {
        All.Sent?.Invoke(message);
        // What it sets off may add missions and take them away.
        foreach (var group in All.Groups.Values.ToArray()) group.MessageReceived(message);
    }

    /// <summary>A group that is there already takes the new one's missions, and loses those that have ended.</summary>
    public static void AddMissionGroup(MissionGroupListener group)
    {
        if (All.Groups.TryAdd(group.ID, group)) return;
        var known = All.Groups[group.ID];
        known.CheckExpireMission();
        known.AddMissions(group.Missions);
    }

    public static void RemoveMissionGroup(string id) => All.Groups.Remove(id);
}

/// <summary>The missions of one owner.</summary>
public sealed class MissionGroupListener(string id, List<Mission> missions)
{
    /// <summary>A mission has come closer to its end, by so much.</summary>
    public Action<Mission, int>? OnMissionUpdateProgress;

    public string ID => id;

    public List<Mission> Missions => missions;

    public void AddMissions(IEnumerable<Mission> more) => missions.AddRange([.. more.Distinct().Except(missions)]);

    public void RemoveMission(Mission mission) => missions.Remove(mission);

    public void CheckExpireMission() => missions.RemoveAll(static mission => !mission.IsRunning);

    public void MessageReceived(IMissionMessage message)
    {
        // One that fails must not keep it from the others.
        foreach (var mission in missions.ToArray()) ExceptionLogger.Guard(() =>
        {
            if (mission.IsRunning && mission.UpdateMission(message) is var steps and > 0) OnMissionUpdateProgress?.Invoke(mission, steps);
        });
    }
}
