namespace Halvane.Game;

// What the season's perks let the player do a few times a day.
public sealed partial class PlayerData
{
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
        (dailyEggHatchUsed, hasUsedDailyEggHatch) = (0, false);
        MessageBroker.Default.Publish(new MsgRefreshEggDetailController());
    }
}
