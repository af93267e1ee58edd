using Halvane.Game.Battle;

namespace Halvane.Game;

// What the last battle has left for the results. Only the one of its mode is there.
public sealed partial class DataManager
{
    [JsonMapperIgnore] public DataSubmitScoreEndlessMode? dataSubmitScoreEndlessMode;
    [JsonMapperIgnore] public DataSubmitScoreStoryMode? dataSubmitScoreStoryMode;
    [JsonMapperIgnore] public DataSubmitScoreDungeonMode? dataSubmitScoreShipDungeonV2;
    [JsonMapperIgnore] public DataSubmitScoreGoldenTomb? dataSubmitScoreGoldenTomb;
    [JsonMapperIgnore] public DataSubmitScoreBossRaid? dataSubmitScoreBossRaid;
    [JsonMapperIgnore] public DataSubmitScoreDungeonEvent? dataSubmitScoreDungeonEvent;

    public bool HasBattleResult =>
        (dataSubmitScoreEndlessMode ?? dataSubmitScoreStoryMode ?? dataSubmitScoreShipDungeonV2 ?? dataSubmitScoreGoldenTomb ?? dataSubmitScoreBossRaid ?? (object?)dataSubmitScoreDungeonEvent) is not null;

    public void ForgetBattleResults()
    {
        (dataSubmitScoreEndlessMode, dataSubmitScoreStoryMode, dataSubmitScoreShipDungeonV2) = (null, null, null);
        (dataSubmitScoreGoldenTomb, dataSubmitScoreBossRaid, dataSubmitScoreDungeonEvent) = (null, null, null);
    }
}
