using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// How many of an item the player has, as its popup says it.
public sealed partial class InventoryData
{
    public static string CurrentQuantityOfItems(ItemInfo.ItemID itemId)
    {
        var player = DataManager.Instance.playerData;
        return itemId switch
        {
            gold or goldCollected => Writing.Whole(player.gold),
            diamond => Writing.Whole(player.diamond),
            stamina => $"{player.staminaInfo.stamina}",
            vipPoint => VipPoints(player.vipData),
            GenericShipPart => Writing.Whole(player.genericShipPart),
            EggHatchPerk => InstantHatches(player),
            RandomSoultone => "",
            originalMountSoulStone => SoulStones(DataManager.Instance.mountData.originalMountType),
            _ => ItemInfo.ItemTypeForId(itemId) switch
            {
                ItemType.MountSoulStone => SoulStones(ItemInfo.MountTypeFromItemIdSoulstone(itemId)),
                ItemType.PetShard => PetShards(ItemInfo.PetTypeFromItemId(itemId)),
                _ => "",
            },
        };
    }

    static string VipPoints(VipData vip) => GameInformation.instance.vipInfo.GetVipInfoForLevel(vip.CurrentVipLevel + 1) is { } next
        ? $"{Writing.Whole(vip.CurrentVipPoint)}/{Writing.Whole(next.vipPoint)}"
        : Writing.Whole(vip.CurrentVipPoint);

    static string SoulStones(IMountInfo.MountType type) => DataManager.Instance.mountData.GetMountDetail(type) switch
    {
        null => "",
        { hasSummoned: false } ship => $"{Writing.Whole(ship.soulStone)}/{ship.NumSoulStonesNeedToSummon}",
        { IsMaxLevelEvolution: true } ship => Writing.Whole(ship.soulStone),
        var ship => $"{Writing.Whole(ship.soulStone)}/{ship.NumSoulStoneNeedToEvolve}",
    };

    static string PetShards(IPetInfo.PetType type)
    {
        var has = DataManager.Instance.petData.petShards.Find(shard => shard.petType == type)?.quantity ?? 0;
        return $"{Writing.Whole(has)}/{GameInformation.instance.PetMasterConfig.GetPetInfo(type)?.shardRequired ?? 0}";
    }

    /// <summary>How many eggs the season still hatches at once today, or the time until it does again.</summary>
    static string InstantHatches(PlayerData player)
    {
        var wait = player.nextEggHatchPerkTime - DateTimeHelper.Instance.GetTimeNow();
        if (wait < TimeSpan.Zero)
        {
            var most = GameInformation.instance.maxTimeInstanceOpenChestPerk;
            return $"{Texts.Get("UI/BattlePassPerkEggHatchAvailable")} {most - player.dailyEggHatchUsed}/{most}";
        }
        var minutes = wait.Seconds > 0 ? Math.Min(wait.Minutes + 1, 59) : wait.Minutes;
        return $"{Texts.Get("UI/Refresh In:")} {(int)wait.TotalHours}:{minutes:00}";
    }
}
