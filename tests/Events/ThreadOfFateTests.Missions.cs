using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

// The missions on its tree.
public sealed partial class ThreadOfFateTests
{
    static ThreadOfFateMissionData Missions => Reached._missionsData;

    [Fact]
    public void One_way_of_a_row_is_enough_and_closes_the_others()
    {
        Missions.InstallTree();
        var first = Missions.ListActiveNode.Single();
        Assert.Empty(Missions.CompleteNode(first));
        Pop(250);
        Assert.Equal(1, Missions.Waiting);
        Assert.Equal([ThreadOfFate_Token, ThreadOfFate_Exp, gold], Missions.CompleteNode(first).Select(static reward => reward.item!.infoId));
        Assert.Empty(Missions.CompleteNode(first));

        Finish(Missions.ListActiveNode.Single());
        var (left, right) = (Missions.ListActiveNode[0], Missions.ListActiveNode[1]);
        Finish(right);
        Assert.Equal((true, 3), (left.IsClosed, Missions.ListActiveNode.Single().Depth));

        Finish(Missions.ListActiveNode.Single());
        Missions.InstallTree();
        Finish(Missions.ListActiveNode.Single());
        // Here the ways are longer, and can be gone side by side.
        Assert.False(Missions.Decides(Missions.ListActiveNode[0]));
        Finish(Missions.ListActiveNode[0]);
        Assert.Equal([(0, 1), (2, 0)], Missions.ListActiveNode.Select(static node => (node.Placement.Slot, node.Placement.NodeIndex)));
    }

    [Fact]
    public void The_player_is_asked_before_he_closes_a_way_that_he_could_still_go()
    {
        Missions.InstallTree();
        for (; Missions.ListActiveNode.Count == 1; Finish(Missions.ListActiveNode[0])) Assert.False(Missions.Decides(Missions.ListActiveNode[0]));
        ThreadOfFateNodeData[] ways = [.. Missions.ListActiveNode];
        foreach (var way in ways)
        {
            Assert.True(Missions.Decides(ways[0]));
            Do(way);
        }
        Assert.False(Missions.Decides(ways[0]));
    }

    [Fact]
    public void What_is_done_on_a_way_that_closes_pays_too()
    {
        Missions.InstallTree();
        while (Missions.ListActiveNode.Count == 1) Finish(Missions.ListActiveNode[0]);
        var (done, taken) = (Missions.ListActiveNode[0], Missions.ListActiveNode[1]);
        Do(done);
        Do(taken);
        Assert.Equal(2, Missions.Waiting);
        Assert.Equal(taken.Mission.Rewards!.Count + done.Mission.Rewards!.Count, Missions.CompleteNode(taken).Count);
        Assert.Equal((0, false), (Missions.CompleteNode(done).Count, done.IsClosed));
    }

    [Fact]
    public void The_tree_grows_by_chapters_up_to_its_top()
    {
        var chapters = 0;
        for (; Missions.InstallTree(); chapters++)
        {
            Assert.Equal(chapters, Missions.Chapter);
            while (Missions.ListActiveNode is [var next, ..]) Finish(next);
        }
        Assert.Equal((5, 4), (chapters, Missions.Chapter));
    }

    [Fact]
    public void Missions_count_on_after_a_restart_and_pay_at_the_end_of_the_season()
    {
        Missions.InstallTree();
        Pop(150);
        ThreadOfFateStorage.Instance.LoadDataFromJson(JsonFieldOnlyMapper.ToJson(Reached));
        Pop(60);
        Assert.Equal(210, Missions.ListActiveNode.Single().Mission.Progress);
        var before = Purse.gold;
        StartOn("2027-05-10");
        Assert.Equal((before + 500, 0), (Purse.gold, Missions.RawTree.Length));
    }

    static void Finish(ThreadOfFateNodeData node)
    {
        Do(node);
        Assert.NotEmpty(Missions.CompleteNode(node));
    }

    static void Do(ThreadOfFateNodeData node) => node.Mission.Progress = node.Mission.Objective.Target;

    static void Pop(int monsters) => MissionHandler.SendMessage(new MissionPlayMetricsMessage(GameSetting.GamePlayMode.StoryMode, new() { [IEnemyController.TypeEnemy.Monster_01] = monsters }, 0, IsWin: true));
}
