namespace Halvane.Game;

/// <summary>When players are asked how they like the game: after a won battle, a few times in all, and never again once they have said it.</summary>
public sealed class RemindRatingData : IDaily
{
    public const int MAX_REMIND_COUNT = 3, MIN_PLAY_COUNT = 3;

    const int MAX_HIGH_SCORES = 3;

    /// <summary>New records in the league since the game began or the player last turned away, and how many of them count.</summary>
    public int timeGetHighScore, maxTimeGetHighScoreInEndLessMode = MAX_HIGH_SCORES;

    /// <summary>How often the player was asked.</summary>
    public int remindCount;

    /// <summary>Whether he was in this run of the game.</summary>
    public bool _hasShownRating;

    public bool HasRated, HasFirstTimeRating;

    /// <summary>The day's wins when he was last asked, or when the game began.</summary>
    public int LastRegisterWinCount;

    /// <summary>What he has given.</summary>
    public int RateStar;

    static DataManager Player => DataManager.Instance;

    internal static bool IsPassedUnlockMap => Player.storyModeData.currentMap >= GameInformation.instance.unlockRatingLevel;

    bool HasWinMinRound => Player.PlayerSessionData.WinCount - LastRegisterWinCount is > 0 and var won && won % MIN_PLAY_COUNT == 0;

    /// <summary>Whether now is the time to ask. Then the player counts as asked.</summary>
    public bool CanShowPopupRemindRating()
    {
        // Nobody is asked anything on the evening on which the story ends.
        if (HasRated || HomeScenery.IsEvening || !IsPassedUnlockMap || !Player.PlayerSessionData.IsLastRoundWin) return false;
        if (HasFirstTimeRating && (_hasShownRating || remindCount >= MAX_REMIND_COUNT || !HasWinMinRound || !Player.DidFinishedTutorial)) return false;
        remindCount++;
        (HasFirstTimeRating, _hasShownRating, LastRegisterWinCount) = (true, true, Player.PlayerSessionData.WinCount);
        return true;
    }

    /// <summary>The player has come home for the first time in this run of the game.</summary>
    public void ResetOnFirstHomescreen()
    {
        RateLater();
        (_hasShownRating, LastRegisterWinCount) = (false, Player.PlayerSessionData.WinCount);
    }

    /// <summary>He has turned away.</summary>
    public void RateLater() => (maxTimeGetHighScoreInEndLessMode, timeGetHighScore) = (MAX_HIGH_SCORES, 0);

    public void AddTimeGetHighScoreInEndLessMode() => timeGetHighScore = Math.Min(timeGetHighScore + 1, maxTimeGetHighScoreInEndLessMode);

    /// <summary>The day's wins begin anew too.</summary>
    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => LastRegisterWinCount = 0;
}
