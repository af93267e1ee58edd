namespace Halvane.Game;

// Other equipment is used up to make it stronger. That costs gold and diamonds, and takes luck.
public partial class EquipmentItemData
{
    public const int MostSacrifices = 5;

    const int LevelOfAchievement = 12, DefaultSalePrice = 100, UpgradePriceInDiamonds = 5;

    static readonly int[] GoldByLevel = [500, 600, 700, 800, 900, 1000, 1200, 1400, 1600, 1800, 2000, 2500, 3000, 4000, 5000, 6000, 8000, 10000];
    static readonly float[] SuccessByLevel = [90, 80, 70, 60, 50, 40, 30, 20, 10, 6, 3, 1, 1, 1, 1, 1, 1, 1];

    /// <summary>How good its kind is.</summary>
    public EquipmentGradeRarity Grade => GameInformation.instance.GetEquipmentInfo(infoId)?.Rarity ?? EquipmentGradeRarity.None;

    public int Stars => (int)rarity + 1;

    /// <summary>Whether there is nothing to think about: it is good for the same, and has more of something and less of nothing.</summary>
    public bool IsBetterThan(EquipmentItemData other) =>
        primaryStat.id == other.primaryStat.id && Grade >= other.Grade && rarity >= other.rarity && level >= other.level && (Grade, rarity, level) != (other.Grade, other.rarity, other.level);

    /// <summary>Whether the player would miss it: it is rare, or he has raised it.</summary>
    public bool IsDear => Grade >= EquipmentGradeRarity.SSR || rarity >= Rarity.Rare || level >= 3;

    public static int GetMaxLevel() => GoldByLevel.Length;

    public bool IsLevelMax => level >= GetMaxLevel();

    /// <summary>What a try costs; -1 where there is no next level.</summary>
    public int GoldNeedToUpgrade => IsLevelMax ? -1 : GoldByLevel[level];

    /// <inheritdoc cref="GoldNeedToUpgrade"/>
    public int DiamondNeedToUpgrade => IsLevelMax ? -1 : UpgradePriceInDiamonds;

    public float BasicUpgradeSuccessRate => IsLevelMax ? -1 : IsUpgradeEasy ? SuccessByLevel[0] : SuccessByLevel[level];

    /// <summary>For developers: every level is reached as easily as the first.</summary>
    internal static bool IsUpgradeEasy { get => World.Current.Lasting<Trick>().IsOn; set => World.Current.Lasting<Trick>().IsOn = value; }

    sealed class Trick
    {
        public bool IsOn;
    }

    /// <summary>The chance in percent. Each sacrifice adds to it, the rarer and the higher the more; without any there is none.</summary>
    public float UpgradeSuccessRate(IReadOnlyCollection<EquipmentItemData> sacrifices) =>
        IsLevelMax ? -1 : sacrifices.Count == 0 ? 0 : Math.Min(100, BasicUpgradeSuccessRate + sacrifices.Sum(static one => one.level + 2 * one.Stars));

    /// <summary>What a season's perk adds to each try, in percent.</summary>
    public static float UpgradeBonus => DataManager.Instance.playerData.hasIncreaseEquipmentUpgradeRatePerk ? GameInformation.instance.upgradeRateIncreasePercentage : 0;

    /// <summary>Whether it could be tried now, or what is missing.</summary>
    public UpgradeEquipmentResult.Status CheckUpgrade(IReadOnlyCollection<EquipmentItemData> sacrifices)
    {
        var player = DataManager.Instance.playerData;
        return
            IsLevelMax ? UpgradeEquipmentResult.Status.MaxLevel
            : sacrifices.Count is < 1 or > MostSacrifices ? UpgradeEquipmentResult.Status.NotEnoughEquipmentSacrifice
            : player.gold < GoldNeedToUpgrade ? UpgradeEquipmentResult.Status.NotEnoughGold
            : player.diamond < DiamondNeedToUpgrade ? UpgradeEquipmentResult.Status.NotEnoughDiamond
            : sacrifices.Any(static one => one.IsLocked || DataManager.Instance.IsEquipmentUsedByMount(one) is { hasSummoned: true }) ? UpgradeEquipmentResult.Status.EquipmentSacrificeIsBeingEquipped
            : UpgradeEquipmentResult.Status.Successful;
    }

    /// <summary>Tries to raise it by a level. Whatever comes of it, the price and the sacrifices are gone.</summary>
    public UpgradeEquipmentResult Upgrade(IReadOnlyCollection<EquipmentItemData> sacrifices)
    {
        var status = CheckUpgrade(sacrifices);
        if (status != UpgradeEquipmentResult.Status.Successful) return new(status);
        var data = DataManager.Instance;
        var isLucky = World.Current.Random.NextDouble() * 100 < UpgradeSuccessRate(sacrifices) + UpgradeBonus;
        DataHelper.UpdateBalance(data.playerData, ItemInfo.ItemID.gold, -GoldNeedToUpgrade);
        DataHelper.UpdateBalance(data.playerData, ItemInfo.ItemID.diamond, -DiamondNeedToUpgrade);
        foreach (var one in sacrifices) data.inventoryData.RemoveEquipment(one);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.UpgradeEquipment, 1));
        if (isLucky)
        {
            WebserviceHelper.LevelUpEquipment(this);
            LiveOpsActivity.EquipmentLeveledUp(infoId, 1);
            if (level == LevelOfAchievement) data.achievementData.AddValueToAchievement(AchievementValueType.UpEquipmentTo12, 1);
        }
        DataManager.ExecuteSave();
        return new(status, isLucky);
    }

    public int GetSalePrice() => GameInformation.instance.salePriceInfo.equipments is { } prices && (int)rarity < prices.Count ? prices[(int)rarity] : DefaultSalePrice;

    /// <summary>Keeps it from being sold or used up, or lets it go again.</summary>
    public void SetLockStatus()
    {
        IsLocked = !IsLocked;
        DataManager.ExecuteSave();
    }
}

/// <summary>What came of trying to upgrade equipment.</summary>
/// <param name="upgradeSuccessfully">Whether there was luck, too.</param>
public sealed record UpgradeEquipmentResult(UpgradeEquipmentResult.Status status, bool upgradeSuccessfully = false)
{
    public enum Status
    {
        Unknown = 0, Successful = 1, ErrorFromServer = 2, MaxLevel = 3, NotEnoughGold = 4, NotEnoughDiamond = 5, NotEnoughEquipmentSacrifice = 6, EquipmentSacrificeIsBeingEquipped = 7,
    }
}
