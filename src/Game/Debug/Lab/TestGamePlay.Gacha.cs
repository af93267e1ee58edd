using Halvane.Game.Debug.Tools;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game.Debug.Lab;

// What chests bring in the long run.
public sealed partial class TestGamePlay
{
    const int Draws = 1000;

    record struct SimulationFileUnit(string Id, int Star, long Count);

    public void OpenListChests() => TestGamePlay_List.Show($"{Draws} draws",
        from chest in (ItemID[])[ItemID.petEgg1, ItemID.petEgg2, ItemID.equipmentEgg1, ItemID.equipmentEgg2, ItemID.shipShardChest1]
        select new Choice($"{chest}", null, () => SimulateGachaRoll(chest, Draws, isTimes10: false, haveGuarantee: true)));

    /// <summary>Opens chests without giving anything to the player; the log has the sums, and a file every single thing.</summary>
    [ConsoleCommand("gacha", "What so many draws from a chest bring")]
    public static void SimulateGachaRoll(ItemID gachaId, int totalCount, bool isTimes10, bool haveGuarantee)
    {
        foreach (var counter in Player.shopData.GetGuaranteeData(gachaId)) counter.Reset();
        var stream = !haveGuarantee ? null : gachaId switch
        {
            ItemID.shipShardChest1 => Player.randomProvider.GetOrCreateNewRandomObject(RandomProvider.ShopShipShardChest),
            ItemID.equipmentEgg2 => Player.randomProvider.GetOrCreateNewRandomObject(RandomProvider.ShopEquipment),
            ItemID.petEgg2 => Player.randomProvider.GetOrCreateNewRandomObject(RandomProvider.ShopEgg),
            _ => null,
        };
        var (sums, units) = (new Dictionary<string, long>(), new Dictionary<string, SimulationFileUnit>());
        for (var draw = 0; draw < totalCount * (isTimes10 ? 10 : 1); draw++)
            foreach (var reward in UtilitiesForWebserviceOffline.CreateRewardsWhenBuyChest(gachaId, stream, useGuarantee: stream is not null))
                Count(reward);

        Log.Info("Simulation Result");
        Log.Info("==================");
        foreach (var line in sums.Select(static sum => $"{sum.Key} -> {sum.Value}").Order(SimulationLogComparer.Instance)) Log.Info(line);
        Log.Info($"Total: {sums.Values.Sum()}");
        File.WriteAllText(DataFolder.PathOf("simulation_gacha.txt"), string.Concat(units.Values.Select(static unit => $"{unit.Star} {unit.Id} {unit.Count}\n").Order(SimulationLogComparer.Instance)));

        void Count(WSRewardData reward)
        {
            if (reward.pet is { } pet) Add($"{pet.levelEvolution}*", $"{pet.petType}", pet.levelEvolution, reward.petCount);
            else if (reward.equipment is { } equipment) Add($"{(int)equipment.rarity + 1}*", $"{equipment.infoId}_{(int)equipment.rarity + 1}", (int)equipment.rarity + 1, reward.equipmentCount);
            else if (reward.item is { } item) Add($"{item.infoId}", $"{item.infoId}", 0, item.quantity);
        }

        void Add(string sum, string id, int star, int count)
        {
            sums[sum] = sums.GetValueOrDefault(sum) + count;
            units[id] = new(id, star, units.GetValueOrDefault(id).Count + count);
        }
    }

    /// <summary>The rarest first: lines that begin with more stars, then the rest from Z to A.</summary>
    sealed class SimulationLogComparer : IComparer<string>
    {
        public static readonly SimulationLogComparer Instance = new();

        public int Compare(string? one, string? other) =>
            one is [var first, ..] && other is [var second, ..] && char.IsAsciiDigit(first) && char.IsAsciiDigit(second) && first != second
                ? second.CompareTo(first)
                : string.CompareOrdinal(other, one);
    }
}
