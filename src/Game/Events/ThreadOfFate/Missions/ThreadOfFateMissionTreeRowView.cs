using Row = Halvane.Game.ThreadOfFateMissionRuntimeData.Row;
using Branch = Halvane.Game.ThreadOfFateMissionRuntimeData.Branch;

namespace Halvane.Game;

/// <summary>A row of the tree: its buttons, the thread along each branch, and the threads that come from the row below.</summary>
public sealed class ThreadOfFateMissionTreeRowView : ScreenPart
{
    /// <summary>From one row to the next, and from one button of a branch to the next.</summary>
    public const float Gap = 246, Step = 280;

    const float Column = 260, ThreadHeight = 250, ThreadWidth = 40;

    static readonly Color Sewn = "#ff5a5f", Loose = "#cfc6e6";

    public required ThreadOfFateMissionNode[] nodes;

    public static float HeightOf(Row row) => Math.Max(0, row.LargestNodeIndex) * Step;

    /// <param name="below">Null for the lowest.</param>
    public static ThreadOfFateMissionTreeRowView Make(Row row, Row? below, Action<ThreadOfFateNodeData> tapped)
    {
        var (height, nodes) = (HeightOf(row), new List<ThreadOfFateMissionNode>());
        var view = Pane().Size(Canvas.Width, height);
        var isOpen = below is not { IsRowDone: false };
        foreach (var branch in row.Present)
        {
            foreach (var from in below?.Present ?? []) view.Holds(Thread(branch.Slot, from.Slot, isOpen && !branch.Nodes[0].IsClosed && !from.Nodes[^1].IsClosed));
            if (row.LargestNodeIndex > 0)
            {
                var sewn = height * SewnPart(branch, row.LargestNodeIndex, isOpen);
                if (sewn < height) view.Holds(Along(branch.Slot, sewn, height, Loose));
                if (sewn > 0) view.Holds(Along(branch.Slot, 0, sewn, Sewn));
            }
        }
        // Above all threads.
        foreach (var branch in row.Present)
            foreach (var node in branch.Nodes)
            {
                var prize = row.Present.Count() > 1 && node == branch.Nodes[^1] ? node.Mission.Rewards?.FirstOrDefault() : null;
                var button = ThreadOfFateMissionNode.Make(node, prize, tapped);
                nodes.Add(button);
                view.Holds(button.Centre(X(branch.Slot)).Bottom(height * PlaceOf(node, branch, row.LargestNodeIndex) - ThreadOfFateMissionNode.Diameter / 2));
            }
        return view.With(new ThreadOfFateMissionTreeRowView { nodes = [.. nodes] });
    }

    /// <summary>How high it stands in its row, from 0 to 1. Those of a shorter branch spread between the ends of the longest.</summary>
    public static float PlaceOf(ThreadOfFateNodeData node, Branch branch, int last) =>
        last == 0 ? 0 : branch.Nodes.Count > last ? (float)node.Placement.NodeIndex / last : (node.Placement.NodeIndex + 1f) / (branch.Nodes.Count + 1);

    /// <summary>As far as the thread is sewn: up to the button that the player works on.</summary>
    static float SewnPart(Branch branch, int last, bool isOpen)
    {
        if (!isOpen || branch.Nodes[0].IsClosed) return 0;
        return branch.Nodes.FindLast(static node => node.Mission.IsStarted && !node.IsClosed) is { } reached && !(reached == branch.Nodes[^1] && reached.Mission.IsCompleted)
            ? PlaceOf(reached, branch, last) : 1;
    }

    static float X(int slot) => (slot - 1) * Column;

    static Picture Along(int slot, float low, float high, Color color) =>
        Image(ThreadOfFateHelper.Art("thread-branch")).Tinted(color).Size(ThreadWidth, high - low + 24).Centre(X(slot)).Bottom(low - 12);

    /// <summary>Drawn from the upper left to the lower right, as far as the columns are apart.</summary>
    static Picture Thread(int to, int from, bool isSewn)
    {
        var apart = Math.Abs(from - to);
        var thread = Image(ThreadOfFateHelper.Art(apart switch { 0 => "thread-branch", 1 => "thread-one-over", _ => "thread-two-over" }))
            .Tinted(isSewn ? Sewn : Loose).Size(apart * Column + ThreadWidth, ThreadHeight).Centre((X(to) + X(from)) / 2).Bottom(-(Gap + ThreadHeight) / 2);
        return from < to ? thread.Mirrored() : thread;
    }
}
