using Halvane.Game.Battle;

namespace Halvane.Game;

// The end of a battle of the story or the Golden Tomb: its score and what it brings.
public sealed partial class WebserviceHelper
{
    public void PostScoreStoryMode(
        string gameId, float gameDuration, float clientTime, int currentMap, bool isExtraMap, CollectionInfo collectionInGame, bool isWin,
        Answered<WSPostScoreStoryModeResponse>? onFinished)
    {
        var story = DataManager.Instance.storyModeData;
        // It only shows where the ship is sold.
        if (GameSetting.IsTrial)
        {
            onFinished?.Invoke(true, null, new() { promptIap = OfferOfLentShip(story) });
            return;
        }
        var record = isExtraMap ? story.GetExtraMapData(currentMap) : story.ListMapData?.ElementAtOrDefault(currentMap);
        var answer = new WSPostScoreStoryModeResponse();
        if (record is not null)
        {
            answer.highScore = record.GetHighScore();
            record.SetHighScore(Math.Max(answer.highScore, collectionInGame.score));
        }
        if (isWin)
        {
            answer.rewards = isExtraMap ? RewardsOfNewStars(record) : RewardsOfFirstWin(story);
        }
        else
        {
            record?.LogLoseAttempt();
            DataManager.Instance.shopData.OnLost();
            DataManager.ExecuteSave();
        }
        if (isWin) answer.promptIap = OfferOfLentShip(story);
        onFinished?.Invoke(true, null, answer);
    }

    /// <summary>Null where the tomb is not there.</summary>
    public WSPostScoreGoldenTombResponse? PostScoreGoldenTomb(bool isWin, CollectionInfo collectionInfo)
    {
        if (StorageHelper.Instance.GetStorage<GoldenTombStorage>() is not { } tomb) return null;
        var answer = new WSPostScoreGoldenTombResponse { highScore = collectionInfo.score };
        if (isWin)
        {
            if (tomb.SelectedMapInfo is { rewards: { Count: > 0 } rewards }) answer.rewards = Rewards.Give(rewards, "a battle");
            tomb.HandleAfterSubmitScoreGoldenTomb();
            tomb.Save();
        }
        DataManager.ExecuteSave();
        return answer;
    }

    /// <summary>Null unless it was the player's next stage that was won.</summary>
    static List<WSRewardData>? RewardsOfFirstWin(StoryModeData story) =>
        story.currentMapSelected == story.currentMap ? Rewards.Give(story.mapInfoSelected?.rewards ?? [], "a battle") : null;

    /// <summary>Each star of an extra stage has rewards of its own. Null when it has all of them.</summary>
    static List<WSRewardData>? RewardsOfNewStars(MapStoryModeData? record)
    {
        if (record is null || record.GetStarAmount() >= 3) return null;
        var rewards = DataManager.Instance.storyModeData.mapInfoSelected?.exRewards ?? [];
        var objectives = GamePlayManager.Instance?.CurrentStoryMapInfo?.ListObjectives ?? [];
        return
        [
            .. from star in record.GetMapStarData().GetStars().Zip(rewards, objectives)
               where !star.First && GameplayObjectiveUtilities.VerifyObjective(GamePlayManager.Instance!, star.Third)
               from reward in Rewards.Give(star.Second, "a battle")
               select reward
        ];
    }

    /// <summary>What the store sells a ship as that the battle has lent and the player could have.</summary>
    static string OfferOfLentShip(StoryModeData story)
    {
        var ships = DataManager.Instance.mountData;
        var lent = GameSetting.IsDemoShip ? ships.currentMountDetail.mountType : story.mapInfoSelected?.ShipTrialType ?? default;
        // Whoever joins by the story is not sold some wins before that.
        return ships.GetMountDetail(lent) is { hasSummoned: false, IsHiddenByApeparSegments: false, myInfo: { CurrentStageUnlockData.IsEnabled: false } ship }
            ? ship.CurrentIAPUnlockData.ProductId : "";
    }
}
