/*
 * Checks the bot settings of one period and adds a message for each rule that is broken, without
 * stopping at the first. CheckBots is the way in; it hands each group of settings to its own
 * method, and those report through Say, NeedRange and CheckRange. Missing lists are passed on as
 * empty ones, so that the count checks report them. Several limits depend on the period: whether
 * it is daily, whether the lowest score wins, whether it ranks by total, and how many players the
 * lobby has.
 */
namespace Halvane.Framework;

// What must be true of those who play against the player.
public sealed partial class LeaderboardConfig
{
    sealed partial class PeriodCheck
    {
        void CheckBots(LeaderboardPeriod period, LeaderboardBots bots)
        {
            CheckActivity(bots.Activity ?? []);
            CheckFreshness(bots.Freshness);
            CheckStrength(bots.StrengthCurve ?? []);
            CheckRatios(bots.Ratios ?? [], period.IsLowest);
            if (bots.SpreadPercent is < 0 or > MaxSpreadPercent) Say($"the settle score spread must be 0–{MaxSpreadPercent} %");
            // A floor on a lowest board is refused whatever its value. Elsewhere null means off,
            // and it passes the second test because null < 1 is false.
            if (bots.FloorValue is not null && period.IsLowest) Say("Best (lowest) has no score floor");
            else if (bots.FloorValue < 1) Say("the score floor must be a whole number of 1 or more (empty = off)");
            // Run on and react are optional as a whole: null turns them off and isn't reported.
            // Once present, their own fields are required.
            if (bots.RunOn is { } runOn) CheckRunOn(runOn, period.RankBy == LeaderboardPeriod.RankTotal);
            if (bots.React is { } react) CheckReact(react);
            // On a lowest board a start of 0 % is refused. The bot types below are held to the
            // same limit.
            var least = period.IsLowest ? 1 : 0;
            CheckTypes(bots.Types ?? [], least);
            NeedRange("the bot start score", bots.StartPercent, least, 100);
            NeedRange("the bot play interval", bots.IntervalMinutes, MinIntervalMinutes, null);
            // A daily board allows 0 to 1439 minutes, so that the first play falls within the day.
            // A null upper limit means none.
            NeedRange("the bot first play", bots.FirstPlayMinutes, 0, isDaily ? DayMinutes - 1 : null);
            // Null is an error here, as 0 is the way to say off. From 1 to 5 is refused because
            // the last 5 minutes are fixed, so 6 is the least that works; a daily board also
            // refuses 1440 and up.
            if (bots.SettleLockMinutes is null or < 0) Say("the settle lock must be 0 (off) or more minutes");
            else if (bots.SettleLockMinutes is > 0 and <= JumpGuardMinutes)
                Say($"the settle lock must be 0 (off) or above {JumpGuardMinutes} minutes (the last {JumpGuardMinutes} are fixed)");
            else if (isDaily && bots.SettleLockMinutes >= DayMinutes) Say($"the settle lock must be under a day ({DayMinutes} minutes)");
        }

