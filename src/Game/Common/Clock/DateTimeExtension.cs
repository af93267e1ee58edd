namespace Halvane.Game;

/// <summary>Steps through the calendar for days that turn some hours after midnight.</summary>
public static class DateTimeExtension
{
    extension(DateTime value)
    {
        /// <summary>Whether it stands for no date.</summary>
        public bool IsMinDateTime() => value == DateTime.MinValue;

        public DateTime NextDay(TimeSpan offset = default) => value.Shifted(offset).Date.AddDays(1) + offset;

        /// <summary>The next Monday.</summary>
        public DateTime NextStartOfWeek(TimeSpan offset = default)
        {
            var day = value.Shifted(offset).Date;
            return day.AddDays(7 - ((int)day.DayOfWeek + 6) % 7) + offset;
        }

        public DateTime NextStartOfMonth(TimeSpan offset = default)
        {
            var day = value.Shifted(offset).Date;
            return day.AddDays(1 - day.Day).AddMonths(1) + offset;
        }

        DateTime Shifted(TimeSpan offset)
        {
            if (offset.Duration() > TimeSpan.FromDays(1)) Log.Error("Offset should be within 1 day!");
            return value - offset;
        }
    }
}
