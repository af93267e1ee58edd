namespace Halvane.Game;

/// <summary>How far the player is in the event's missions. What is open counts wherever he plays.</summary>
public sealed partial class ThreadOfFateMissionData : IThreadOfFateDataProvider
{
    const string MISSION_REGISTER_ID = "ThreadOfFateMission";

    /// <summary>The first is 0.</summary>
    public int Chapter;

    /// <summary>The chapter's missions, row by row. They keep what they ask for and pay, whatever becomes of the tables.</summary>
    public ThreadOfFateNodeData[] RawTree = [];

    [JsonMapperIgnore] ThreadOfFateMissionRuntimeData? _tree;

    static SOThreadOfFateTreeConfig[] Chapters => ThreadOfFateSeason.Current.Tree;

    public ThreadOfFateMissionRuntimeData Tree => _tree ??= new(RawTree);

    /// <summary>Those that the player can work on.</summary>
    public List<ThreadOfFateNodeData> ListActiveNode => [.. RawTree.Where(static node => node.Mission.IsRunning)];

    public bool IsReachedEndOfTree => RawTree.Length > 0 && RawTree.All(static node => node.Mission.IsEnded);

    public int Waiting => ListActiveNode.Count(static node => node.Mission.CanComplete);

    public IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd() =>
        RawTree.Where(static node => node.Mission.CanComplete).SelectMany(static node => node.Mission.Rewards ?? []).Select(static reward => reward.ToWSRewardData()).OfType<WSRewardData>();

    public void Reset()
    {
        (Chapter, RawTree, _tree) = (0, [], null);
        ActiveRunningMission();
    }

    /// <summary>Lets what the player does count for the missions that are open now.</summary>
    public void ActiveRunningMission()
    {
        MissionHandler.RemoveMissionGroup(MISSION_REGISTER_ID);
        if (ListActiveNode is { Count: > 0 } open)
            MissionHandler.AddMissionGroup(new(MISSION_REGISTER_ID, [.. open.Select(static node => node.Mission)]) { OnMissionUpdateProgress = OnMissionUpdateProgress });
    }

    static void OnMissionUpdateProgress(Mission mission, int steps)
    {
        ThreadOfFateStorage.Instance.Save();
        LiveEvents.Tell();
        MessageBroker.Default.Publish(new MsgThreadOfFateRefreshRedDot(ThreadOfFateTabNavigationType.Mission));
        MessageBroker.Default.Publish(new HeadUpNotification.MsgRequestNoticeMission(HeadUpNotification.ENoticeType.ThreadOfFateMission, mission, steps));
    }
}
