using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What an egg or a chest may hold: pets, equipment, or parts of ships. Chance decides by these weights.</summary>
public sealed partial record RewardCollectInfo
{
    /// <summary>The weights of pets that hatch with one star, two stars, and so on.</summary>
    public float[] groupRarity { get; init; } = [];

    /// <summary>Only pets of this element; null for all.</summary>
    public ICharacterController.Element? element { get; init; }

    /// <summary>Pets that come up more or less often than others with as many stars. All that are not here weigh 1.</summary>
    public List<PetTypeAndWeight> poolRewardPet { get; init; } = [];

    /// <summary>The weights of equipment of the first grade, the second and the third.</summary>
    public float[] gradeEquipmentRateInfo { get; init; } = [];

    /// <summary>The weights of equipment with one star, two stars, and so on; empty where the grade decides.</summary>
    public float[] equipmentStars { get; init; } = [];

    /// <summary>The same for equipment, among others of its grade.</summary>
    public List<ItemIdAndWeight> poolRewardEquipment { get; init; } = [];

    public RewardShipShardInfo? shipShardItem { get; init; }

    /// <summary>After how many opened ones there are so many stars at the latest.</summary>
    public List<ChestGuaranteeByStarData> guarantees { get; init; } = [];

    public bool HasPets => groupRarity.Length > 0;

    /// <summary>Whether there may be parts of a ship, a pet or equipment.</summary>
    public bool IsAllIn1 => HasPets && shipShardItem is not null;

    /// <summary>A pet by chance, with the stars that it hatches with; null where there is none.</summary>
    /// <param name="overrideRarity">Takes the place of its own weights.</param>
    public (IPetInfo.PetType Type, int Stars)? GetPetType(Random? stream = null, float[]? overrideRarity = null)
    {
        var weights = overrideRarity ?? groupRarity;
        var groups = PetsByStar(weights);
        var picked = Weightable.Pick(groups, group => weights[group.Key - 1], stream);
        // A star that no pet hatches with leaves the best there are.
        picked ??= overrideRarity is null ? null : groups.MaxBy(static group => group.Key);
        return picked is null ? null : (Weightable.Pick([.. picked], WeightOf, stream), picked.Key);
    }

    /// <summary>How often a pet comes, compared with others of its stars. Events may let some come more often.</summary>
    public float WeightOf(IPetInfo.PetType pet) => (poolRewardPet.Find(one => one.petType == pet)?.weight ?? 1) * MetaEventGuestsData.WeightOf(ItemInfo.ItemIdFromPetType(pet));

    float WeightOf(EquipmentInfo kind) => (poolRewardEquipment.Find(one => one.itemId == kind.id)?.weight ?? 1) * MetaEventGuestsData.WeightOf(kind.id);

    /// <summary>The pets that may hatch, by the stars they hatch with.</summary>
    public IGrouping<int, IPetInfo.PetType>[] PetsByStar(float[] weights) =>
        (from pet in GameInformation.instance.PetMasterConfig.ListPetData
         where pet.rarityValue > 0 && pet.rarityValue <= weights.Length && (element is null || pet.element == element)
         where pet.petType is not (IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill) && !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(pet.petType)
         where WeightOf(pet.petType) > 0
         group pet.petType by pet.rarityValue).ToArray();

    /// <summary>Equipment by chance; <see cref="ItemInfo.ItemID.none"/> where there is none.</summary>
    /// <param name="grade">Of that grade only.</param>
    public ItemInfo.ItemID GetEquipmentType(Random? stream = null, GradeRarity? grade = null)
    {
        var wanted = grade ?? Weightable.Pick([GradeRarity.S, GradeRarity.SR, GradeRarity.SSR], one => gradeEquipmentRateInfo.ElementAtOrDefault((int)one - 1), stream);
        return Weightable.Pick(GameInformation.instance.EquipmentOf(wanted), WeightOf, stream)?.id ?? ItemInfo.ItemID.none;
    }

    /// <summary>How rare a piece of such equipment is that nothing was promised of.</summary>
    public Rarity GetEquipmentRarity(ItemInfo.ItemID id, Random? stream = null) => equipmentStars.Length == 0
        ? (Rarity)(GameInformation.instance.GetGradeRarityByItemId(id) + 1)
        : (Rarity)Weightable.Pick([.. Enumerable.Range(0, equipmentStars.Length)], star => equipmentStars[star], stream);

    /// <summary>Parts of ships by chance.</summary>
    /// <param name="overrideRarity">Decides about the first of them.</param>
    public List<ResultShipShardRandom> GetShipShard(Random? stream = null, float[]? overrideRarity = null)
    {
        if (shipShardItem is not { } shards) return [];
        var found = new List<ResultShipShardRandom>();
        var ships = Ships(shards);
        // Where fewer ships are left that need any, they share all of it.
        var kinds = shards.allowDuplicate == 0 ? Math.Clamp(ships.Count, 1, shards.numTypePerOpen) : shards.numTypePerOpen;
        var quantity = shards.quantityInfo.Random(stream) / kinds;
        while (found.Count < shards.numTypePerOpen && ships.Count > 0)
        {
            var star = (found.Count == 0 && overrideRarity is not null ? new(overrideRarity) : shards.gradeRateInfo).GetGrade(stream);
            var fitting = ships.FindAll(ship => ship.Star == star) is { Count: > 0 } some ? some : ships;
            var ship = fitting[Draw(stream, fitting.Count)];
            if (shards.allowDuplicate == 0) ships.Remove(ship);
            found.Add(new(ship.Star, ItemInfo.ItemIdFromMountType(ship.mountType), quantity));
        }
        return found;
    }

    /// <summary>Whether anything of so many stars can still be promised: ships that have everything leave the chest.</summary>
    public bool CanPromise(int star) => shipShardItem is not { } shards || Ships(shards).Exists(ship => ship.Star == star);

    /// <summary>The ships of which there may be parts, with the stars they begin with.</summary>
    static List<(IMountInfo.MountType mountType, int Star)> Ships(RewardShipShardInfo shards) =>
        ItemInfo.InNeed((from ship in DataManager.Instance.mountData.listMountDetail
         let info = GameInformation.instance.MountMasterConfig.GetMountInfo(ship.mountType)
         where info is { isExcludeFromGachaPool: false } && !ship.IsHiddenByApeparSegments && (shards.allowShipUnlockByAds != 0 || !info.MustUnlockByAds)
         select (ship.mountType, Star: info.basicLevelEvolution)).ToList(), static one => one.mountType);

    static int Draw(Random? stream, int count) => (stream ?? World.Current.Random).Next(count);
}

public sealed partial class GameInformation
{
    Dictionary<ItemInfo.ItemID, RewardCollectInfo> Chests => Table<Dictionary<ItemInfo.ItemID, RewardCollectInfo>>("chests");

    Overlay<RewardCollectInfo?> ShipShardChest => field ??= new(
        RemoteConfigKey.kShipShardChestReward,
        remote => Chests.GetValueOrDefault(ItemInfo.ItemID.shipShardChest1) is { } chest ? chest with { shipShardItem = RewardShipShardInfo.Read(remote) } : null,
        () => Chests.GetValueOrDefault(ItemInfo.ItemID.shipShardChest1));

    /// <summary>What is in an egg or a chest of the shop; null for what is none.</summary>
    public RewardCollectInfo? GetChestInfo(ItemInfo.ItemID chest) =>
        chest == ItemInfo.ItemID.shipShardChest1 ? ShipShardChest.Value : MetaEvent_06_Data.Shake(chest, Chests.GetValueOrDefault(chest));
}
