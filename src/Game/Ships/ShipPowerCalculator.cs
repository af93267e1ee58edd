using Halvane.Game.Battle;
using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.Battle.IPassiveSkillInfo.Type;
using static Halvane.Game.EquipmentItemStatId;
using static Halvane.Game.IBonusEffectInfo;

namespace Halvane.Game;

/// <summary>Weighs a ship as its player has built it, in damage a second. One weighs one ship once.</summary>
public sealed class ShipPowerCalculator
{
    // Shares in percent, but for the flat attack and the chances.
    float attackPower, damage, flatAttack, attackSpeed, criticalDamage, criticalRate, statusEffects, extraAttacks;
    float slowChance, burnChance, poisonChance;

    /// <summary>Works in battle, but never counted for the power, which players compare.</summary>
    float partnerSpeed;

    public float GunDPSRate { get; private set; } = 1;

    /// <summary>Some guns look better on paper than they hit.</summary>
    public MountDetail? MainMountDetail
    {
        get;
        set => (field, GunDPSRate) = (value, value?.mountType switch
        {
            IMountInfo.MountType.Pellit_06 => 0.8f,
            IMountInfo.MountType.Pellit_05 => 0.9f,
            _ => 1,
        });
    }

    GunInfo? Gun => MainMountDetail?.myInfo.GunInfo;

    public float TotalShipDamage => flatAttack + (MainMountDetail?.CurrentAtkPower ?? 0) * (1 + attackPower / 100) * (1 + damage / 100);

    public float TotalShipAttackSpeed => (Gun?.AtkSpeed ?? 0) * (1 + attackSpeed / 100);

    /// <summary>How fast it shoots in battle.</summary>
    public float WholeAttackSpeed => (Gun?.AtkSpeed ?? 0) * (1 + (MainMountDetail?.Dressed(EStatType.AttackSpeedPercent, attackSpeed + partnerSpeed) ?? 0) / 100);

    /// <summary>As a share of all hits.</summary>
    public float TotalShipCriticalRate => ((Gun?.criticalChance ?? 0) + criticalRate) / 100;

    public float TotalShipCriticalDamage => 1 + criticalDamage / 100;

    public float TotalDPSFromShipStatusEffect => TotalShipDamage * GetBaseElementDamage() / 100;

    public float TotalDPSFromExtraAttack => TotalShipDamage * extraAttacks / 100;

    public float EffectiveShipDPS =>
        GunDPSRate * (TotalShipDamage * TotalShipAttackSpeed * (1 + TotalShipCriticalRate * TotalShipCriticalDamage) + TotalDPSFromShipStatusEffect) + TotalDPSFromExtraAttack;

    public float CalculatorAllDamage()
    {
        GetAllSourceOfDamageFromMount();
        return EffectiveShipDPS;
    }

    /// <summary>For balancing: what the damage is made of. It reads what was gathered before.</summary>
    public string DamangeNoteForShip() => $"""
        Total damage: {EffectiveShipDPS}
        Damage:  {TotalShipDamage}
        Att speed: {TotalShipAttackSpeed}
        Critrate: {TotalShipCriticalRate}
        Critdamage:  {TotalShipCriticalDamage}
        dam from effect: {TotalDPSFromShipStatusEffect}
        dam extra attack: {TotalDPSFromExtraAttack}
        Base Attack: {MainMountDetail?.CurrentAtkPower}
        == Thông số bonus ==
        AttackPowerBonus: {attackPower} %
        DamageBonus: {damage} %
        Flat Attack Bonus: {flatAttack} %
        AttackSpeedBonus: {attackSpeed} %
        CriticalDamageBonus: {criticalDamage} %
        CriticalRateBonus: {criticalRate} %
        BonusElementDamageFromBonusEffect: {statusEffects} %
        DPSFromExtraAttackBonus: {extraAttacks} %
        """;

    /// <summary>What it is worth to slow, freeze, burn, poison and push back. A gun without an effect has that of the equipment.</summary>
    public float GetBaseElementDamage()
    {
        const float WornSlow = 40, WornBurn = 20, WornPoison = 40;
        if (Gun is not { freezeStatusEffect: var freeze, burnStatusEffect: var burn, poisonStatusEffect: var poison, knockBackInfo: var push } gun) return statusEffects;
        return statusEffects + gun.AtkSpeed / 100 * (
            200 * Or(freeze.currentPercentSpeedSlow, WornSlow) / 100 * (freeze.currentSlowChance + slowChance)
            + 150 * Or(burn.currentPercentDamageBonusWhenBurn, WornBurn) / 100 * (burn.currentBurnChance + burnChance)
            + 0.8f * Or(poison.currentDamagePoison, WornPoison) * (poison.currentPoisonChance + poisonChance)
            + 200 * freeze.currentFreezingChance
            + 250 * push.knockBackRange * push.knockBackChance);

        static float Or(float own, float worn) => own > 0 ? own : worn;
    }

