using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What videos bring beyond the usual, and the shop's supplies that can be had for them.</summary>
public sealed record RewardVideoAdRuleset : BaseAdRuleset, IAdRuleset<RewardVideoAdRuleset>
{
    public static RewardVideoAdRuleset BaseRuleset { get; } = new()
    {
        NormalPetCooldown = 28800, NormalPetCount = 1, NormalEquipmentCooldown = 28800, NormalEquipmentCount = 1,
        RarePetCooldown = 259200, RarePetCount = 1, RareEquipmentCooldown = 172800, RareEquipmentCount = 1, VazarudaCooldown = 259200, VazarudaCount = 1,
    };

    // Turns a day beyond the usual ones.
    public int AdditionalLuckyWheelTurn { get; init; }
    public int AdditionalQuickPatrolTurn { get; init; }
    public int AdditionalEnergyTurn { get; init; }

    // So many supplies can be had one after the other, and then there are none for so many seconds.
    public int NormalPetCount { get; init; }
    public int NormalPetCooldown { get; init; }
    public int NormalEquipmentCount { get; init; }
    public int NormalEquipmentCooldown { get; init; }
    public int RarePetCount { get; init; }
    public int RarePetCooldown { get; init; }
    public int RareEquipmentCount { get; init; }
    public int RareEquipmentCooldown { get; init; }
    public int VazarudaCount { get; init; }
    public int VazarudaCooldown { get; init; }

    internal IReadOnlyDictionary<ItemInfo.ItemID, FreeSupply> Supplies => field ??= new Dictionary<ItemInfo.ItemID, FreeSupply>
    {
        [petEgg1] = new(NormalPetCount, NormalPetCooldown), [equipmentEgg1] = new(NormalEquipmentCount, NormalEquipmentCooldown),
        [petEgg2] = new(RarePetCount, RarePetCooldown), [equipmentEgg2] = new(RareEquipmentCount, RareEquipmentCooldown),
        [shipShardChest1] = new(VazarudaCount, VazarudaCooldown),
    };

    public RewardVideoAdRuleset Over(RewardVideoAdRuleset local) => this;
}

/// <param name="Videos">So many can be had one after the other,</param>
/// <param name="Seconds">and then there are none for so long.</param>
public sealed record FreeSupply(int Videos, int Seconds);
