using Halvane.Game.Battle;

namespace Halvane.Game;

// The end of a battle in the Dungeon. Its stars decide how much the ship gets of what it can win there.
public sealed partial class WebserviceHelper
{
    public void PostScoreDungeonMode(
        string gameId, float gameDuration, float clientTime, int currentMap, CollectionInfo collectionInGame, bool isWin,
        Answered<WSPostScoreShipDungeonV2Response>? onFinished)
    {
        var answer = new WSPostScoreShipDungeonV2Response();
        if (StorageHelper.Instance.GetStorage<ShipDungeonV2Storage>() is { Data: { } progress } dungeon
            && dungeon.CurrentListShipDungeonV2StageDetail.ElementAtOrDefault(progress.CurrentDungeonStageIndex) is { } stage)
        {
            var ship = dungeon.CurrentMountType;
            var passed = stage.ListPassedChallenges;
            // Who gives up keeps none.
            answer.stars = isWin ? new([.. passed]) : new();
            if (isWin && progress.TodayAttempt > 0)
            {
                // Who wins without a star still gets what the first one brings.
                var quantity = stage.GetRewardQuantityForChallenge(Math.Max(0, passed.Count(star => star) - 1));
                progress.RegisterUsedShip(ship);
                answer.rewards = Rewards.Give(progress.RewardsOf(ship, progress.CurrentDungeonStageIndex).Select(item => new WSRewardData(item, quantity)), "a battle");
            }
            var record = progress.DungeonOf(ship).StageAt(progress.CurrentDungeonStageIndex);
            answer.highScore = record._highScore;
            record._highScore = Math.Max(record._highScore, collectionInGame.score);
        }
        onFinished?.Invoke(true, null, answer);
    }
}
