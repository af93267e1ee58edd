using Halvane.Game.Battle;

namespace Halvane.Game;

// What the last battle has left for the results.
public sealed partial class DataManager
{
    /// <summary>Null once it was seen, and where there was no battle.</summary>
    [JsonMapperIgnore] public IBattleResult? BattleResult;

    public DataSubmitScoreEndlessMode? dataSubmitScoreEndlessMode { get => BattleResult as DataSubmitScoreEndlessMode; set => BattleResult = value; }

    public DataSubmitScoreStoryMode? dataSubmitScoreStoryMode { get => BattleResult as DataSubmitScoreStoryMode; set => BattleResult = value; }

    public DataSubmitScoreDungeonMode? dataSubmitScoreShipDungeonV2 { get => BattleResult as DataSubmitScoreDungeonMode; set => BattleResult = value; }

    public DataSubmitScoreGoldenTomb? dataSubmitScoreGoldenTomb { get => BattleResult as DataSubmitScoreGoldenTomb; set => BattleResult = value; }

    public DataSubmitScoreBossRaid? dataSubmitScoreBossRaid { get => BattleResult as DataSubmitScoreBossRaid; set => BattleResult = value; }

    public DataSubmitScoreDungeonEvent? dataSubmitScoreDungeonEvent { get => BattleResult as DataSubmitScoreDungeonEvent; set => BattleResult = value; }

    public bool HasBattleResult => BattleResult is not null;

    public void ForgetBattleResults() => BattleResult = null;
}
