namespace Halvane.Game;

/// <summary>Counts down to a server time and hands over what is left as a text, once a second.</summary>
public sealed class CountdownTimerFormatter(ITimerFormatter? formatter = null, Action? onEndCountdown = null, Action<string?>? onClockPerSecond = null)
{
    Routine counting;

    /// <summary>Begins to count; the first text comes within the call. One that counts already goes on, unless it is forced to begin anew.</summary>
    public void StartCountdown(DateTime timeEnd, bool isForcedReset = false)
    {
        if (counting.IsRunning && !isForcedReset) return;
        counting.Stop();
        Background.Start(counting = Count(timeEnd));
    }

    public void StopCountdown() => counting.Stop();

    async Routine Count(DateTime end)
    {
        await CountSeconds(end, left => onClockPerSecond?.Invoke(formatter?.ToTime(left)));
        // Over before it says so: who hears it may want to begin the next one.
        counting = default;
        onEndCountdown?.Invoke();
    }

    /// <summary>
    /// Tells the whole seconds until a server time, each when it begins. They are worked out from the clock every time, so
    /// that they are right too after the game has stood still.
    /// </summary>
    internal static async Routine CountSeconds(DateTime end, Action<TimeSpan> tell)
    {
        while (true)
        {
            var left = (end - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds;
            // A second that has begun counts in full; waits end a hair early or late.
            var seconds = Math.Ceiling(left - 0.02);
            if (seconds <= 0) return;
            tell(TimeSpan.FromSeconds(seconds));
            await RealSeconds((float)(left - seconds + 1));
        }
    }
}
