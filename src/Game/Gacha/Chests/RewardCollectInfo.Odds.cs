namespace Halvane.Game;

/// <summary>What a chest may hold of one rarity, and how likely that is.</summary>
/// <param name="Stars">With how many stars it comes; 0 where each piece has its own.</param>
public sealed record GachaDropRateCategoryModel(int Rarity, int Stars, List<GachaDropRateRowModel> RowData)
{
    public float TotalDropRate => RowData.Sum(static row => row.DropRate);
}

/// <param name="DropRate">Of 1.</param>
public sealed record GachaDropRateRowModel(ItemInfo.ItemID ItemId, string Image, string Name, float DropRate)
{
    /// <summary>It comes more often than others.</summary>
    public bool IsFeatured { get; init; }
}

public sealed partial record RewardCollectInfo
{
    /// <summary>How likely everything is that may be inside, the rarest first. What was promised comes on top.</summary>
    public List<GachaDropRateCategoryModel> GetDropRates() =>
        [.. (shipShardItem is not null ? ShipRates(shipShardItem) : HasPets ? PetRates() : EquipmentRates()).OrderByDescending(static one => one.Rarity)];

    /// <summary>How likely equipment has one star, two stars, and so on; empty where its grade decides.</summary>
    public float[] GetStarRates() => Array.ConvertAll(equipmentStars, star => star / equipmentStars.Sum());

    IEnumerable<GachaDropRateCategoryModel> PetRates()
    {
        var groups = PetsByStar(groupRarity).Where(group => groupRarity[group.Key - 1] > 0).ToArray();
        var all = groups.Sum(group => groupRarity[group.Key - 1]);
        return from pets in groups select Category(pets.Key, pets.Key, groupRarity[pets.Key - 1] / all, [.. pets], WeightOf, static pet =>
        {
            var look = RewardLook.Of(pet)!;
            return (ItemInfo.ItemIdFromPetType(pet), look.Image, look.Name);
        });
    }

    IEnumerable<GachaDropRateCategoryModel> EquipmentRates()
    {
        var all = gradeEquipmentRateInfo.Sum();
        return from grade in (GradeRarity[])[GradeRarity.S, GradeRarity.SR, GradeRarity.SSR]
               let rate = gradeEquipmentRateInfo.ElementAtOrDefault((int)grade - 1)
               where rate > 0
               select Category((int)grade, equipmentStars.Length == 0 ? (int)grade + 2 : 0, rate / all, GameInformation.instance.EquipmentOf(grade), WeightOf, static kind =>
               {
                   var look = RewardLook.Of(new EquipmentItemData { infoId = kind.id });
                   return (kind.id, look.Image, look.Name);
               });
    }

    /// <summary>Of the first ship in a chest. A star that no ship begins with leaves the choice among all.</summary>
    static IEnumerable<GachaDropRateCategoryModel> ShipRates(RewardShipShardInfo shards)
    {
        var ships = Ships(shards);
        float RateOf(int star) => shards.gradeRateInfo.levelValue.ElementAtOrDefault(star - 1) / shards.gradeRateInfo.levelValue.Sum();
        var known = ships.Select(static ship => ship.Star).Distinct().ToArray();
        var rest = 1 - known.Sum(RateOf);
        return from alike in ships.GroupBy(static ship => ship.Star, static ship => ship.mountType)
               let rate = RateOf(alike.Key) + rest * alike.Count() / ships.Count
               where rate > 0.000001f
               select Category(alike.Key, alike.Key, rate, [.. alike], static _ => 1, static ship =>
               {
                   var stones = ItemInfo.ItemIdFromMountType(ship);
                   return (stones, RewardLook.Of(new StackableItemData(stones, 1))!.Image, RewardLook.Of(ship)!.Name);
               });
    }

    static GachaDropRateCategoryModel Category<T>(int rarity, int stars, float rate, List<T> kinds, Func<T, float> weightOf, Func<T, (ItemInfo.ItemID Id, string Image, string Name)> tell)
    {
        var rows = (from kind in kinds let weight = weightOf(kind) where weight > 0 select (told: tell(kind), weight)).ToArray();
        var all = rows.Sum(static row => row.weight);
        return new(rarity, stars, [.. rows.Select(row => new GachaDropRateRowModel(row.told.Id, row.told.Image, row.told.Name, rate * row.weight / all))]);
    }
}
