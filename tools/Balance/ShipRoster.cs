using static Halvane.Game.Battle.IActiveSkillInfo.Type;
using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.Battle.IPassiveSkillInfo.Type;
using static Halvane.Game.IBonusEffectInfo.Type;
using static Halvane.Game.IMountInfo.MountType;
using static Halvane.Game.MountGradeRarity;

namespace Halvane.Tools;

/// <summary>A ship: what it can do, and what it gives to whole teams once it has the stars for it.</summary>
/// <param name="Pilot">Who flies it.</param>
sealed record Ship(
    IMountInfo.MountType Type, string Pilot, MountGradeRarity Grade, ICharacterController.Element Element, IActiveSkillInfo.Type Special,
    IBonusEffectInfo.Type Bonus, params IPassiveSkillInfo.Type[] Passives)
{
    /// <summary>What its shots take, in parts of what others of its grade do: whoever has to be near his foes, or misses much, needs more.</summary>
    public float Might { get; init; } = 1;

    /// <summary>Called by joining other ships instead of with soul stones.</summary>
    public bool IsFused { get; init; }

    /// <summary>Whether banners, supplies and chests for any ship leave it out.</summary>
    public bool IsApart { get; init; }

    /// <summary>Its templates, star by star, as they end: some ships change their gun.</summary>
    public string[] Forms { get; init; } = [""];

    public MountIAPUnlockData Store { get; init; } = new();
    public MountVipUnlockData Vip { get; init; } = new();
    public MountStageUnlockData Stage { get; init; } = new();
    public MountAdsUnlockData Ads { get; init; } = new();

    /// <summary>Whether the thread of fate has its soul stones in some of its seasons.</summary>
    public bool IsOnThread { get; init; }
}

/// <summary>All ships, in the order of the hangar.</summary>
static class ShipRoster
{
    public static readonly Ship[] Ships =
    [
        new(Pellit_00, "holly", R, wood, WindSlashs, ATTACK_SPEED, HomingLeaves, SwiftHands, SteadyAim, HomingLeaves2),
        new(Pellit_01, "bram", R, fire, BlazingClaw, ATTACK_POWER, Fireball, CloseCombat, Fireball2, NearSight) { Might = 1.4f },
        new(Pellit_02, "isolde", R, water, FrostBlast, CRIT_RATE, DiagonalIce, Sharpshooter, DiagonalIce2, QuickCooldown)
        {
            Stage = new() { IsEnabled = true, StageUnlock = 10, DiamondUnlock = 200 },
        },
        new(Pellit_03, "gus", SR, wood, TriBlast, ATTACK_POWER, LeafBall1, GreatAmmunition, LeafBall2, BossFighter) { Might = 0.8f },
        new(Pellit_04, "yumi", SR, fire, LovelyKiss, CRIT_DAMAGE, BodyDivision, ChainPower, Leadership, ChainCrit, InspiringCompanion)
        {
            Might = 1.3f,
            Forms = ["", "-weave", "-web", "-swords", ""],
            Ads = new() { IsEnabled = true, NumAdsRequiredToSummon = 20, NumAdsDailyLimit = 4, IsSupportAdsUnlockShards = true, NumShardsPerAds = 2, NumAdsDailyLimitForShards = 3 },
        },
        new(Pellit_05, "pip", SR, water, AlchemyBang, STATUS_EFFECT_DURATION, Alchemy, TormentBoost, WealthyMagic, TormentExtender, TormentReimburser) { Might = 1.4f },
        new(Pellit_06, "freya", SSR, water, SuperCrunch, STATUS_EFFECT_DAMAGE, IceBall, ExploitTheUnbenefitcal, IceBall2, ExploitTheWeak) { Might = 1.3f },
        new(Pellit_07, "lulla", SSR, wood, MarchOfTheSheeps, ATTACK_POWER, TheGoldenFleece, Fearless, BreakOut, Medalist) { IsOnThread = true },
        new(Pellit_08, "marigold", SSR, fire, FireWhale, ATTACK_SPEED, NineSuns, Berserk, NineSuns2, ComboStrike) { IsOnThread = true, Might = 1.25f },
        new(Pellit_09, "kit", SSR, fire, PsychoStorm, ELEMENTAL_DAMAGE, ElementSwitch, ElementalAbuse, QuickLearner, FirstTouch),
        new(Pellit_10, "ondine", SSR, water, BaseSpecialSkill, STATUS_EFFECT_DAMAGE, ShockOrb, JellyDance, ShockOrb2, JellyBall, JellyDance02, JellyBall02) { IsOnThread = true },
        new(Pellit_11, "ren", SSR, wood, BaseSpecialSkill, CRIT_DAMAGE, Shikigami, Elusive, Shikigami2, BloodThirsty) { IsOnThread = true },
        new(Pellit_12, "brock", SSR, water, BlazingClaw, ATTACK_POWER, RammingAssault, EnergyBall, CloseCombat, Bleeding)
        {
            IsApart = true,
            Might = 2.6f,
            Store = new() { IsEnabled = true, ProductId = Constant.kIAPProductShip12, DefaultProductPrice = 9.99f },
        },
        new(Pellit_13, "viola", SSR, wood, BaseSpecialSkill, CRIT_RATE, BlackHole, FirstCrit, BlackHole2, SuddenDeath) { Might = 0.65f },
        new(Pellit_14, "tilly", UR, fire, SwordAssault, CRIT_DAMAGE, MeleeBlade, Chakram, ThirdShot, ThirdCrit) { IsFused = true },
        new(Pellit_15, "lilith", UR, fire, BaseSpecialSkill, STATUS_EFFECT_DURATION, CallOfTheVoid, WanderingSouls, CallOfTheVoid2, WanderingSouls2) { IsFused = true, Might = 0.95f },
        new(Pellit_16, "hazel", UR, wood, BaseSpecialSkill, ATTACK_SPEED, NatureWrath, ExtraGuns, NatureWrath2, EagleEyes) { IsFused = true },
        new(Pellit_17, "aurelia", UR, fire, BaseSpecialSkill, ATTACK_POWER, HolySigil, ManaReactive, HolySigil2, AttackStimulant),
        new(Pellit_18, "marlo", UR, water, BaseSpecialSkill, ELEMENTAL_DAMAGE, GhostShip, BossSharpshooter, GhostShip2, EndlessEndurance),
        new(PellitLegendary_06, "sif", UR, water, SuperCrunch, CRIT_RATE, AuroraShield, CritDose, AuroraShield2, SpeedDose) { IsFused = true },
        new(Ship_Bluetooth, "finn", SSR, water, SuperCrunch, ATTACK_SPEED, SharkBite, SharkHead, SharkBite2, SharkHead2)
        {
            IsApart = true,
            Vip = new() { IsEnabled = true, TargetVipLevel = 4 },
        },
        new(Ship_GreenTurtle, "olive", SSR, wood, TriBlast, STATUS_EFFECT_DAMAGE, GreenTurtleShield, TurtleShieldTrail, CritStimulant, SpeedStimulant)
        {
            IsApart = true,
            Vip = new() { IsEnabled = true, TargetVipLevel = 6 },
        },
    ];

    /// <summary>The full-grown Greenswift of the prologue, which nobody owns.</summary>
    public static readonly Ship Dream = new(Pellit_Tutorial, "holly", UR, wood, BaseSpecialSkill, ATTACK_POWER);
}
