namespace Halvane.Game;

/// <summary>Once a second: how long the game day, week and month last.</summary>
public readonly record struct MsgOnClockSanFranciscoTime(double SecondsToNewDay, double SecondsToNewWeek, double SecondsToNewMonth);

/// <summary>A game day has begun while the game runs, and with it perhaps a week or a month.</summary>
public readonly record struct MsgOnNewDateSanFranciscoTime(bool IsNewDay, bool IsNewWeek, bool IsNewMonth);

/// <summary>Once a second: how long the season pass lasts.</summary>
public readonly record struct MsgOnCountdownSeasonPassTimeSpan(TimeSpan time);

/// <summary>Once a second, for each week of the season pass: when its missions open.</summary>
public readonly record struct MsgOnCountdownWeeklyMissionTimeSpan(int week, TimeSpan time);

/// <summary>The season pass has run out and was settled.</summary>
public readonly record struct MsgConsumeResetFlagSeasonPass;
