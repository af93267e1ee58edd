namespace Halvane.Game;

/// <summary>A mission, and where it is sewn onto the tree.</summary>
public sealed class ThreadOfFateNodeData
{
    public Mission Mission = new();
    public NodePlacement Placement = new();

    /// <summary>Its row; the lowest is 0.</summary>
    public int Depth;

    /// <summary>The player has gone another way.</summary>
    public bool IsClosed => Mission is { IsEnded: true, IsCompleted: false };

    public sealed class NodePlacement
    {
        public enum BranchPosition { Left = -1, Middle = 0, Right = 1 }

        public BranchPosition Position;

        /// <summary>Its place along its branch; the first is 0.</summary>
        public int NodeIndex;

        public int Slot => (int)Position + 1;
    }
}
