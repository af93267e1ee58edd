/*
 * Turns open, close and pause calls into spans of counted time, and keeps a period record's
 * visits, active days, play time and played modules. A stretch runs from the first open id until
 * the last is closed or the app is paused, and Since is null outside it. Open, Close and Pause
 * take the time from the caller; the spans they and Flush return are handed out once.
 */
namespace Halvane.Framework;

/// <summary>Measures how long the player is at the campaign. Who leaves it open and goes away counts for half an hour at most.</summary>
public sealed class LeaderboardActivityTracker
{
    public const long VisitGapMs = 1_800_000, StretchCapMs = 1_800_000, Minute = 60_000;

    readonly HashSet<string> open = [];

    public bool IsOpen => open.Count > 0;
    public bool IsCounting => Since is not null;
    public bool IsPaused { get; private set; }
    public IReadOnlyCollection<string> OpenIds => open;

    /// <summary>From when on nothing has been counted yet.</summary>
    public long? Since { get; private set; }
    public long StretchMs { get; private set; }

    public void Open(string? id, long nowMs)
    {
        // A second id joins the running stretch and shares its cap. While paused the id is just
        // noted, and Pause starts the stretch on return.
        if (!string.IsNullOrEmpty(id) && open.Add(id) && open.Count == 1 && !IsPaused) Start(nowMs);
    }

    public (long From, long To)? Close(string? id, long nowMs)
    {
        if (string.IsNullOrEmpty(id) || !open.Remove(id)) return null;
        var counted = Flush(nowMs);
        if (!IsOpen) Since = null;
        return counted;
    }

    /// <summary>Gives what has come together since the last time.</summary>
    public (long From, long To)? Flush(long nowMs)
    {
        if (Since is not { } since) return null;
        var counted = PendingMs(nowMs);
        (Since, StretchMs) = (Math.Max(since, nowMs), StretchMs + counted);
        // The end is since + counted, not nowMs: opened at 0 and flushed at 40 min gives 0 to 30
        // min, and a flush at 50 min gives null.
        return counted > 0 ? (since, since + counted) : null;
    }

    public (long From, long To)? Pause(bool isPaused, long nowMs)
    {
        if (isPaused == IsPaused) return null;
        IsPaused = isPaused;
        if (!isPaused)
        {
            if (IsOpen) Start(nowMs);
            return null;
        }
        var counted = Flush(nowMs);
        Since = null;
        return counted;
    }

    /// <summary>
    /// A clock that went back counts as 0, and the rest of the cap is the upper limit.
    /// </summary>
    public long PendingMs(long nowMs) => Since is { } since ? Math.Min(Math.Max(0, nowMs - since), Math.Max(0, StretchCapMs - StretchMs)) : 0;

    public void Reset()
    {
        // IsPaused is kept, so an Open after a reset in the background still waits for Pause.
        open.Clear();
        (Since, StretchMs) = (null, 0);
    }

    /// <summary>Coming back soon is the same visit.</summary>
    public static bool Visit(PeriodRecord? record, long nowMs)
    {
        if (record is null || record.LastVisit > 0 && nowMs - record.LastVisit < VisitGapMs) return false;
        record.LastVisit = nowMs;
        return true;
    }

    public static bool ActiveDay(PeriodRecord? record, long day)
    {
        if (record is null || record.LastActiveDay == day) return false;
        record.LastActiveDay = day;
        return true;
    }

    /// <summary>Gives the whole minutes that are now complete.</summary>
    public static long AddPlay(PeriodRecord? record, long ms)
    {
        if (record is null || ms < 1) return 0;
        var before = record.PlayMs;
        record.PlayMs += ms;
        // Counts minute marks passed: 59,000 ms plus 2,000 ms gives 1.
        return record.PlayMs / Minute - before / Minute;
    }

    public static bool Played(PeriodRecord? record, string? instanceId)
    {
        if (record is null || string.IsNullOrEmpty(instanceId) || (record.Played ??= []).Contains(instanceId)) return false;
        record.Played.Add(instanceId);
        return true;
    }

    void Start(long nowMs) => (Since, StretchMs) = (nowMs, 0);
}
