using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

// What is done in battles.

public abstract class ObjectivePlayMetrics : Objective<MissionPlayMetricsMessage>
{
    /// <summary>None for any.</summary>
    public GamePlayMode TargetMode { get; init; } = GamePlayMode.None;

    public override ScreenID GoScreen => Battles.Of(TargetMode).Screen;

    protected override string Term => $"{GetType().Name}/{TargetMode}";

    protected bool Counts(GamePlayMode mode) => TargetMode == GamePlayMode.None || TargetMode == mode;
}

/// <summary>The best score of a single battle.</summary>
public sealed class ScoreObjective : ObjectivePlayMetrics
{
    public int _targetScore { get; init; }

    public override int Target => _targetScore;

    protected override int CalculateProgress(MissionPlayMetricsMessage message, int progress) => Counts(message.Mode) ? Math.Max(progress, message.Score) : progress;
}

public sealed class VictoryCountObjective : ObjectivePlayMetrics
{
    public int _targetVictoryCount { get; init; }

    public override int Target => _targetVictoryCount;

    protected override int CalculateProgress(MissionPlayMetricsMessage message, int progress) => message.IsWin && Counts(message.Mode) ? progress + 1 : progress;
}

public sealed class EliminateMonsterObjective : ObjectivePlayMetrics
{
    /// <summary>Unknown for all of them.</summary>
    public IEnemyController.TypeEnemy _typeEnemy { get; init; }

    public int _amount { get; init; }

    /// <summary>Where most of them come, if that isn't the story. They count wherever they are popped.</summary>
    public GamePlayMode MetIn { get; init; } = GamePlayMode.None;

    public override int Target => _amount;

    public override ScreenID GoScreen => TargetMode == GamePlayMode.None && MetIn != GamePlayMode.None ? Battles.Of(MetIn).Screen : base.GoScreen;

    protected override string Term => $"{nameof(EliminateMonsterObjective)}/{(_typeEnemy == IEnemyController.TypeEnemy.Unknown ? "Any" : "Kind")}";

    protected override string[] Values => _typeEnemy == IEnemyController.TypeEnemy.Unknown ? base.Values : [Writing.Amount(_amount), Texts.Get($"Foe/{_typeEnemy}/Name")];

    protected override int CalculateProgress(MissionPlayMetricsMessage message, int progress) =>
        progress + (message.DictMonsterKill is not { } popped ? 0 : _typeEnemy == IEnemyController.TypeEnemy.Unknown ? popped.Values.Sum() : popped.GetValueOrDefault(_typeEnemy));
}

/// <summary>A stage of the story, from 0; either it is won or not.</summary>
public sealed class StoryClearObjective : Objective<MissionMainStoryMessage>
{
    const int StagesOfChapter = 5;

    public int _targetStage { get; init; }

    public override int Target => _targetStage + 1;

    public override ScreenID GoScreen => ScreenID.StoryMode;

    protected override string[] Values => [$"{_targetStage / StagesOfChapter + 1}-{_targetStage % StagesOfChapter + 1}"];

    public override int GetProgressOffset() => DataManager.Instance.storyModeData.currentMap;

    public override ProgressDisplayData GetDisplayProgress(int currentProgress, int delta) => new(currentProgress >= Target ? 1 : 0, 1, currentProgress == Target ? 1 : 0);

    protected override int CalculateProgress(MissionMainStoryMessage message, int progress) => Math.Max(progress, message.MapIndex);
}