    public void GetAllSourceOfDamageFromMount()
    {
        if (MainMountDetail is not { } ship) return;
        foreach (var stat in ship.GetListStatFromEquipment()) GetEquipmentStat(stat);
        foreach (var skill in ship.passiveSkills) if (skill.unLocked) Add(skill.myType, skill.ValidatedLevel);
        // Every ship that the player has helps the one that is flown.
        foreach (var owned in DataManager.Instance.mountData.listMountDetail.Where(static one => one.hasSummoned))
            foreach (var effect in owned.bonusEffects) if (effect.unLocked) Add(effect);
    }

    public void GetEquipmentStat(EquipmentItemStatData stat)
    {
        var value = stat.value;
        switch (stat.id)
        {
            case ShootDancingSabre or ShootMagicalBolts or ShootPiercingSword: extraAttacks += value * 0.68f; break;
            case IncreaseMountAttack: attackPower += value; break;
            case IncreaseMountCriticalRate: criticalRate += value; break;
            case IncreaseMountAttackSpeed: attackSpeed += value; break;
            // They count against a third of all enemies.
            case IncreaseMountDamageVSBoss or IncreaseDamageVsFireMonster or IncreaseDamageVsWaterMonster or IncreaseDamageVsWoodMonster: damage += value / 3; break;
            case IncreaseMountCriticalRateVSBoss or IncreaseCriticalRateVsFireMonster or IncreaseCriticalRateVsWaterMonster or IncreaseCriticalRateVsWoodMonster: criticalRate += value / 3; break;
            case IncreaseMountFlatAttack: flatAttack += value; break;
            case SlowEnemyWhenAttack or BurnEnemyWhenAttack or PoisonEnemyWhenAttack: CalculatorElementDamageFromEquipment(stat.id, value); break;
        }
    }

    /// <summary>A status effect works for ships of its element only.</summary>
    public void CalculatorElementDamageFromEquipment(EquipmentItemStatId id, float value)
    {
        switch (id, MainMountDetail?.element)
        {
            case (SlowEnemyWhenAttack, water): slowChance += value; break;
            case (BurnEnemyWhenAttack, fire): burnChance += value; break;
            case (PoisonEnemyWhenAttack, wood): poisonChance += value; break;
        }
    }

    void Add(IPassiveSkillInfo.Type skill, int level)
    {
        switch (skill)
        {
            case Fireball or Fireball2 or DiagonalIce or DiagonalIce2 or HomingLeaves or HomingLeaves2 or IceBall or IceBall2 or LeafBall1 or LeafBall2 or ShockOrb or ShockOrb2 or EnergyBall:
                extraAttacks += 14 * level;
                break;
            case WanderingSouls or WanderingSouls2: extraAttacks += 70 * level; break;
            case SwiftHands: attackSpeed += 3.5f * level; break;
            case Berserk: attackSpeed += 5 * level; break;
            case ExploitTheUnbenefitcal or ElementalAbuse or ComboStrike or CloseCombat: damage += 5 * level; break;
            case GreatAmmunition: attackPower += 5 * level; break;
            case Sharpshooter: criticalRate += 5 * level; break;
        }
    }

    void Add(BonusEffectDetail effect)
    {
        if (effect.myTarget == Target.PET || effect.myInfo?.StatValue is not { } value) return;
        switch (effect.myType, effect.myTarget)
        {
            case (IBonusEffectInfo.Type.ATTACK_POWER, not Target.TEAM): attackPower += value; break;
            case (IBonusEffectInfo.Type.ATTACK_SPEED, Target.PARTNER): partnerSpeed += value; break;
            case (IBonusEffectInfo.Type.ATTACK_SPEED, _): attackSpeed += value; break;
            case (IBonusEffectInfo.Type.CRIT_RATE, _): criticalRate += value; break;
            case (IBonusEffectInfo.Type.CRIT_DAMAGE, _): criticalDamage += value; break;
            case (IBonusEffectInfo.Type.STATUS_EFFECT_DURATION, not Target.PARTNER): statusEffects += value * 0.5f; break;
            case (IBonusEffectInfo.Type.ELEMENTAL_DAMAGE, not Target.PARTNER): damage += value / 3; break;
            case (IBonusEffectInfo.Type.STATUS_EFFECT_DAMAGE, not Target.TEAM): damage += value * 0.5f; break;
        }
    }
}
