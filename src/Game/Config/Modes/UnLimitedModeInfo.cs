using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>The rules of a run without end, whose enemies grow stronger wave after wave.</summary>
public partial class UnLimitedModeInfo : GamePlayModeInfo
{
    public string pathOfWaveLeader = "";
    public EndlessModeGenerator endlessModeGenerator = new();

    public bool usingSigmoidHpLevel = true;
    public RandomValue endlessModeHPLevelGenerator = new();
    public float coefficient = 72;
    public float coefficientExponent = 0.1f;
    public float startOffset = -120;
    public float stepOffset = 4;

    public EndlessStageContainer? defaultStageContainer;
    public List<EndlessStageContainerWithElement> listStageContainerWithElement = [];

    [JsonIgnore]
    public EndlessStageContainer? currentStageContainer;

    public override TypeGamePlay myType => TypeGamePlay.Endless;

    public override string currentPathOfWaveLeader => pathOfWaveLeader;

    [JsonIgnore]
    public EndlessStageContainer? CurrentStageContainer => currentStageContainer ?? defaultStageContainer;

    [JsonIgnore]
    public List<EndlessStageInfo> EndlessStagesInfo => [];

    public void SetStageContainer(ICharacterController.Element element) { }

    public bool IsHaveLoopStage() => false;

    public bool GetIsNeedToRefreshLimitAndMagicChest(int stage) => false;
}

/// <summary>The stages of an endless run, in the order in which they are played, and their bosses.</summary>
public sealed class EndlessStageContainer
{
    public List<PathOfEndLessStagesInfo>? pathsOfEndlessStagesInfo;

    /// <summary>Whether each stage has bosses of its own.</summary>
    public bool isBossCorrespondingWithStage = true;
    public List<BossStageInfo>? bossStageInfo;
}

/// <summary>A stage of an endless run.</summary>
public sealed class PathOfEndLessStagesInfo
{
    public EndlessStageInfo? endlessStageInfo;

    /// <summary>Whether it comes again after the last one.</summary>
    public bool canLoop;
}

/// <summary>The stages of a season that favours an element.</summary>
public sealed class EndlessStageContainerWithElement
{
    public ICharacterController.Element Element;
    public EndlessStageContainer? StageContainer;
}
