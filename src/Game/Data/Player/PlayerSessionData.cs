namespace Halvane.Game;

/// <summary>How the player's battles go today.</summary>
public sealed class PlayerSessionData : IDaily
{
    public int PlayCount, WinCount, LoseCount;

    /// <summary>Of the last battle, on whatever day it was.</summary>
    public bool IsLastRoundWin;

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => PlayCount = WinCount = LoseCount = 0;

    public void UpdatePlayStatsWhenStartGame() => PlayCount++;

    public void UpdatePlayStatsWhenEndGame(bool isWin)
    {
        IsLastRoundWin = isWin;
        if (isWin) WinCount++;
        else LoseCount++;
    }
}
