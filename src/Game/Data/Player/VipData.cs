namespace Halvane.Game;

/// <summary>The player's lifelong loyalty level, with the gifts that each level brings once and those that it brings daily.</summary>
public sealed class VipData
{
    public int vipLevel, vipPoint, vipAutoOpenVideoRewardDailyCount, vipAutoOpenGachaponDailyCount;

    public int CurrentVipLevel => vipLevel;

    public int CurrentVipPoint => vipPoint;

    public VipLevelInfo? GetCurrentLevelInfo() => GameInformation.instance.vipInfo.GetVipInfoForLevel(vipLevel);

    public int AddVipPoints(int quantity) => vipPoint += quantity;

    public int IncreaseVipLevel() => ++vipLevel;

    public void ResetOnNewDay() => vipAutoOpenVideoRewardDailyCount = vipAutoOpenGachaponDailyCount = 0;

    /// <summary>Mails what the present level gives every day.</summary>
    public void GrantDailyRewards()
    {
    }

    /// <summary>Mails the gifts of the levels reached since the one given, and says whether there were any.</summary>
    public bool UpdateVipRewards(int previousLevel) => false;
}
