namespace Halvane.Game;

// Tells once a second how long the game day, week and month last, and when a new day has begun.
public sealed partial class DateTimeHelper
{
    Routine turning;
    IDisposable? seasonPassClock;

    /// <summary>The game's seconds when its timers were last set up.</summary>
    public double StartGameTimestamp { get; private set; }

    /// <summary>Starts the game's day over: after the player's data was read, and after another account's has taken its place.</summary>
    public void SetupTimers()
    {
        SaveCurrentDateLogin(GetTimeNow());
        turning.Stop();
        StartRoutine(turning = TellTheTime());
        seasonPassClock ??= MessageBroker.Default.Subscribe<MsgOnClockSanFranciscoTime>(this, _ => HandleSeasonPassClock());
        StartGameTimestamp = GetTotalsSecondNow();
    }

    async Routine TellTheTime()
    {
        var (day, week, month) = (NextResetDaySanFranciscoTime, NextResetWeekSanFranciscoTime, NextResetMonthSanFranciscoTime);
        while (true)
        {
            try
            {
                var now = GetTimeNowSanFrancisco();
                // A clock that was ahead until the network set it right must not put off the next day.
                var isNewDay = Turns(now, now.NextDay(OffsetResetTimeSanFrancisco), ref day, out var toDay);
                var isNewWeek = Turns(now, now.NextStartOfWeek(OffsetResetTimeSanFrancisco), ref week, out var toWeek);
                var isNewMonth = Turns(now, now.NextStartOfMonth(OffsetResetTimeSanFrancisco), ref month, out var toMonth);
                MessageBroker.Default.Publish(new MsgOnClockSanFranciscoTime(toDay, toWeek, toMonth));
                if (isNewDay)
                {
                    MessageBroker.Default.Publish(new MsgOnNewDateSanFranciscoTime(isNewDay, isNewWeek, isNewMonth));
                    SaveCurrentDateLogin(GetTimeNow());
                }
            }
            catch (Exception fault)
            {
                // Whoever fails at one turn of the day must not keep all others from the next.
                ExceptionLogger.LogException(fault);
            }
            await RealSeconds(1);
        }

        static bool Turns(DateTime now, DateTime next, ref DateTime awaited, out double seconds)
        {
            var turned = now >= awaited;
            seconds = turned ? 0 : (next - now).TotalSeconds;
            awaited = next;
            return turned;
        }
    }

    /// <summary>Tells how long the season and its weeks still last, and begins the next one when it is over.</summary>
    static void HandleSeasonPassClock()
    {
        if (DataManager.Instance is not { playerData: { } player } data) return;
        var season = player.SeasonPass;
        if (season.IsOutDate())
        {
            if (data.IsValidating || !season.CanTurn) return;
            data.ValidatePreSeasonPassData();
            MessageBroker.Default.Publish(new MsgConsumeResetFlagSeasonPass());
            return;
        }
        MessageBroker.Default.Publish(new MsgOnCountdownSeasonPassTimeSpan(season.GetRemainTime()));
        for (var week = 1; week <= season.GetMaxWeekCount(); week++)
            MessageBroker.Default.Publish(new MsgOnCountdownWeeklyMissionTimeSpan(week, season.GetWeekRemainTime(week)));
    }
}
