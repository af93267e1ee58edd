using static Halvane.Game.IPetInfo.PetType;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

/// <summary>
/// The thirty levels of a season. Five levels make a round: gold, shards, something for pets or the nest, soul stones, and
/// then the prize of the round. All missions of a season lead to the last level, with one level to spare.
/// </summary>
sealed class SeasonTables : ITables
{
    const int Levels = 30, Round = 5;

    /// <summary>What loyal customers get for the sold rows.</summary>
    public const int VipPoints = 100, SuperVipPoints = 200;

    /// <summary>What the free row pays in diamonds, round by round: 200 in a season.</summary>
    static readonly int[] Diamonds = [15, 20, 25, 30, 40, 70];

    static readonly ItemInfo.ItemID[] Shards = [Shard_Fire, Shard_Water, Shard_Wood];

    /// <summary>The helps of the sold row, the last round's prize excepted. Where there are two, the seasons take turns.</summary>
    static readonly ItemInfo.ItemID[][] Helps = [[GoldPerk], [EggHatchPerk, RevivePerk], [DoublePetEXPPerk, FreeDailyShopRefreshPerk], [EggChangeDropRatePerk], [IncreaseUpgradeEquipmentSuccessRatePerk]];

    // Each season has a pet and a ship of its own; after six they come again.
    static readonly IPetInfo.PetType[] Pets = [Pet_67, Pet_68, Pet_69, Pet_70, Pet_71, Pet_72], Legends = [Pet_82, Pet_83, Pet_84, Pet_85, Pet_86, Pet_87];

    static readonly ItemInfo.ItemID[] Ships =
        [SoulStone_Pellit_02, SoulStone_Pellit_03, SoulStone_Pellit_04, SoulStone_Pellit_05, SoulStone_Pellit_06, SoulStone_Pellit_07];

    public IEnumerable<Table> Make()
    {
        yield return new("season-pass", new SeasonPassRewardList
        {
            rewards = [.. Enumerable.Range(1, Levels).Select(Level)],
            vipPointSeasonPass = VipPoints, vipPointSeasonPassSuper = SuperVipPoints, loopCount = Pets.Length,
        });
    }

    static SeasonPassReward Level(int level)
    {
        var (round, step) = ((level - 1) / Round, (level - 1) % Round);
        var slot = new SeasonPassReward { Index = level, rewardGenerationMode = RewardGenerationMode.Loop, isPin = step == Round - 1 };
        (slot.poolFreeReward, slot.poolPremiumReward, slot.poolSuperPremiumReward) = (level, step) switch
        {
            (1, _) => ([new(gold, 1000)], [.. Pets.Select(static pet => Pet(pet, 4))], [.. Legends.Select(static pet => Pet(pet, 5))]),
            (Levels, _) => ([new(diamond, Diamonds[^1])], [Shining(petLegendaryEgg, 1)], [Shining(petLegendaryEgg, 2)]),
            (_, 0) => Same(gold, 1000 + 500 * round, 3, 5),
            (_, 1) => Same(Shards[round % Shards.Length], 10 + 2 * round, 3, 5),
            (_, 2) when round % 2 == 0 => ([new(goldEgg, 1)], [new(MagicalEgg, 1)], [new(SuperMagicalEgg, 1)]),
            (_, 2) => Same(Shard_Mossling_PetFoodExp, 10, 2, 4),
            (_, 3) => ([new(originalMountSoulStone, 4 + round)], [.. Ships.Select(ship => new RewardInfo(ship, 8 + round))], [.. Ships.Select(ship => new RewardInfo(ship, 16 + 2 * round))]),
            _ => ([new(diamond, Diamonds[round])], [.. InTurn(Helps[round]).Select(static help => Shining(help, 1))], [Shining(diamond, 4 * Diamonds[round])]),
        };
        return slot;
    }

    /// <summary>One for each season: beyond the end of a list each season would have its first.</summary>
    static IEnumerable<ItemInfo.ItemID> InTurn(ItemInfo.ItemID[] helps) => helps.Length == 1 ? helps : Pets.Select((_, season) => helps[season % helps.Length]);

    /// <summary>The sold rows give more of the same.</summary>
    static (List<RewardInfo>, List<RewardInfo>, List<RewardInfo>) Same(ItemInfo.ItemID item, int free, int premium, int super) =>
        ([new(item, free)], [new(item, free * premium)], [new(item, free * super)]);

    static RewardInfo Pet(IPetInfo.PetType type, int stars) => new(ItemInfo.ItemID.Pet, 1) { petType = type, levelEvolution = stars, IsEnableBorderSpecialEffect = true };

    static RewardInfo Shining(ItemInfo.ItemID item, int quantity) => new(item, quantity) { IsEnableBorderSpecialEffect = true };
}
