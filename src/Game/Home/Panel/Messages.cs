namespace Halvane.Game;

/// <summary>Asks for the home panel; answered once it has started.</summary>
public readonly record struct MsgOnHomePanelInitialized(Subject<HomePanelController> Response);

/// <summary>From where a ship was tried out.</summary>
public enum DemoOriginScreen { None, MountDetail, StarterPack, MountShardPack, FortuneTreeBingo }

/// <summary>The player is back from a trial flight and wants to see again what led to it.</summary>
public readonly record struct DemoReturnScreenMessage(DemoOriginScreen Screen);
