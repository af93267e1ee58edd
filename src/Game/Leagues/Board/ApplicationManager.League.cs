namespace Halvane.Game;

// The league's board: the server's rows, filled up on the device. It lives on while the scenes change.
public sealed partial class ApplicationManager
{
    Action<LeaderboardDataV2>? onLoadLeaderboardFinished;
    int boardsAsked;

    /// <summary>Fetches the board, or makes one up where no server answers, and hands over the league's record once.</summary>
    public void CheckAndLoadLeaderboard(Action<LeaderboardDataV2> onFinished)
    {
        onLoadLeaderboardFinished = onFinished;
        var turn = ++boardsAsked;
        if (IsInternetOff) StartRoutine(GenerateLeaderboard(null, turn));
        else
            WebserviceHelper.Instance.LoadLeagueLeaderboardV2(DataManager.Instance.bestScoreInWeek2, Device.Id, DataManager.Instance.playerData.socialId, AppVersion,
                (_, _, answer) => StartRoutine(GenerateLeaderboard(answer, turn)));
    }

    /// <summary>Whoever has gone is not called any more.</summary>
    public void ClearLoadLeaderboardOnFinishedCallback() => onLoadLeaderboardFinished = null;

    async Routine GenerateLeaderboard(WSLeagueLeaderboardV2Response? answer, int turn)
    {
        await NextFrame;
        var league = DataManager.Instance.leaderboardDataV2;
        league.InitValueOfflineIfNeeded();
        if (answer?.leagueId is { Length: > 0 }) league.Follow(answer);
        var board = LeagueBoard.Of(answer);
        var filling = board.Fill(league.leaderboards ?? [], league.npcs ?? []);
        await Until(() => filling.IsCompleted);
        // The board is exchanged only when it is whole, and by the last one who asked.
        if (turn != boardsAsked) return;
        if (filling.Exception is { } fault) ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
        league.leaderboards = board.Finish();
        var finished = onLoadLeaderboardFinished;
        onLoadLeaderboardFinished = null;
        finished?.Invoke(league);
    }
}
