/*
 * Collects what is wrong with a boss event as messages for whoever sets it up. Validate runs one
 * check per section, and they add to the same list instead of stopping at the first error; a check
 * ends early when its section is missing. Null lists are replaced by empty ones on the way.
 * BossFightModule relies on this, as it reads sections such as Attempts and Scoring without
 * testing them for null.
 */
namespace Halvane.Framework;

// What must be true of a boss event.
public sealed partial class BossFightConfig
{
    public override void Validate(ICollection<string> errors)
    {
        CheckAttempts(errors);
        CheckPool(errors);
        CheckStats(errors);
        CheckScoring(errors);
        PackRules.Validate(Packs ??= [], asItems: false, errors);
    }

    void CheckAttempts(ICollection<string> errors)
    {
        if (Attempts is not { } attempts)
        {
            errors.Add("no attempts");
            return;
        }
        // JSON may say null here. The empty list is written back to the config, so later readers
        // can count and loop over it.
        attempts.BuyCost ??= [];
        if (attempts.DailyFree < 0) errors.Add("free attempts per day must not be negative");
        if (attempts.BuyCost.Count > 1) errors.Add("the price per battle takes one item");
        if (PackRules.HasBadEntry(attempts.BuyCost)) errors.Add("the price per battle needs an item and a positive amount");
        // No free attempts is fine as long as a price is set, and the reverse. With -1 and no
        // price, both this message and the one about negative numbers appear.
        if (attempts.DailyFree < 1 && attempts.BuyCost.Count == 0) errors.Add("no way to battle: set free attempts per day or a price per battle");
    }

    void CheckPool(ICollection<string> errors)
    {
        if (BossPool is not { } pool)
        {
            errors.Add("no boss pool");
            return;
        }
        if ((pool.BossIds ??= []).Count == 0) errors.Add("no boss");
        HashSet<int> known = [];
        for (var i = 0; i < pool.BossIds.Count; i++)
        {
            // The message gives the place in the list, counted from 1, while the next one gives
            // the id. For the ids 3, 0, 3 that is "boss 2" here and "boss 3 is listed twice"
            // below.
            if (pool.BossIds[i] < 1) errors.Add($"boss {i + 1}: the id must be a whole number of 1 or more");
            if (!known.Add(pool.BossIds[i])) errors.Add($"boss {pool.BossIds[i]} is listed twice");
        }
        // Null is refused as well, and the spelling must match exactly.
        if (pool.LoopMode is not (BossPool.Random or BossPool.Sequential)) errors.Add($"unknown loop mode '{pool.LoopMode}'");
        // A single boss would have to come two days in a row, which is just what this mode rules
        // out.
        if (pool.IsRandomWithoutOverlap && pool.BossIds.Count <= 1) errors.Add("random without overlap needs at least 2 bosses");
    }

