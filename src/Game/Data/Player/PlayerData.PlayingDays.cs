namespace Halvane.Game;

public sealed partial class PlayerData
{
    /// <summary>When the player was here before this visit; the minimum date on the first one.</summary>
    [JsonMapperIgnore] public DateTime CachedLastPlayingDate { get; set; }

    /// <summary>The player signs in.</summary>
    public void UpdatePlayingDays()
    {
        CachedLastPlayingDate = LastPlayingDate;
        CountPlayingDay();
    }

    /// <summary>Counts the game days on which the player is here, also those that begin while he plays.</summary>
    public void CountPlayingDay()
    {
        if (!DateTimeHelper.Instance.IsNewDaySanFranciscoTime(LastPlayingDate)) return;
        LastPlayingDate = DateTimeHelper.Instance.GetTimeNow();
        TotalPlayingDays = TotalPlayingDays.AddOneClampToMax();
        MissionHandler.SendMessage(new MissionLoginMessage((int)TotalPlayingDays));
    }

    /// <summary>Reports how long players stay: each of some numbers of game days once, when the player has come on so many before.</summary>
    public void UpdatePlayingDaysAnalytic()
    {
        var clock = DateTimeHelper.Instance;
        var (now, last) = (clock.GetUnixTimeInSecondNow(), _unixLastPlayingDateAnalytic);
        // A time that is still to come was noted by a wrong clock.
        if (last > 0 && last <= now && !clock.IsNewDaySanFranciscoTime(clock.GetServerDateTime(last))) return;
        // Whoever played before this was counted goes on from there.
        if (last == 0 && !CachedLastPlayingDate.IsMinDateTime()) _totalPlayingDaysAnalytic = TotalPlayingDays;
        if (_totalPlayingDaysAnalytic is 0 or 1 or 2 or 3 or 5 or 7 or 14)
            AnalyticEventManager.LogEvent($"playing_day_{_totalPlayingDaysAnalytic}", new Dictionary<string, string> { ["chapter_id"] = $"{DataManager.Instance.storyModeData.currentStage}" });
        _totalPlayingDaysAnalytic = _totalPlayingDaysAnalytic.AddOneClampToMax();
        _unixLastPlayingDateAnalytic = now;
        DataManager.ExecuteSave();
    }
}

/// <summary>The player has come on another day.</summary>
/// <param name="LoginCount">On so many in all.</param>
public readonly record struct MissionLoginMessage(int LoginCount) : IMissionMessage;
