using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

// Eggs and chests of the shop. Who was unlucky for long gets what is promised.
public static partial class UtilitiesForWebserviceOffline
{
    /// <summary>What is in a chest; nothing for what is none. Whoever asks gives it to the player and saves.</summary>
    /// <param name="useGuarantee">Whether it counts toward what is promised.</param>
    public static List<WSRewardData> CreateRewardsWhenBuyChest(ItemID chest, Random? stream = null, bool useGuarantee = false)
    {
        if (GameInformation.instance.GetChestInfo(chest) is not { } inside) return [];
        if (inside.shipShardItem is not null && !inside.IsAllIn1) return ShipParts(chest, inside, stream);
        var due = useGuarantee ? GetGuaranteeOfChest(chest) : null;
        if (inside.IsAllIn1)
        {
            if (due is not null) ResetGuaranteeOfChest(chest, due.star);
            return GetAllIn1Rewards(inside, stream, due?.CreateRarityArray()) is { } any ? [any] : [];
        }
        var (reward, star) = inside.HasPets ? Pet(inside, due, stream) : Equipment(inside, due, stream);
        if (reward is null) return [];
        if (useGuarantee) ResetGuaranteeOfChest(chest, star);
        MetaEventGuestsData.UpdateWeightData(reward.pet is { } pet ? ItemInfo.ItemIdFromPetType(pet.petType) : reward.equipment!.infoId);
        return [reward];
    }

    /// <summary>One thing of any kind. The weights of all kinds stand against one another.</summary>
    /// <param name="overrideRarity">Of the stars, when some were promised: then it is a part of a ship.</param>
    public static WSRewardData? GetAllIn1Rewards(RewardCollectInfo inside, Random? stream = null, float[]? overrideRarity = null)
    {
        if (overrideRarity is not null) return inside.GetShipShard(stream, overrideRarity) is [var promised, ..] ? promised.ToReward() : null;
        (float Weight, Func<WSRewardData?> Draw)[] kinds =
        [
            (inside.shipShardItem?.gradeRateInfo.levelValue.Sum() ?? 0, () => inside.GetShipShard(stream) is [var part, ..] ? part.ToReward() : null),
            (inside.groupRarity.Sum(), () => Pet(inside, null, stream).Reward),
            (inside.gradeEquipmentRateInfo.Sum(), () => Equipment(inside, null, stream).Reward),
        ];
        return Weightable.Pick(kinds, static kind => kind.Weight, stream).Draw();
    }

    /// <summary>Counts an opened chest, and says which promise is due; of several the one of most stars.</summary>
    public static ChestGuaranteeByStarData? GetGuaranteeOfChest(ItemID chestId)
    {
        var counters = DataManager.Instance.shopData.GetGuaranteeData(chestId);
        var due = counters.OrderByDescending(static one => one.star).FirstOrDefault(static one => one.currentCounter + 1 >= one.openNeed);
        foreach (var one in counters) one.currentCounter++;
        return due;
    }

    /// <summary>The promise of so many stars was kept.</summary>
    public static void ResetGuaranteeOfChest(ItemID chestId, int targetStar)
    {
        foreach (var one in DataManager.Instance.shopData.GetGuaranteeData(chestId)) if (one.star == targetStar) one.Reset();
    }

    static (WSRewardData? Reward, int Star) Pet(RewardCollectInfo inside, ChestGuaranteeByStarData? due, Random? stream) =>
        inside.GetPetType(stream, due?.CreateRarityArray()) is { } pet ? (CreateRewardPet(pet.Type, pet.Stars, stream), due?.star ?? pet.Stars) : default;

    static (WSRewardData? Reward, int Star) Equipment(RewardCollectInfo inside, ChestGuaranteeByStarData? due, Random? stream)
    {
        // The first grade has three stars.
        var id = due is null ? ItemID.none : inside.GetEquipmentType(stream, (GradeRarity)(due.star - 2));
        var isDue = id != ItemID.none;
        if (!isDue) id = inside.GetEquipmentType(stream);
        var rarity = isDue ? (Rarity)(due!.star - 1) : inside.GetEquipmentRarity(id, stream);
        return (CreateRewardEquipment(id, rarity, stream), (int)rarity + 1);
    }

    static List<WSRewardData> ShipParts(ItemID chest, RewardCollectInfo inside, Random? stream)
    {
        var due = GetGuaranteeOfChest(chest);
        var parts = inside.GetShipShard(stream, due?.CreateRarityArray());
        foreach (var part in parts) ResetGuaranteeOfChest(chest, part.star);
        // No ship of that star may be left that needs any.
        if (due is not null) ResetGuaranteeOfChest(chest, due.star);
        return parts.ConvertAll(static part => part.ToReward());
    }
}
