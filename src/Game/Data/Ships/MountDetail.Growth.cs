namespace Halvane.Game;

// How far it has grown, and what the next step needs. -1 says that there is none.
public sealed partial class MountDetail
{
    public int LevelEvolution => Math.Min(levelEvolution, MountData.LevelEvolutionMax);

    public int LevelEvolutionMax => MountData.LevelEvolutionMax;

    /// <summary>The level at which only another star leads on.</summary>
    public int LevelMax => MountData.MaxLevelOfEvolution(LevelEvolution);

    public bool IsMaxLevel => MountData.IsMaxLevel(level, LevelEvolution);

    public int LevelsCanUpgrade => LevelMax - level;

    public bool IsMaxLevelEvolution => MountData.IsMaxLevelEvolution(LevelEvolution);

    public bool IsEvolveBefore => LevelEvolution > myInfo.basicLevelEvolution;

    public int ExpLimit => MountData.ExpNeedToUpLevel(level);

    public int GoldNeedToUpLevel => MountData.GoldNeedToUpLevel(level);

    public int GoldNeedToEvolve => MountData.GoldNeedToEvolve(LevelEvolution);

    public int NumSoulStoneNeedToEvolve => MountData.NumSoulStonesNeedToEvolve(mountType, LevelEvolution);

    public int NumSoulStonesNeedToSummon => MountData.GetNumSoulStoneToUnlock(LevelEvolution);

    /// <summary>How near the player is to having it: 1 for his own, and for one that only has to be called.</summary>
    public float Nearness => hasSummoned || IsDue ? 1 : MathF.Min(1, (float)soulStone / Math.Max(1, NumSoulStonesNeedToSummon));

    public int GoldNeedToSummon => MountData.GetGoldToUnlock(LevelEvolution);

    /// <summary>Its soul stones, and the ship parts that stand in for any ship's.</summary>
    public int TotalEvolveMaterials => soulStone + (DataManager.IsInited ? DataManager.Instance.playerData.genericShipPart : 0);

    /// <summary>Percent of attack that a level adds.</summary>
    public float GrowthValue => myInfo.GetGrowthValueAtEvolution(LevelEvolution);

    public float CurrentAtkPower => MountData.GetAtkPowerOfMountAtLevel(this, level, LevelEvolution);

    /// <summary>What it does with all that it wears and has learned, in damage a second.</summary>
    public float Power => new ShipPowerCalculator { MainMountDetail = this }.CalculatorAllDamage();

    /// <summary>What VIP players' ships do more.</summary>
    public static int CurrentVipAtkBonusPercent => DataManager.Instance?.playerData.vipData.GetCurrentLevelInfo()?.increaseShipAndDroneDmg ?? 0;

    public ItemInfo? MySoulStoneInfo => DOListItem.Instance.GetItemInfo(ItemInfo.ItemIdFromMountType(mountType));

    /// <summary>Whoever comes later can soon fly where the player is: with each star it follows his best ship, nearly up to that one's level.</summary>
    public void CatchUp()
    {
        var before = level;
        if (LevelWith(LevelEvolution) is var near && near > before) (level, exp) = (near, 0);
        CountLevels(before);
    }

    /// <summary>The level that it will have once it has so many stars.</summary>
    int LevelWith(int stars)
    {
        const int PercentOfBest = 90;
        var best = DataManager.Instance.mountData.listMountDetail.Where(static ship => ship.hasSummoned).Select(static ship => ship.level).DefaultIfEmpty().Max();
        return Math.Max(level, Math.Min(best * PercentOfBest / 100, MountData.MaxLevelOfEvolution(stars)));
    }

    /// <summary>For a stage that lends it: values above 0 take the place of its own.</summary>
    public MountDetail WithLevel(int level)
    {
        if (level > 0) this.level = level;
        return this;
    }

    public MountDetail WithLevelEvolution(int evolution)
    {
        if (evolution <= 0) return this;
        levelEvolution = evolution;
        // What its stars bring is there at once.
        MountData.ReCheckAllSkills(this);
        return this;
    }
}
