namespace Halvane.Game;

/// <summary>A pet's attack, for battles and for screens.</summary>
public sealed class PetStat
{
    public string myNameTerm { get; set; } = "PetInfo/Stat_AtkPower";

    /// <summary>What it has before any level, with what VIP players get.</summary>
    public float basicDamage { get => field + field * currentVipAtkBonusPercent / 100; set; }

    /// <summary>Percent of attack that a level adds, by stars.</summary>
    public List<float> growthRates { get; set; } = [];

    /// <summary>What each level adds.</summary>
    public float additionalDamage { get; set; }

    public float basicAtkSpeed { get; set; }
    public float basicArmorPierceDamage { get; set; } = 1;
    public float numerOfBulletEachShot { get; set; } = 1;
    public float AttackPower { get; set; }

    /// <summary>What screens show: the attack, with the part that VIP players get beside it.</summary>
    public string Value { get; set; } = "";

    /// <summary>The same in one number.</summary>
    public string ValueMergedBonus { get; set; } = "";

    public static int currentVipAtkBonusPercent => MountDetail.CurrentVipAtkBonusPercent;

    public string MyName => Texts.Get(myNameTerm);

    public float GetGrowthRateAt(int evolution) => growthRates.ElementAtOrDefault(evolution);

    /// <summary>Sets the attack to that of a level.</summary>
    public float SetAttackPowerAt(int level) => AttackPower = basicDamage + additionalDamage * level;
}
