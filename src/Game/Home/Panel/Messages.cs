namespace Halvane.Game;

/// <summary>From where a ship was tried out.</summary>
public enum DemoOriginScreen { None, MountDetail, StarterPack, MountShardPack, FortuneTreeBingo }

/// <summary>The player is back from a trial flight and wants to see again what led to it.</summary>
public readonly record struct DemoReturnScreenMessage(DemoOriginScreen Screen);
