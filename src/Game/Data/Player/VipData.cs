using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>
/// The player's lifelong loyalty level. Each level brings gifts once and others every day, all by mail, and better
/// conditions for good.
/// </summary>
public sealed class VipData
{
    static readonly ItemInfo.ItemID[] PoolDailyConsumableItems = [ConsumableX2Exp, ConsumableShield];

    public int vipLevel, vipPoint;
    public int vipAutoOpenVideoRewardDailyCount, vipAutoOpenGachaponDailyCount;

    public int CurrentVipLevel => vipLevel;

    public int CurrentVipPoint => vipPoint;

    static VipInfo Levels => GameInformation.instance.vipInfo;

    public int AddVipPoints(int quantity) => vipPoint = PlayerData.Sum(vipPoint, quantity);

    public int IncreaseVipLevel() => ++vipLevel;

    public VipLevelInfo? GetCurrentLevelInfo() => Levels.GetVipInfoForLevel(vipLevel);

    public void ResetOnNewDay() => vipAutoOpenVideoRewardDailyCount = vipAutoOpenGachaponDailyCount = 0;

    /// <summary>Mails what the present level gives every day.</summary>
    public void GrantDailyRewards()
    {
        if (GetCurrentLevelInfo() is not { } level) return;
        SendDailyRewardForVipLevel(level);
        DataManager.Instance.mailBoxData.SortListMailbox();
    }

    /// <summary>Gives all that the levels bring which the player's points have reached since the one given, and says whether there were any.</summary>
    public bool UpdateVipRewards(int previousLevel)
    {
        var level = previousLevel;
        while (Reaches(level + 1)) Welcome(++level);
        return level > previousLevel;
    }

    bool Reaches(int level) => Levels.GetVipInfoForLevel(level) is { } next && vipPoint >= next.vipPoint;

    void Welcome(int level)
    {
        SendRewardForVipLevel(level);
        AddDailyBenefitsForVipLevel(level);
    }

    void SendRewardForVipLevel(int vipLevel)
    {
        if (Levels.GetVipInfoForLevel(vipLevel) is not { } level) return;
        foreach (var gift in level.gift ?? []) Send(MailDetail.MailType.Vip, gift.infoId, gift.quantity);
        SendDailyRewardForVipLevel(level);
        DataManager.Instance.mailBoxData.SortListMailbox();
    }

    static void SendDailyRewardForVipLevel(VipLevelInfo level)
    {
        Send(MailDetail.MailType.VipDaily, gold, level.GoldDailyNow);
        Send(MailDetail.MailType.VipDaily, diamond, level.receiveDiamondDaily);
        Send(MailDetail.MailType.VipDaily, World.Current.Random.GetItems(PoolDailyConsumableItems, 1)[0], level.receiveSpecialSkillDaily);
    }

    /// <summary>A new level counts from the day on which it is reached.</summary>
    void AddDailyBenefitsForVipLevel(int vipLevel)
    {
        ResetOnNewDay();
        if (Levels.GetVipInfoForLevel(vipLevel) is not { } level || Levels.GetVipInfoForLevel(vipLevel - 1) is not { } before) return;
        if (level.shipDungeonV2LimitBonus > before.shipDungeonV2LimitBonus) ShipDungeonV2Storage.Instance.Data.TodayAttempt += level.shipDungeonV2LimitBonus - before.shipDungeonV2LimitBonus;
        DataManager.Instance.playerData.staminaInfo.stamina += level.staminaLimitBonus - before.staminaLimitBonus;
    }

    static void Send(MailDetail.MailType type, ItemInfo.ItemID item, int quantity)
    {
        if (quantity <= 0) return;
        DataManager.Instance.mailBoxData.CreateNewMail().WithName(Constant.ProductName).WithType(type).WithReward(new(item, quantity)).Send();
    }
}
