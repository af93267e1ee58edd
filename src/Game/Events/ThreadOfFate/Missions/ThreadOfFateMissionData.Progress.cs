namespace Halvane.Game;

// How the tree opens.
public sealed partial class ThreadOfFateMissionData
{
    /// <summary>Begins the first chapter, or the next one when all of this one is done.</summary>
    /// <returns>False at the top of the last one.</returns>
    public bool InstallTree()
    {
        if (RawTree.Length > 0 && !IsReachedEndOfTree) return true;
        var next = IsReachedEndOfTree ? Chapter + 1 : Chapter;
        if (next >= Chapters.Length) return false;
        InstallConfiguration(Chapters[next]);
        return true;
    }

    /// <summary>Takes what a mission pays, and opens what comes after it.</summary>
    /// <returns>What the player has got; nothing as long as the mission isn't done.</returns>
    public List<WSRewardData> CompleteNode(ThreadOfFateNodeData node)
    {
        if (node.Mission.CompleteMission() is not { } rewards) return [];
        var given = Rewards.Give(rewards, "the missions of the thread of fate");
        ProcessTreeProgress(node);
        return given;
    }

    void InstallConfiguration(SOThreadOfFateTreeConfig chapter)
    {
        (Chapter, RawTree, _tree) = (chapter._chapter, chapter.GetTreeRawData(), null);
        Open(0);
        Changed();
    }

    void ProcessTreeProgress(ThreadOfFateNodeData done)
    {
        var row = Tree.Rows[done.Depth];
        var next = row.Branches[done.Placement.Slot]!.Nodes.Find(node => node.Placement.NodeIndex > done.Placement.NodeIndex);
        if (next is not null) next.Mission.StartMission();
        else
        {
            // The other ways of this row close.
            foreach (var other in row.Present.SelectMany(static branch => branch.Nodes)) other.Mission.EndMission();
            Open(done.Depth + 1);
        }
        Changed();
    }

    void Open(int row)
    {
        if (row >= Tree.Rows.Count) return;
        foreach (var node in Tree.Rows[row].FindAvailableNode()) node.Mission.StartMission();
    }

    void Changed()
    {
        ActiveRunningMission();
        ThreadOfFateStorage.Instance.Save();
    }
}
