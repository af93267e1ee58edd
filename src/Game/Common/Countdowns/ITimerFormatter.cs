namespace Halvane.Game;

/// <summary>Writes how much time is left.</summary>
public interface ITimerFormatter
{
    string ToTime(TimeSpan timeSpan);
}

/// <summary>The largest unit alone: 2d, 5h, 7m or 45s.</summary>
public sealed class TimerAdaptiveDHMSFormatter : ITimerFormatter
{
    public string ToTime(TimeSpan timeSpan) => Writing.Roughly(timeSpan);
}

/// <summary>53:07:09, and 07:09 in the last hour.</summary>
public class TimerHHMMSSNonLabelFormatter : ITimerFormatter
{
    public virtual string ToTime(TimeSpan timeSpan) =>
        (timeSpan.TotalHours >= 1 ? $"{(int)timeSpan.TotalHours:00}:" : "") + $@"{timeSpan:mm\:ss}";
}

/// <summary>2d, and 05:07:09 on the last day.</summary>
public sealed class TimerAdaptiveDaysWithNonLabelHHMMSSFormatter : TimerHHMMSSNonLabelFormatter
{
    public override string ToTime(TimeSpan timeSpan) => timeSpan.Days > 0 ? Writing.Roughly(timeSpan) : base.ToTime(timeSpan);
}
