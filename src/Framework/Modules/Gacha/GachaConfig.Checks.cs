/*
 * Checks a wheel's config and collects what is wrong as text, going on after each fault so that
 * one run can report several. Validate first puts empty lists in place of missing ones, which
 * changes the config but lets the checks after it loop without null tests. Options, entries and
 * milestones then have a method each, and a null item is reported and skipped.
 */
namespace Halvane.Framework;

// What must be true of a wheel.
public sealed partial class GachaConfig
{
    public override void Validate(ICollection<string> errors)
    {
        Options ??= [];
        Entries ??= [];
        Milestones ??= [];
        PackRules.Validate(Packs ??= [], asItems: false, errors);
        if (DailyLimit < 0 || WeeklyLimit < 0 || MonthlyLimit < 0) errors.Add("negative dailyLimit, weeklyLimit or monthlyLimit");
        // A negative number is reported once and not also as lacking an option. Free spins use the
        // first option whose count is 1.
        if (DailyFree < 0) errors.Add("negative dailyFree");
        else if (DailyFree != 0 && FreeOption is null) errors.Add("free daily spins need a draw option of 1 spin");
        CheckOptions(errors);
        CheckEntries(errors);
        CheckMilestones(errors);
    }

    void CheckOptions(ICollection<string> errors)
    {
        if (Options.Count == 0) errors.Add("no draw option");
        HashSet<string> known = [];
        foreach (var option in Options)
        {
            if (option is null)
            {
                errors.Add("empty draw option");
                continue;
            }
            // Add returns false for an id already seen, so the second of two equal ones is
            // reported. A blank id never gets into the set.
            if (string.IsNullOrWhiteSpace(option.Id) || !known.Add(option.Id)) errors.Add($"missing or duplicate option id '{option.Id}'");
            if (option.Count is < 1 or > MaxDrawsPerOption) errors.Add($"{option.Id}: count must be 1..{MaxDrawsPerOption}");
            // A limit of 0 means none and is passed over. With a dailyLimit of 5, an option of 10
            // spins could never fit into a day.
            foreach (var (limit, name) in new[] { (DailyLimit, "dailyLimit"), (WeeklyLimit, "weeklyLimit"), (MonthlyLimit, "monthlyLimit") })
                if (limit > 0 && limit < option.Count) errors.Add($"{option.Id}: count above the {name}");
            if (option.Cost is not { Count: > 0 }) errors.Add($"{option.Id}: no cost");
            else if (PackRules.HasBadEntry(option.Cost)) errors.Add($"{option.Id}: a price needs an item and a positive amount");
            // Unlike the cost, these rewards may be missing; null becomes an empty list.
            if (PackRules.HasBadEntry(option.Rewards ??= [])) errors.Add($"{option.Id}: a spin reward needs an item and a positive amount");
        }
    }

    void CheckEntries(ICollection<string> errors)
    {
        if (Entries.Count == 0) errors.Add("no entry");
        HashSet<string> known = [];
        foreach (var entry in Entries)
        {
            if (entry is null)
            {
                errors.Add("empty entry");
                continue;
            }
            if (string.IsNullOrWhiteSpace(entry.Id) || !known.Add(entry.Id)) errors.Add($"missing or duplicate entry id '{entry.Id}'");
            if (entry.Weight < 1) errors.Add($"{entry.Id}: weight must be positive");
            if (entry.Limit < 0) errors.Add($"{entry.Id}: negative limit");
            if (PackRules.RewardError(entry.Rewards) is { } error) errors.Add($"{entry.Id}: {error}");
            if (entry.Pity is not { } pity) continue;
            if (pity.Hard < 1) errors.Add($"{entry.Id}: pity hard must be positive");
            if (pity.SoftStart < 0) errors.Add($"{entry.Id}: pity softStart cannot be negative");
            // Without a soft start the chance doesn't rise, so softPower isn't looked at. A
            // negative one has been reported above.
            if (pity.SoftStart < 1) continue;
            // GachaDrawer.SoftPityRate divides by hard - softStart. With hard 10, softStart 6 and
            // softPower 2, draw 8 is (2 / 4)² = 0.25 of the way from the base chance to 1.
            if (pity.SoftStart >= pity.Hard) errors.Add($"{entry.Id}: pity softStart must be below hard");
            // Written as "is not" so that NaN fails too; it would slip through a test for below
            // 0.1 or above 10.
            if (pity.SoftPower is not (>= 0.1 and <= 10)) errors.Add($"{entry.Id}: pity softPower must be 0.1..10");
        }
        // Else there could come a draw with nothing left.
        if (Entries.Count > 0 && !Entries.Exists(static entry => entry is { Limit: 0 })) errors.Add("needs at least one entry without limit");
    }

    void CheckMilestones(ICollection<string> errors)
    {
        var most = 0;
        foreach (var milestone in Milestones)
        {
            if (milestone is null)
            {
                errors.Add("empty milestone");
                continue;
            }
            if (milestone.Draws < 1 || milestone.Draws <= most) errors.Add($"milestone {milestone.Draws}: draws must be positive and above the previous milestone");
            if (PackRules.RewardError(milestone.Rewards) is { } error) errors.Add($"milestone {milestone.Draws}: {error}");
            // Keeps the highest number so far, so one out of order doesn't lower the bar: in 10,
            // 5, 8 both 5 and 8 are reported.
            most = Math.Max(most, milestone.Draws);
        }
    }
}
