namespace Halvane.Game;

/// <summary>A pet's attack, for battles and for screens.</summary>
public sealed class PetStat
{
    public string myNameTerm { get; set; } = "PetInfo/Stat_AtkPower";

    public float basicDamage { get; set; }
    public List<float> growthRates { get; set; } = [];

    /// <summary>What each level adds.</summary>
    public float additionalDamage { get; set; }

    public float basicAtkSpeed { get; set; }
    public float basicArmorPierceDamage { get; set; } = 1;
    public float numerOfBulletEachShot { get; set; } = 1;
    public float AttackPower { get; set; }

    /// <summary>What screens show: the attack, with the part that VIP players get beside it.</summary>
    public string Value { get; set; } = "";

    public string ValueMergedBonus { get; set; } = "";

    public PetStat() { }

    public PetStat(PetStat other)
    {
        (myNameTerm, basicDamage, growthRates, additionalDamage) = (other.myNameTerm, other.basicDamage, other.growthRates, other.additionalDamage);
        (basicAtkSpeed, basicArmorPierceDamage, numerOfBulletEachShot) = (other.basicAtkSpeed, other.basicArmorPierceDamage, other.numerOfBulletEachShot);
        (AttackPower, Value, ValueMergedBonus) = (other.AttackPower, other.Value, other.ValueMergedBonus);
    }

    public string MyName => Texts.Get(myNameTerm);

    public float GetGrowthRateAt(int evolution) => growthRates.ElementAtOrDefault(evolution);

    /// <summary>Sets the attack to that of a level.</summary>
    public float SetAttackPowerAt(int level) => AttackPower = basicDamage + additionalDamage * level;
}
