using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What an egg or a chest may hold: pets, equipment, or parts of ships. Chance decides by these weights.</summary>
public sealed partial record RewardCollectInfo
{
    /// <summary>The weights of pets that hatch with one star, two stars, and so on.</summary>
    public float[] groupRarity { get; init; } = [];

    /// <summary>Only pets of this element; null for all.</summary>
    public ICharacterController.Element? element { get; init; }

    /// <summary>The weights of equipment of the first grade, the second and the third.</summary>
    public float[] gradeEquipmentRateInfo { get; init; } = [];

    /// <summary>The weights of equipment with one star, two stars, and so on; empty where the grade decides.</summary>
    public float[] equipmentStars { get; init; } = [];

    public RewardShipShardInfo? shipShardItem { get; init; }

    /// <summary>After how many opened ones there are so many stars at the latest.</summary>
    public List<ChestGuaranteeByStarData> guarantees { get; init; } = [];

    public bool HasPets => groupRarity.Length > 0;

    /// <param name="numTypePerOpen">Of how many ships there are parts.</param>
    /// <param name="gradeRateInfo">The weights of ships that begin with one star, two stars, and so on.</param>
    public sealed record RewardShipShardInfo(int numTypePerOpen, float[] gradeRateInfo, RandomValueInt quantity);

    /// <summary>A pet by chance, with the stars that it hatches with; null where there is none.</summary>
    /// <param name="overrideRarity">Takes the place of its own weights.</param>
    public (IPetInfo.PetType Type, int Stars)? GetPetType(Random? stream = null, float[]? overrideRarity = null)
    {
        var weights = overrideRarity ?? groupRarity;
        var groups = PetsByStar(weights);
        var picked = Weightable.Pick(groups, group => weights[group.Key - 1], stream);
        // A star that no pet hatches with leaves the best there are.
        picked ??= overrideRarity is null ? null : groups.MaxBy(static group => group.Key);
        return picked is null ? null : (Choose([.. picked], ItemInfo.ItemIdFromPetType, stream), picked.Key);
    }

    /// <summary>The pets that may hatch, by the stars they hatch with.</summary>
    IGrouping<int, IPetInfo.PetType>[] PetsByStar(float[] weights) =>
        (from pet in GameInformation.instance.PetMasterConfig.ListPetData
         where pet.rarityValue > 0 && pet.rarityValue <= weights.Length && (element is null || pet.element == element)
         where pet.petType is not (IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill) && !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(pet.petType)
         group pet.petType by pet.rarityValue).ToArray();

    /// <summary>Equipment by chance; <see cref="ItemInfo.ItemID.none"/> where there is none.</summary>
    /// <param name="grade">Of that grade only.</param>
    public ItemInfo.ItemID GetEquipmentType(Random? stream = null, GradeRarity? grade = null)
    {
        var wanted = grade ?? Weightable.Pick([GradeRarity.S, GradeRarity.SR, GradeRarity.SSR], one => gradeEquipmentRateInfo.ElementAtOrDefault((int)one - 1), stream);
        var kinds = GameInformation.instance.EquipmentOf(wanted);
        return kinds.Count == 0 ? ItemInfo.ItemID.none : Choose(kinds, static kind => kind.id, stream).id;
    }

    /// <summary>How rare a piece of such equipment is that nothing was promised of.</summary>
    public Rarity GetEquipmentRarity(ItemInfo.ItemID id, Random? stream = null) => equipmentStars.Length == 0
        ? (Rarity)(GameInformation.instance.GetGradeRarityByItemId(id) + 1)
        : (Rarity)Weightable.Pick([.. Enumerable.Range(0, equipmentStars.Length)], star => equipmentStars[star], stream);

    /// <summary>Parts of ships by chance, each ship once.</summary>
    /// <param name="overrideRarity">Decides about the first of them.</param>
    public List<ResultShipShardRandom> GetShipShard(Random? stream = null, float[]? overrideRarity = null)
    {
        if (shipShardItem is not { } shards) return [];
        var quantity = (stream ?? World.Current.Random).Next(shards.quantity.min, shards.quantity.max + 1) / shards.numTypePerOpen;
        var found = new List<ResultShipShardRandom>();
        var ships = Ships();
        while (found.Count < shards.numTypePerOpen && ships.Count > 0)
        {
            var weights = found.Count == 0 && overrideRarity is not null ? overrideRarity : shards.gradeRateInfo;
            var star = 1 + Weightable.Pick([.. Enumerable.Range(0, weights.Length)], grade => weights[grade], stream);
            var fitting = ships.FindAll(ship => ship.Star == star) is { Count: > 0 } some ? some : ships;
            var ship = fitting[Draw(stream, fitting.Count)];
            ships.Remove(ship);
            found.Add(new(ship.Star, ItemInfo.ItemIdFromMountType(ship.mountType), quantity));
        }
        return found;
    }

    /// <summary>The ships of which there may be parts, with the stars they begin with.</summary>
    static List<(IMountInfo.MountType mountType, int Star)> Ships() =>
        (from ship in DataManager.Instance.mountData.listMountDetail
         let info = GameInformation.instance.MountMasterConfig.GetMountInfo(ship.mountType)
         where info is { isExcludeFromGachaPool: false, MustUnlockByAds: false } && !ship.IsHiddenByApeparSegments
         select (ship.mountType, Star: info.basicLevelEvolution)).ToList();

    /// <summary>One of those that are alike. An event may let some come more often.</summary>
    static T Choose<T>(List<T> alike, Func<T, ItemInfo.ItemID> idOf, Random? stream) => alike.Exists(one => MetaEventGuestsData.WeightOf(idOf(one)) != 1)
        ? Weightable.Pick(alike, one => MetaEventGuestsData.WeightOf(idOf(one)), stream)! : alike[Draw(stream, alike.Count)];

    static int Draw(Random? stream, int count) => (stream ?? World.Current.Random).Next(count);
}

/// <summary>Parts of a ship that were drawn, and with how many stars the ship begins.</summary>
public readonly record struct ResultShipShardRandom(int star, ItemInfo.ItemID shipShard, int quantity)
{
    public WSRewardData ToReward() => new(shipShard, quantity);
}

public sealed partial class GameInformation
{
    /// <summary>What is in an egg or a chest of the shop; null for what is none.</summary>
    public RewardCollectInfo? GetChestInfo(ItemInfo.ItemID chest) => Table<Dictionary<ItemInfo.ItemID, RewardCollectInfo>>("chests").GetValueOrDefault(chest);
}
