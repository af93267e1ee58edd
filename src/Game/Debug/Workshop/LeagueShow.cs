using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A player comes back from a run in the league that has led past others, and into higher leagues.</summary>
public sealed class LeagueShow : Component
{
    const int Score = 8000;

    public static readonly Template Template = new("Workshop/League", () => new SceneObject { new LeagueShow() });

    /// <summary>The first visit after a season has ended.</summary>
    public static readonly Template SeasonOver = new("Workshop/SeasonOver", () => new SceneObject { new LeagueShow { isSeasonOver = true } });

    bool isSeasonOver;

    protected override void OnStart() => QuickStart.Advance(12, () =>
    {
        var (data, league) = (DataManager.Instance, DataManager.Instance.leaderboardDataV2);
        data.needShowEndlessModeTutorial = false;
        league.InitValueOfflineIfNeeded();
        league.leaderboards = [.. league.npcs!.TakeLast(16), WSLeaderBoardItem.OfPlayer(0)];
        foreach (var (i, row) in league.leaderboards.Index()) row.rank = i + 1;
        if (isSeasonOver) (league.hasReward, league.scoreOfLastLeague, data.mainMenuDefaultScreen) = (true, Score, MainMenuDefaultScene.Endless);
        else
        {
            (GameSetting.gamePlayMode, data.bestScoreInWeek2) = (GameSetting.GamePlayMode.Endless, Score);
            var change = UtilitiesForGamePlayManager.GenerateRankChanged(league.leaderboards, Score);
            league.isRankedUp = true;
            data.dataSubmitScoreEndlessMode = new(data.mountData.currentMountDetail, null, null, new(), new() { score = Score, basicGold = 320 }, null, null, change, null);
        }
        Scenes.Current.Load(MainMenuScreenController.Scene);
    });
}
