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

    /// <summary>Whether other ways close with it that the player could still go.</summary>
    public bool Decides(ThreadOfFateNodeData node)
    {
        var branches = Tree.Rows[node.Depth].Present;
        return branches.Any(branch => branch.Nodes[^1] == node)
            && branches.Any(branch => !branch.Nodes.Contains(node) && branch.Nodes.Exists(static other => !other.Mission.IsEnded && !other.Mission.CanComplete));
    }

    /// <summary>Takes what a mission pays, and opens what comes after it. At the end of a way the others of its row close; what is done there is paid with it.</summary>
    /// <returns>What the player has got; nothing as long as the mission isn't done.</returns>
    public List<WSRewardData> CompleteNode(ThreadOfFateNodeData node)
    {
        if (node.Mission.CompleteMission() is not { } rewards) return [];
        var row = Tree.Rows[node.Depth];
        var next = row.Branches[node.Placement.Slot]!.Nodes.Find(other => other.Placement.NodeIndex > node.Placement.NodeIndex);
        List<Mission> closing = next is null ? [.. row.Present.SelectMany(static branch => branch.Nodes).Select(static other => other.Mission)] : [];
        foreach (var other in closing.Where(static other => other.IsRunning)) rewards.AddRange(other.CompleteMission() ?? []);
        var given = Rewards.Give(rewards, "the missions of the thread of fate");
        closing.ForEach(static other => other.EndMission());
        if (next is not null) next.Mission.StartMission();
        else Open(node.Depth + 1);
        Changed();
        return given;
    }

    void InstallConfiguration(SOThreadOfFateTreeConfig chapter)
    {
        (Chapter, RawTree, _tree) = (chapter._chapter, chapter.GetTreeRawData(), null);
        Open(0);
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
