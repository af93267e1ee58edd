using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A kind of pet as the tables describe it, the same for every player.</summary>
public sealed partial class IPetInfo
{
    public enum PetGradeRarity { None = -1, R = 0, SR = 1, SSR = 2, UR = 3 }

    public const int BaseLevelEvolutionPetFoodSkill = 5;

    public PetType petType { get; init; }

    public ICharacterController.Element element { get; init; }

    public PetGradeRarity Rarity { get; init; }

    /// <summary>The stars that it hatches with. A pet with none is not in the game.</summary>
    public int rarityValue { get; init; }

    /// <summary>Whether the collection lists it for everybody.</summary>
    public bool canAddGlobalMosslingdex { get; init; } = true;

    /// <summary>How many gun level-ups it can pick up in a battle.</summary>
    public int maxItemLevelUpCanCollect { get; init; } = 10;

    /// <summary>The shards that make one, and the gold.</summary>
    public int shardRequired { get; init; } = 100;

    public int summonPrice { get; init; } = 2000;

    public float ControlDifficulty { get; init; } = 1;

    /// <summary>What it looks like, from its first stars on.</summary>
    public List<PetModelInfo> models { get; init; } = [];

    /// <summary>The passive skills that it may have.</summary>
    public List<IPassiveSkillInfo.Type> poolSkill { get; init; } = [];

    /// <summary>Percent of attack that a level adds, by stars.</summary>
    public List<float> GrowthValues { get; init; } = [0, 50, 60, 70, 80, 90, 100, 120];

    /// <summary>What its attack is made of before any level.</summary>
    public PetStat mainStat { get; init; } = new();

    /// <summary>How it shoots.</summary>
    public BasicAttackInfo AttackInfo { get; init; } = new("Steady");

    /// <summary>For which players it exists.</summary>
    public PetSegmentData AppearSegmentData { get; init; } = new();

    public string PetName => Texts.Get($"Pet/{petType}/Name");

    /// <summary>What it is good for; only pets that are food differ in that.</summary>
    public string Description => Texts.Get(petType is PetType.PetFoodExp or PetType.PetFoodSkill ? $"Pet/{petType}/Text" : "PetInfo/Pet_General_Info_Description");

    public bool IsAppearBySegments => AppearSegmentData.IsEnabled;

    public PetModelInfo? BaseModelInfo => GetModelInfoAtEvolution(rarityValue);

    public PetModelInfo? GetModelInfoAtEvolution(int evolution) =>
        models.Count == 0 ? null : models[Math.Clamp(evolution - rarityValue, 0, models.Count - 1)];

    /// <summary>Its attack with so many stars and levels.</summary>
    public PetStat MainStat(int evolution, int level)
    {
        var stat = new PetStat
        {
            myNameTerm = mainStat.myNameTerm,
            // VIP players get their bonus on it twice: pets profit from it more than ships do.
            basicDamage = mainStat.basicDamage,
            growthRates = GrowthValues,
            basicAtkSpeed = mainStat.basicAtkSpeed,
            basicArmorPierceDamage = mainStat.basicArmorPierceDamage,
        };
        stat.additionalDamage = stat.basicDamage * stat.GetGrowthRateAt(evolution) / 100;

        var whole = (int)MathF.Ceiling(stat.SetAttackPowerAt(level));
        stat.Value = stat.ValueMergedBonus = Writing.Whole(whole);
        if (PetStat.currentVipAtkBonusPercent is > 0 and var bonus)
        {
            var own = (int)(whole * 100L / (100 + bonus));
            stat.Value = $"{Writing.Whole(own)} <color={Palette.Gain}>+{Writing.Whole(whole - own)}</color>";
        }
        return stat;
    }
}

/// <summary>What a pet looks like from some number of stars on.</summary>
public sealed class PetModelInfo
{
    /// <summary>The path of the template that flies.</summary>
    public string template { get; init; } = "";

    /// <summary>The picture that screens show.</summary>
    public string Avatar { get; init; } = "";
}

/// <summary>A way in which pets shoot, as their screens say it.</summary>
public sealed record BasicAttackInfo(string kind)
{
    public string myName => Texts.Get($"PetAttack/{kind}/Name");

    public string description => Texts.Get($"PetAttack/{kind}/Text");
}
