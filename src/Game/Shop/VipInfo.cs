using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>What each VIP level brings, from level 0 on.</summary>
public sealed class VipInfo
{
    public List<VipLevelInfo> levels { get; init; } = [];

    public bool IsVipLevelMaxed(int level) => level >= levels.Count - 1;

    public VipLevelInfo? GetVipInfoForLevel(int vipLevel) => levels.ElementAtOrDefault(vipLevel);

    /// <summary>The next level that brings more free revives than this one; -1 for none.</summary>
    public int FindNextVipLevelInfoWithFreeReviveBonus(int currentVipLevel) => FindNext(currentVipLevel, static level => level.freeReviveBonus);

    /// <summary>The next level with which more eggs hatch at a time; -1 for none.</summary>
    public int FindNextVipLevelInfoWithHatchEggBonus(int currentVipLevel) => FindNext(currentVipLevel, static level => level.hatchEggSlotBonus);

    int FindNext(int current, Func<VipLevelInfo, int> bonus) =>
        levels.FindIndex(Math.Min(current, levels.Count), level => bonus(level) > (GetVipInfoForLevel(current) is { } own ? bonus(own) : 0));
}

public sealed class VipLevelInfo
{
    /// <summary>The points that reach it.</summary>
    public int vipPoint;

    public int staminaLimitBonus, hatchEggSlotBonus, freeReviveBonus, inventoryLimitBonus, shipDungeonV2LimitBonus;

    // Whether adverts of a battle's gifts are skipped, and how often a day; -1 for always.
    public bool isAutoOpenVideoReward, isAutoOpenGachaponReward;
    public int numAutoOpenVideoRewardDaily = -1, numAutoOpenGachaponRewardDaily = -1;

    /// <summary>What it brings once.</summary>
    public List<StackableItemData>? gift;

    /// <summary>In percent.</summary>
    public int increaseShipAndDroneDmg;

    public int receiveSpecialSkillDaily, receiveGoldDaily, receiveDiamondDaily, addBattleHP;

    /// <summary>What its daily gold has become by now: a rank lasts for the whole story.</summary>
    [JsonIgnore] public int GoldDailyNow => GoldWorth.Grown(receiveGoldDaily);
}

public sealed partial class GameInformation
{
    Overlay<VipInfo> VipLevels => field ??= new(
        RemoteConfigKey.kVipLevelInfo,
        remote => JsonConvert.DeserializeObject<List<VipLevelInfo>>(remote) is { Count: > 0 } levels ? new() { levels = levels } : Table<VipInfo>("vip"),
        () => Table<VipInfo>("vip"));

    public VipInfo vipInfo => VipLevels.Value;
}
