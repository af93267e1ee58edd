using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// The end of a run in the league: perhaps an egg, a piece of the way to the daily gift box, and a place on the board.
public sealed partial class WebserviceHelper
{
    public void PostScore(string idGame, float gameDuration, float clientTime, CollectionInfo collectionInGame, Answered<WSPostScoreResponse>? onFinished)
    {
        var answer = new WSPostScoreResponse
        {
            highScore = DataManager.Instance.bestScoreInWeek2,
            egg = collectionInGame.numberOfEgg > 0 && DataManager.Instance.inventoryData.eggStoreData.canAddEgg ? DrawEgg() : none,
            rewardData = FillGiftBox(collectionInGame.TotalNumberOfMonstersKilled),
        };
        KeepBestTeam(collectionInGame.score);
        PostBestTeam().Forget();
        onFinished?.Invoke(true, null, answer);
    }

    static ItemInfo.ItemID DrawEgg()
    {
        var rules = GameInformation.instance;
        var hasPerk = DataManager.Instance.playerData.hasEggChangeDropRateSeasonPerk;
        return Weightable.Pick(rules.endlessModeInfo.eggDropInfos, Weight)?.eggId ?? none;

        float Weight(EggDropInfo egg) => (hasPerk, egg.eggId) switch
        {
            (true, silverEgg) => rules.eggSilverWeightOverrideValue,
            (true, goldEgg) => rules.eggGoldWeightOverrideValue,
            (true, MagicalEgg) => rules.eggMagicalWeightOverrideValue,
            (true, SuperMagicalEgg) => rules.eggSuperMagicalWeightOverrideValue,
            _ => egg.weight,
        };
    }

    static WSEndlessModeRewardData FillGiftBox(int monsters)
    {
        var (box, state) = (GameInformation.instance.endlessModeInfo.dailyBattleGiftBoxInfo, DataManager.Instance.EndlessModeRewardData);
        var answer = new WSEndlessModeRewardData { canGetCurrentReward = state.receivedRewardToday < box.MaxGiftRemote };
        if (answer.canGetCurrentReward)
        {
            (answer.limitPoint, answer.startPoint) = (box.limitPoint, state.currentPoint);
            answer.endPoint = state.currentPoint = Math.Min(state.currentPoint + monsters, box.limitPoint);
            if (answer.endPoint == box.limitPoint)
            {
                MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.OpenBattleGiftBox, 1));
                state.currentPoint = 0;
                state.receivedRewardToday++;
                answer.rewards = Rewards.GiveFound(box.GenerateRewards(), "a battle");
            }
        }
        answer.canGetMoreReward = state.receivedRewardToday < box.MaxGiftRemote;
        answer.rewardAvailableTimeLeft = (int)DateTimeHelper.Instance.RemainTimeNextDayInSanFranciscoTime.TotalSeconds;
        return answer;
    }

    /// <summary>Remembers who has flown the best run that the league's server doesn't know yet.</summary>
    static void KeepBestTeam(int score)
    {
        var data = DataManager.Instance;
        if (data.cachedBestTeam is { } best && best.score >= score) return;
        data.cachedBestTeam = WSLeaderBoardItem.OfPlayer(score);
        data.cachedBestTeam.listIAP = [.. data.playerData.listPurchasedIAP ?? []];
    }

    /// <summary>Puts the best team that waits for it on the league's board, as long as the league lasts.</summary>
    public async Task PostBestTeam()
    {
        var data = DataManager.Instance;
        if (!Internet.Current.IsReachable || data.cachedBestTeam is null || DateTimeHelper.Instance.GetTimeNow() >= data.leaderboardDataV2.leagueEndDate) return;
        if (!await LeagueAccount.Tell() || DataManager.Instance != data || data.cachedBestTeam is not { } team) return;
        PostScoreOffline(data.playerData.level, team, (ok, _, _) =>
        {
            // A better one may have come while this one was on its way.
            if (ok && data.cachedBestTeam == team) data.cachedBestTeam = null;
        });
    }
}
