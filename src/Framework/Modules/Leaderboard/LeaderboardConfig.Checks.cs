/*
 * Validates a leaderboard's settings and collects the problems as text in the caller's list.
 * Validate runs one PeriodCheck for Daily and one for Season, each holding its period's name, the
 * lobby size and the shared list. Check goes through labels, input, display, tiers and bots of a
 * period that is turned on, and tells Validate whether it is on, not whether it is sound. The
 * small helpers at the end also serve the bot checks.
 */
using System.Globalization;

namespace Halvane.Framework;

// What must be true of a board. All that is wrong with it is told at once.
public sealed partial class LeaderboardConfig
{
    public const int MaxActivityLinks = 10, MaxCurvePoints = 10, MaxActivity = 100, MaxSpreadPercent = 50, MaxDecimals = 2,
        MaxTabLabel = 20, MaxBoardTitle = 40, MaxUnit = 16, MaxBotTypes = 10, MaxBotTypeName = 20;
    public const double MinPace = 0.02, MaxPace = 4;
    public const int MinIntervalMinutes = 10, MaxRunOnPercent = 100, MaxReactRanks = 10, MaxReactDelaySeconds = 3600, JumpGuardMinutes = 5, DayMinutes = 1440;

    public override void Validate(ICollection<string> errors)
    {
        if (LobbySize is < MinLobbySize or > MaxLobbySize) errors.Add($"the lobby size must be {MinLobbySize}–{MaxLobbySize} players");
        var isDailyOn = new PeriodCheck("Daily", isDaily: true, LobbySize, errors).Check(Daily);
        var isSeasonOn = new PeriodCheck("Season", isDaily: false, LobbySize, errors).Check(Season);
        // Both results are taken first, so that Season is checked even when Daily is on.
        if (!isDailyOn && !isSeasonOn) errors.Add("turn on Daily or Season");
    }

    sealed partial class PeriodCheck(string name, bool isDaily, int lobby, ICollection<string> errors)
    {
        /// <summary>Says whether there is such a board at all.</summary>
        public bool Check(LeaderboardPeriod? period)
        {
            if (period is null) errors.Add($"{name}: missing");
            // A period that is turned off isn't checked further, so unfinished settings in it give
            // no errors. A missing one has just been reported and also ends here.
            if (period is not { Enabled: true }) return false;
            CheckLabel("the tab label", period.TabLabel, MaxTabLabel);
            CheckLabel("the board title", period.BoardTitle, MaxBoardTitle);
            if (period.Source is not { IsSet: true }) Say("no input: link a number or an item into it on the graph");
            if (!LeaderboardPeriod.IsKnownRankBy(period.RankBy)) Say($"unknown rank by '{period.RankBy}'");
            else if (period.Source is { IsItem: true } && period.RankBy != LeaderboardPeriod.RankTotal) Say("an item input ranks by Total");
            // A missing display is checked as a new one with its default values.
            CheckDisplay(period.Display ?? new());
            CheckTiers(period.RankTiers ?? []);
            if (period.Bots is null) Say("no bots");
            else CheckBots(period, period.Bots);
            return true;
        }

        void Say(string what) => errors.Add($"{name}: {what}");

        void Say(string row, string what) => errors.Add($"{name} {row}: {what}");

        /// <summary>
        /// The invariant culture keeps the decimal point, so a message reads 0.5 on every machine.
        /// </summary>
        static string Num(double value) => value.ToString(CultureInfo.InvariantCulture);

        /// <summary>
        /// A text with a tag passes at any length; the limit holds for plain text.
        /// </summary>
        static bool Fits(string text, int limit) => text.Length <= limit || LiveOpsText.HasTag(text);

        void CheckLabel(string label, string? text, int limit)
        {
            if (string.IsNullOrWhiteSpace(text)) Say($"{label} is empty");
            else if (!Fits(text, limit)) Say($"{label} has at most {limit} characters");
        }

        void CheckDisplay(LeaderboardDisplay display)
        {
            if (!LeaderboardDisplay.IsKnownFormat(display.Format)) Say($"unknown display format '{display.Format}'");
            if (display.Decimals is < 0 or > MaxDecimals) Say($"decimals must be 0–{MaxDecimals}");
            if (!Fits(display.Unit ?? "", MaxUnit)) Say($"the unit has at most {MaxUnit} characters");
        }

        void CheckTiers(List<RankTier?> tiers)
        {
            if (tiers.Count == 0) Say("no reward tier");
            // Keeps the tiers whose ranks make sense, with their row numbers, so that the overlap
            // check neither repeats a rank error nor loses the numbering when a row is left out.
            List<(RankTier Tier, int Number)> sound = [];
            for (var i = 0; i < tiers.Count; i++)
            {
                var row = $"tier {i + 1}";
                if (tiers[i] is not { } tier)
                {
                    Say(row, "empty");
                    continue;
                }
                if (tier.FromRank < 1) Say(row, "From must be 1 or more");
                else if (tier.ToRank < tier.FromRank) Say(row, $"To must be From ({tier.FromRank}) or more");
                else if (tier.ToRank > lobby) Say(row, $"To must be within the lobby ({lobby} players)");
                else sound.Add((tier, i + 1));
                // Stands apart from the rank checks, so a tier can be reported for both its ranks
                // and its rewards.
                if (tier.Rewards is not { Count: > 0 }) Say(row, "no reward");
                else if (PackRules.HasBadEntry(tier.Rewards)) Say(row, "a reward needs an item and a positive amount");
            }
            for (var i = 0; i < sound.Count; i++)
            {
                var (tier, number) = sound[i];
                // Two tiers overlap when each begins no later than the other ends: 1–3 and 3–5
                // share rank 3. Looking at earlier tiers alone reports a pair once, and a tier
                // names just the first one it runs into. Without a match FirstOrDefault gives a
                // null Tier, which the pattern turns down.
                if (sound.Take(i).FirstOrDefault(before => tier.FromRank <= before.Tier.ToRank && before.Tier.FromRank <= tier.ToRank) is ({ } other, var otherNumber))
                    errors.Add($"{name} tier {number} ({tier.FromRank}–{tier.ToRank}) overlaps tier {otherNumber} ({other.FromRank}–{other.ToRank})");
            }
        }

        /// <summary>A range that may be missing.</summary>
        void CheckRange(string label, MinMax? range, int low, int? high)
        {
            if (range is null) return;
            // Both ends must be set before they are compared, and the first problem found is the
            // one told. With high null the last comparison is false, so there is no upper limit.
            if (!range.IsSet) errors.Add($"{label}: a whole Min and Max");
            else if (range.Min < low) errors.Add($"{label}: Min must be {low} or more");
            else if (range.Max < range.Min) errors.Add($"{label}: Max must be Min ({range.Min}) or more");
            else if (range.Max > high) errors.Add($"{label}: Max must be {high} or less");
        }

        void NeedRange(string label, MinMax? range, int low, int? high)
        {
            // For a range that must be there. The period's name is put in front here, because
            // CheckRange uses its label as it stands.
            if (range is null) errors.Add($"{name}: {label} is missing");
            else CheckRange($"{name}: {label}", range, low, high);
        }
    }
}
