namespace Halvane.Game;

// What the season's perks let the player do a few times a day.
public sealed partial class PlayerData
{
    /// <summary>Gives the player one of the season's helps.</summary>
    public void UnlockPerk(ItemInfo.ItemID perk)
    {
        switch (perk)
        {
            case ItemInfo.ItemID.GoldPerk: hasGoldSeasonPerk = true; break;
            case ItemInfo.ItemID.RevivePerk: hasReviveSeasonPerk = true; break;
            case ItemInfo.ItemID.EggHatchPerk:
                hasEggHatchSeasonPerk = true;
                // What an earlier season has spent doesn't count.
                ResetEggHatchPerk();
                break;
            case ItemInfo.ItemID.EggChangeDropRatePerk: hasEggChangeDropRateSeasonPerk = true; break;
            case ItemInfo.ItemID.DoublePetEXPPerk: hasDoublePetEXPPerk = true; break;
            case ItemInfo.ItemID.FreeDailyShopRefreshPerk:
                hasFreeDailyShopRefreshPerk = true;
                ResetFreeDailyRefreshPerk();
                break;
            case ItemInfo.ItemID.IncreaseUpgradeEquipmentSuccessRatePerk: hasIncreaseEquipmentUpgradeRatePerk = true; break;
        }
    }

    public bool IsUsedDailyEggHatch => dailyEggHatchUsed >= GameInformation.instance.maxTimeInstanceOpenChestPerk;

    public bool IsNextEggHatchPerkAvailable => DateTimeHelper.Instance.GetTimeNow() > nextEggHatchPerkTime;

    /// <summary>Whether the perk would hatch an egg at once now.</summary>
    public bool CanHatchEggByPerk => hasEggHatchSeasonPerk && !IsUsedDailyEggHatch && IsNextEggHatchPerkAvailable;

    /// <summary>Spends one of the day's hatchings and goes on; without any left it does nothing. Whoever calls this saves.</summary>
    public void UseDailyEggHatch(Action? onFinished)
    {
        if (!CanHatchEggByPerk) return;
        dailyEggHatchUsed++;
        hasUsedDailyEggHatch = true;
        var clock = DateTimeHelper.Instance;
        if (IsUsedDailyEggHatch) nextEggHatchPerkTime = clock.FromSanFranciscoToServerTime(clock.NextResetDaySanFranciscoTime);
        onFinished?.Invoke();
    }

    void ResetEggHatchPerk()
    {
        if (!hasEggHatchSeasonPerk) return;
        (dailyEggHatchUsed, hasUsedDailyEggHatch, nextEggHatchPerkTime) = (0, false, default);
        MessageBroker.Default.Publish(new MsgRefreshEggDetailController());
    }

    void ResetFreeDailyRefreshPerk() => freeDailyRefreshUseCount = GameInformation.instance.dailyShopFreeRefreshCount;

    /// <summary>Whether the perk would bring other goods into the daily shop now.</summary>
    public bool CanUseDailyRefreshPerk => hasFreeDailyShopRefreshPerk && freeDailyRefreshUseCount > 0;

    /// <summary>Spends one of the day's refreshes and goes on; without any left it does nothing. Whoever calls this saves.</summary>
    public void UseFreeDailyRefresh(Action? onFinished)
    {
        if (!CanUseDailyRefreshPerk) return;
        freeDailyRefreshUseCount--;
        onFinished?.Invoke();
    }
}
