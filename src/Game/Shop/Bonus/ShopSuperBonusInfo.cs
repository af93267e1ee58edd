using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

public enum ShopSuperBonusRewardType { Pet5Star, Equipment5Star, LegendaryChestOrEgg, Zedorur, Soulstone, Durarura, DiamondX100, Gold, DiamondX50 }

/// <summary>The super bonus: which supplies bring tickets, how many a card takes, and what is drawn onto the cards each week.</summary>
public sealed class ShopSuperBonusInfo
{
    const int Stars = 5;

    /// <summary>As the daily shop sells them.</summary>
    const float DiamondsForOneStone = 3.5f;

    public TicketEarnedPerEgg ticketEarnedPerEgg { get; init; } = new(0, 0, 0);

    /// <summary>For the week's first card, the second and so on; the last number stands for all that follow.</summary>
    public List<int> ticketRequiredForRolling { get; init; } = [];

    /// <summary>One for each card.</summary>
    public List<ShopSuperBonusRewardInfo> rewardInfos { get; init; } = [];

    /// <summary>What pets weigh more that the player never had, and those whose shards he collects.</summary>
    public float petNotUnlockedBonusWeight { get; init; }

    /// <inheritdoc cref="petNotUnlockedBonusWeight"/>
    public float petPlayerBuyShardBonusWeight { get; init; }

    public List<PetTypeAndWeight> poolPets { get; init; } = [];

    /// <summary>The same for ships and their soul stones.</summary>
    public float mountNotUnlockedBonusWeight { get; init; }

    /// <inheritdoc cref="mountNotUnlockedBonusWeight"/>
    public float mountPlayerBuySoulstoneBonusWeight { get; init; }

    public List<MountTypeAndWeight> poolMountSoulstones { get; init; } = [];

    /// <summary>For equipment of a kind that the player has had.</summary>
    public float unlockedEquipmentWeightMultiplier { get; init; } = 1;

    public List<ItemIdAndWeight> poolEquipments { get; init; } = [];

    static DataManager Player => DataManager.Instance;

    /// <summary>Common supplies bring none.</summary>
    public int TicketsFor(ItemInfo.ItemID supply) => supply switch
    {
        petEgg2 or petEgg3 => ticketEarnedPerEgg.petEgg,
        equipmentEgg2 or equipmentEgg3 => ticketEarnedPerEgg.equipmentChest,
        _ => 0,
    };

    /// <summary>Draws a week's cards. A card for which this player knows nothing is left out.</summary>
    public List<SuperBonusRewardData> Draw(Random chance) =>
    [
        .. from card in rewardInfos
           let reward = Draw(card, chance)
           where reward is not null
           select new SuperBonusRewardData { rewardType = card.rewardType, rewardData = reward }
    ];

    WSRewardData? Draw(ShopSuperBonusRewardInfo card, Random chance) => card.rewardType switch
    {
        ShopSuperBonusRewardType.Pet5Star => Weightable.Pick(poolPets, WeightOf, chance) is { } pet ? new(new WSPetDetail { petType = pet.petType, levelEvolution = Stars }) : null,
        ShopSuperBonusRewardType.Equipment5Star =>
            Weightable.Pick(poolEquipments, WeightOf, chance) is { } piece ? new(new EquipmentItemData { infoId = piece.itemId, rarity = (Rarity)(Stars - 1) }) : null,
        ShopSuperBonusRewardType.LegendaryChestOrEgg => new(chance.Next(2) == 0 ? petLegendaryEgg : equipmentLegendaryEgg, 1),
        ShopSuperBonusRewardType.Zedorur => new(Zedorur, 1),
        ShopSuperBonusRewardType.Durarura => new(Durarura, 1),
        ShopSuperBonusRewardType.Soulstone =>
            Weightable.Pick(poolMountSoulstones, WeightOf, chance) is { } ship ? new(ItemInfo.ItemIdFromMountType(ship.mountType), (int)(card.diamondEquivalent / DiamondsForOneStone)) : null,
        ShopSuperBonusRewardType.Gold => GameInformation.instance.cashShopInfo.goldPacks is [var pack, ..] ? new(gold, pack.UsualGold * card.diamondEquivalent / pack.diamond) : null,
        _ => new(diamond, card.diamondEquivalent),
    };

    float WeightOf(PetTypeAndWeight pet)
    {
        var book = Player.mosslingdexData;
        if (book.IsPetCurrentlyHidden(pet.petType)) return 0;
        return pet.weight + (book.myMosslingdex?.Contains(pet.petType) == true ? 0 : petNotUnlockedBonusWeight)
            + (Player.petData.GetShard(pet.petType) is { quantity: > 0 } ? petPlayerBuyShardBonusWeight : 0);
    }

    float WeightOf(MountTypeAndWeight entry) => Player.mountData.GetMountDetail(entry.mountType) is not { IsHiddenByApeparSegments: false } ship ? 0
        : entry.weight + (ship.hasSummoned ? 0 : mountNotUnlockedBonusWeight) + (ship.soulStone > 0 ? mountPlayerBuySoulstoneBonusWeight : 0);

    float WeightOf(ItemIdAndWeight piece) => piece.weight * (Player.inventoryData.unlockedEquipments?.Contains(piece.itemId) == true ? unlockedEquipmentWeightMultiplier : 1);
}

/// <param name="videoEgg">For any supply that a video opens.</param>
public sealed record TicketEarnedPerEgg(int videoEgg, int equipmentChest, int petEgg);

/// <param name="weight">How likely its card is turned, beside those that are left.</param>
/// <param name="diamondEquivalent">How much of it there is, where there can be more or less.</param>
public sealed record ShopSuperBonusRewardInfo(float weight, ShopSuperBonusRewardType rewardType, int diamondEquivalent);