        void CheckActivity(List<ActivityLink?> rows)
        {
            if (rows.Count > MaxActivityLinks) Say($"at most {MaxActivityLinks} activity rows");
            for (var i = 0; i < rows.Count; i++)
            {
                var where = $"activity row {i + 1}";
                if (rows[i] is not { } row)
                {
                    Say(where, "empty");
                    continue;
                }
                // The first arm that fits gives the one message. The count of sources must stay on
                // top, because the arms after it look at one source each and would blame a detail
                // in a row that has two. A pattern such as Source.IsNumber: false doesn't match
                // when Source is null, so these arms skip the sources that aren't set.
                var problem = row switch
                {
                    { SourceCount: not 1 } => "count one thing: a module's number, an item a module gives, an event source, a game signal or a player field",
                    { Source: { } source } when !ValueSource.IsBlank(source.Item) => "count a module's number, not an item",
                    { Source.IsNumber: false } => "pick the module and the number it sends",
                    { Earned.IsSet: false } => "pick the module and the item it gives",
                    { Event: { } id } when !ActivityLink.IsKnownEvent(id) => $"unknown event source '{id}'",
                    { Event: ActivityLink.EventActiveDays } when isDaily => "active days count on Season only (a day has one)",
                    { Signal: { } signal } when string.IsNullOrWhiteSpace(signal) => "the signal is empty",
                    { Player: { } field } when string.IsNullOrWhiteSpace(field) => "the player field is empty",
                    _ => null,
                };
                if (problem is not null) Say(where, problem);
                // The two sides are equal when both are missing or both are set, so this asks for
                // exactly one of them. It runs even if the source was wrong, so a row can give
                // several messages.
                if (row.FullAt is null == row.Check is null) Say(where, "either Full at (progress) or a check");
                else if (row.FullAt < 1) Say(where, "Full at must be 1 or more");
                else if (row.Check is { } check)
                {
                    if (!ActivityCheck.IsKnownOp(check.Op)) Say(where, "the check needs ≥, ≤ or =");
                    if (check.Value is null or < 0) Say(where, "the check needs a whole value of 0 or more");
                }
                if (row.Weight < 1) Say(where, "the weight must be 1 or more");
            }
        }

        void CheckFreshness(Freshness? freshness)
        {
            if (freshness is null) Say("Player Freshness is missing (grace 0 turns it off)");
            else if (freshness.GraceMinutes is null or < 0) Say("the grace must be 0 minutes or more (0 = off)");
            else if (freshness.GraceMinutes > 0)
            {
                // A missing fade length counts as 0 and is reported. With a grace of 0 this block
                // is skipped, so leftover values don't matter while the fade is off.
                if ((freshness.DecayMinutes ?? 0) < 1) Say("the fade must last 1 minute or more");
                if (freshness.FloorPercent is not (>= 1 and <= 99)) Say("the floor must be 1–99 %");
            }
        }

        void CheckStrength(List<StrengthPoint?> points)
        {
            if (points.Count is < 1 or > MaxCurvePoints) Say($"the Activity → Bot strength table needs 1–{MaxCurvePoints} points");
            // The last point that wasn't empty, so order is checked across gaps. While it is null
            // the comparisons with it are false, and the first point has nothing to be measured
            // against.
            StrengthPoint? before = null;
            for (var i = 0; i < points.Count; i++)
            {
                var where = $"strength point {i + 1}";
                if (points[i] is not { } point)
                {
                    Say(where, "empty");
                    continue;
                }
                if (i == 0 && point.Activity != 0) Say(where, "the first point is Activity 0");
                else if (point.Activity is < 0 or > MaxActivity) Say(where, $"Activity must be 0–{MaxActivity}");
                else if (point.Activity <= before?.Activity) Say(where, $"Activity must be above {before.Activity}");
                // Written as a negation so that NaN is caught too. Equal strengths are allowed: 1,
                // 0.8, 0.8 passes, while 1, 0.8, 0.9 is reported at the third point. A point
                // before it that isn't above 0 isn't compared with, as it has its own message.
                if (!(point.Strength > 0)) Say(where, "Bot strength must be above 0");
                else if (before is { Strength: > 0 } && point.Strength > before.Strength)
                    Say(where, $"Bot strength can't rise with Activity ({Num(point.Strength)} > {Num(before.Strength)} at Activity {before.Activity})");
                before = point;
            }
        }

