namespace Halvane.Game;

/// <summary>The tree of a chapter: rows on top of one another, in each up to three branches, of which the player needs only one.</summary>
public sealed class ThreadOfFateMissionRuntimeData
{
    public readonly List<Row> Rows;

    public ThreadOfFateMissionRuntimeData(ThreadOfFateNodeData[] nodes)
    {
        Rows = [.. Enumerable.Range(0, nodes.Select(static node => node.Depth + 1).DefaultIfEmpty().Max()).Select(static _ => new Row())];
        foreach (var node in nodes) Rows[node.Depth].AddNode(node);
    }

    public sealed class Row
    {
        /// <summary>Left, middle and right; null where there is none.</summary>
        public readonly Branch?[] Branches = new Branch?[3];

        /// <summary>The last place of its longest branch.</summary>
        public int LargestNodeIndex { get; private set; } = -1;

        public IEnumerable<Branch> Present => Branches.OfType<Branch>();

        /// <summary>One way is enough.</summary>
        public bool IsRowDone => Present.Any(static branch => branch.IsBranchDone);

        /// <summary>Where the player can begin.</summary>
        public IEnumerable<ThreadOfFateNodeData> FindAvailableNode() => Present.Select(static branch => branch.Nodes[0]);

        public void AddNode(ThreadOfFateNodeData node)
        {
            var (slot, index) = (node.Placement.Slot, node.Placement.NodeIndex);
            var branch = Branches[slot] ??= new(slot);
            branch.Nodes.Insert(Math.Min(index, branch.Nodes.Count), node);
            LargestNodeIndex = Math.Max(LargestNodeIndex, index);
        }
    }

    public sealed class Branch(int slot)
    {
        public readonly List<ThreadOfFateNodeData> Nodes = [];

        public int Slot => slot;

        public bool IsBranchDone => Nodes[^1].Mission.IsEnded;
    }
}