    void CheckStats(ICollection<string> errors)
    {
        if (EnemyStats is not { } stats)
        {
            errors.Add("no Enemy Stats");
            return;
        }
        if (stats.BaseHp < 1) Say("Boss Base HP must be a whole number of 1 or more");
        if (stats.HpLevel is not { } level) Say("no HP level");
        else
        {
            if (level.Max < 1) Say("MaxEnemyHpLevel must be a whole number of 1 or more");
            // HpLevelAt computes (1 - e^(-k * bar)) * max, so k = 0 would hold the level at 0.
            // With k = 0.1 and max = 100, bar 10 gives 63.2, so level 63; a base of 20000 then
            // becomes 20000 * (63 * 15 + 100) / 100 = 209000 HP.
            if (!IsPositive(level.K)) Say("k (HP growth rate) must be above 0");
        }
        CheckCurve(stats.DensityLimit, "density", "density limit");
        CheckCurve(stats.AttackByHpBar, "attack by HP bar", "attack by HP bar");
        if (stats.AttackByTime is not { } time) Say("no attack by time");
        else
        {
            // Here 0 is allowed and means that time adds nothing. NaN is not below 0, so the
            // second test has to catch it.
            if (time.K < 0 || !double.IsFinite(time.K)) Say("attack by time k must not be negative");
            if (!IsPositive(time.Exponent)) Say("attack by time exponent must be above 0");
        }

        void Say(string what) => errors.Add($"Enemy Stats: {what}");

        void CheckCurve(BossPowerCurve? curve, string name, string title)
        {
            if (curve is null)
            {
                Say($"no {title}");
                return;
            }
            // A negative offset may pass, because BossEnemyStats.Floor turns a result below 0 into
            // 0.
            if (!double.IsFinite(curve.Offset)) Say($"{name} offset must be a number");
            // At raises multiplier * bar to the exponent, and a negative base with a fractional
            // exponent would give NaN.
            if (!IsPositive(curve.Multiplier)) Say($"{name} multiplier must be above 0");
            if (!IsPositive(curve.Exponent)) Say($"{name} exponent must be above 0");
        }

        // NaN already fails the comparison; the second test is there for infinity.
        static bool IsPositive(double value) => value > 0 && double.IsFinite(value);
    }

    void CheckScoring(ICollection<string> errors)
    {
        if (Scoring is not { } scoring)
        {
            errors.Add("no scoring");
            return;
        }
        if (scoring.Display is not (null or BossScoring.Accumulated or BossScoring.Highest)) errors.Add($"unknown score display '{scoring.Display}'");
        // Null passes, and PlayInGameAsync sends it to the game as the damage mode. The chain
        // checks the part that the mode uses: with a chest, the damage rate isn't looked at.
        if (scoring.Mode is not (null or BossScoring.ModeDamage or BossScoring.ModeHpBarChest)) errors.Add($"unknown score mode '{scoring.Mode}'");
        else if (scoring.IsHpBarChest) CheckChest(scoring.HpBarChest?.Items ?? [], errors);
        else if (scoring.DamageRate is not { } rate) errors.Add("Damage to Score: no rate");
        else
        {
            if (rate.Damage < 1) errors.Add("Damage to Score: the damage must be a whole number of 1 or more");
            if (rate.Score < 1) errors.Add("Damage to Score: the score must be a whole number of 1 or more");
        }
    }

    static void CheckChest(List<BossChestItem?> rows, ICollection<string> errors)
    {
        if (rows.Count == 0) errors.Add("HP Bar chest: no items");
        if (rows.Count > MaxChestItems) errors.Add($"HP Bar chest: at most {MaxChestItems} items");
        HashSet<string> known = [];
        for (var i = 0; i < rows.Count; i++)
        {
            var name = $"HP Bar chest item {i + 1}";
            // An empty row is reported and skipped, since the checks below read its fields.
            if (rows[i] is not { } row)
            {
                errors.Add($"{name}: empty");
                continue;
            }
            // Blank ids don't go into the set, so two blank rows are reported as having no item,
            // not as duplicates.
            if (string.IsNullOrWhiteSpace(row.ItemId)) errors.Add($"{name}: no item");
            else if (!known.Add(row.ItemId)) errors.Add($"{name}: {row.ItemId} is listed twice");
            if (row.Base < 1) errors.Add($"{name}: the base must be a whole number of 1 or more");
            if (row.Increment < 0) errors.Add($"{name}: the increase per HP bar must be a whole number of 0 or more");
            // The cap may equal the base: with a base of 5, a cap of 5 passes and 4 does not.
            if (row.Max < row.Base) errors.Add($"{name}: the cap must be a whole number of at least the base ({row.Base})");
        }
        var scores = rows.Count(static row => row is { IsScore: true });
        // A chest without rows has been reported already, so it gets no second message about the
        // score.
        if (rows.Count > 0 && scores == 0) errors.Add("HP Bar chest: tick the row that is the score");
        if (scores > 1) errors.Add("HP Bar chest: only one row can be the score");
    }
}