        void CheckRatios(List<RatioPoint?> points, bool isLowest)
        {
            if (points.Count is < 1 or > MaxCurvePoints) Say($"the bot ratio table needs 1–{MaxCurvePoints} points");
            RatioPoint? before = null;
            for (var i = 0; i < points.Count; i++)
            {
                var where = $"bot ratio point {i + 1}";
                if (points[i] is not { } point)
                {
                    Say(where, "empty");
                    continue;
                }
                // The player takes one of the lobby's places, so 20 players need a table from rank
                // 1 to rank 19. A table with rank 1 alone is then told that its last point must be
                // rank 19.
                if (i == 0 && point.Rank != 1) Say(where, "the first point is rank 1");
                else if (point.Rank <= before?.Rank) Say(where, $"rank must be above {before.Rank}");
                else if (i == points.Count - 1 && point.Rank != lobby - 1) Say(where, $"the last point is rank {lobby - 1} (the last bot of {lobby} players)");
                // Rank 1 must score something, whereas lower ranks may have 0 for bots that don't
                // play, except on a lowest board. Equal ratios may follow each other.
                if (i == 0 && !(point.Ratio > 0)) Say(where, "rank 1's ratio must be above 0");
                else if (!(point.Ratio >= 0)) Say(where, "the ratio must be 0 (AFK) or more");
                else if (isLowest && point.Ratio == 0) Say(where, "Best (lowest) has no AFK bots (a ratio of 0)");
                else if (point.Ratio > before?.Ratio) Say(where, $"the ratio can't rise down the board ({Num(point.Ratio)} > rank {before.Rank}'s {Num(before.Ratio)})");
                before = point;
            }
        }

        void CheckRunOn(RunOn runOn, bool isTotal)
        {
            if (runOn.GraceMinutes is null or < 0) Say("Bots run on: the wait must be a whole number of minutes, 0 or more");
            else if (isDaily && runOn.GraceMinutes >= DayMinutes) Say($"Bots run on: the wait must be under a day ({DayMinutes} minutes)");
            // A share a day is required on boards that don't rank by total and refused on those
            // that do. The pattern also fails for null and NaN, so both are reported.
            if (isTotal && runOn.PercentPerDay is not null) Say("Bots run on: a Total board runs on at the player's own pace, without a % a day");
            else if (!isTotal && runOn.PercentPerDay is not (> 0 and <= MaxRunOnPercent))
                Say($"Bots run on: the best's share a day must be above 0 and at most {MaxRunOnPercent} %");
        }

        void CheckReact(React react)
        {
            // Null fails these patterns, so ranks and chance must be given even though React has
            // defaults for them.
            if (react.Ranks is not (>= 1 and <= MaxReactRanks)) Say($"Bots react: the ranks around the player must be a whole number, 1–{MaxReactRanks}");
            if (react.ChancePercent is not (>= 1 and <= 100)) Say("Bots react: the chance must be a whole number, 1–100 %");
            NeedRange("Bots react: the delay (seconds)", react.DelaySeconds, 0, MaxReactDelaySeconds);
            NeedRange("Bots react: the share of the way (%)", react.StepPercent, 1, 100);
        }

        void CheckTypes(List<BotType?> types, int leastStart)
        {
            if (types.Count is < 1 or > MaxBotTypes) Say($"bot types need 1–{MaxBotTypes} rows (the first is the Default type)");
            // Maps each name in lower case to the row that used it first. "Slow" in row 1 and
            // "slow " in row 3 clash, and the message points to row 1.
            Dictionary<string, int> names = [];
            for (var i = 0; i < types.Count; i++)
            {
                var where = $"bot type {i + 1}";
                if (types[i] is not { } type)
                {
                    Say(where, "empty");
                    continue;
                }
                var title = type.Name?.Trim() ?? "";
                if (title == "") Say(where, "the name is empty");
                else if (title.Length > MaxBotTypeName) Say(where, $"the name has at most {MaxBotTypeName} characters");
                else if (!names.TryAdd(title.ToLowerInvariant(), i + 1)) Say(where, $"'{title}' is also type {names[title.ToLowerInvariant()]}");
                // Null and NaN are reported; 0 is allowed.
                if (type.Weight is not >= 0) Say(where, "the weight must be 0 or more");
                if (type.Pace is not (>= MinPace and <= MaxPace)) Say(where, $"the pace must be {Num(MinPace)}–{Num(MaxPace)}");
                // A type may leave out its own ranges, hence CheckRange and not NeedRange.
                // CheckRange puts nothing in front of its label, so the period's name is added
                // here.
                CheckRange($"{name} {where}: the start score", type.StartPercent, leastStart, 100);
                CheckRange($"{name} {where}: the play interval", type.IntervalMinutes, MinIntervalMinutes, null);
            }
        }
    }
}
