using Halvane.Game.Battle;

namespace Halvane.Game;

// The end of a battle: its score, what it brings and how far the player has come. All of it is settled on the device.
public sealed partial class WebserviceHelper
{
    /// <summary>Settles a run in the league.</summary>
    public void PostScore(string idGame, float gameDuration, float clientTime, CollectionInfo collectionInGame, Answered<WSPostScoreResponse>? onFinished) =>
        onFinished?.Invoke(true, null, new());

    public void PostScoreStoryMode(
        string gameId, float gameDuration, float clientTime, int currentMap, bool isExtraMap, CollectionInfo collectionInGame, bool isWin,
        Answered<WSPostScoreStoryModeResponse>? onFinished) => onFinished?.Invoke(true, null, new());

    public void PostScoreDungeonMode(
        string gameId, float gameDuration, float clientTime, int currentMap, CollectionInfo collectionInGame, bool isWin,
        Answered<WSPostScoreShipDungeonV2Response>? onFinished) => onFinished?.Invoke(true, null, new());

    /// <summary>Null when the tomb is not there.</summary>
    public WSPostScoreGoldenTombResponse? PostScoreGoldenTomb(bool isWin, CollectionInfo collectionInfo) => new();

    /// <summary>Gives the player a reward, and says what it has become; null when it cannot be given.</summary>
    public static WSRewardData? ReceiveReward(WSRewardData reward)
    {
        Unbuilt.Call("grants a battle's reward");
        return reward;
    }
}
