namespace Halvane.Game;

/// <summary>The player's missions.</summary>
public sealed partial class MissionData;
