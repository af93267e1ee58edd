using static Halvane.Game.ThreadOfFateNodeData;

namespace Halvane.Game;

/// <summary>A chapter of the event's missions, as the season's table has it: rows from the roots up.</summary>
/// <param name="_chapter">The first is 0.</param>
public sealed record SOThreadOfFateTreeConfig(int _chapter, SOThreadOfFateTreeConfig.Row[] _rows)
{
    public sealed record Row(SOThreadOfFateNodeConfig[] Nodes);

    /// <summary>Its missions, all of them still closed.</summary>
    public ThreadOfFateNodeData[] GetTreeRawData() => [.. _rows.Index().SelectMany(static row => row.Item.Nodes.Select(node => node.GetNodeData(row.Index)))];
}

/// <param name="_objective">What it asks for, by its name in the table of objectives.</param>
public sealed record SOThreadOfFateNodeConfig(string _objective, List<WSRewardSerializeData> _rewards, NodePlacement Placement)
{
    public ThreadOfFateNodeData GetNodeData(int depth) => new() { Mission = new(_objective, [.. _rewards.Select(GoldWorth.Grown)]), Placement = Placement, Depth = depth };
}
