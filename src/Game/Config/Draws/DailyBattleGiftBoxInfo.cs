using Newtonsoft.Json;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>The box that the League opens when enough battle points have come together, a few times a day.</summary>
public sealed class DailyBattleGiftBoxInfo
{
    readonly Overlay<CustomDailyBattleGiftBoxInfo?> custom = new(
        RemoteConfigKey.kCustomDailyBattleGiftBoxInfo, JsonConvert.DeserializeObject<CustomDailyBattleGiftBoxInfo>, () => null);

    /// <summary>Boxes a day.</summary>
    public int max { get; init; } = 3;

    /// <summary>Battle points that open one.</summary>
    public int limitPoint { get; init; } = 500;

    public RandomValueInt goldRange { get; init; }
    public RandomValueInt diamondRange { get; init; }

    // Beside gold and diamonds there are either soul stones or a piece of equipment.
    public float soulstoneWeight { get; init; }
    public RandomValueInt soulstoneRange { get; init; }

    /// <summary>Pairs of soul stone and weight; empty for those of any ship.</summary>
    public string poolSoulStoneWeighted { get; init; } = "";

    public float equipmentWeight { get; init; }
    public List<EquipmentRarityWeight> equipmentRarities { get; init; } = [];
    public List<ItemIdAndWeight> poolRewardEquipment { get; init; } = [];

    public int MaxGiftRemote => custom.Value?.max ?? max;

    public string poolSoulStoneWeightedRemote => custom.Value is { } changed ? changed.poolSoulStoneWeighted ?? "" : poolSoulStoneWeighted;

    public List<WSRewardData> GenerateRewards()
    {
        List<WSRewardData> rewards = [new(gold, goldRange.RandomIncludeMax)];
        if (diamondRange.RandomIncludeMax is > 0 and var diamonds) rewards.Add(new(diamond, diamonds));
        rewards.Add(new RandomValue(0, soulstoneWeight + equipmentWeight).Random < soulstoneWeight ? SoulStones() : Equipment());
        return rewards;
    }

    WSRewardData SoulStones()
    {
        var picked = Weightable.Pick(ItemIdAndWeight.ReadAll(poolSoulStoneWeightedRemote), stone => stone.weight)?.itemId ?? none;
        if (picked == none) picked = ItemInfo.ItemIdFromMountType(World.Current.Random.GetItems(GameInformation.instance.MountMasterConfig.ListEnabledMountTypes.ToArray(), 1)[0]);
        return new(picked, soulstoneRange.RandomIncludeMax);
    }

    WSRewardData Equipment() => UtilitiesForWebserviceOffline.CreateRewardEquipment(
        Weightable.Randomize(poolRewardEquipment)!.itemId, Weightable.Randomize(equipmentRarities)!.rarity) ?? SoulStones();
}

/// <summary>What the remote configuration puts in place of the box's own values.</summary>
public sealed record CustomDailyBattleGiftBoxInfo(int max, string? poolSoulStoneWeighted);
