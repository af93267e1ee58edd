/*
 * Maps an item id to the stars, levels and rarities it may have, using limits from HvItems and
 * PetData that also bind the making of rewards.
 */
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Which stars, levels and rarities the game's own rewards can have.</summary>
public sealed class HvRewardAttributeRules : IRewardAttributeRules
{
    /// <summary>No pet hatches with more.</summary>
    public const int MostBaseStars = 5;

    readonly RewardKind equipment = new("equipment", "Equipment")
    {
        Traits = new() { Rarities = Enum.GetNames<Rarity>(), RarityRequired = true, LevelMin = 0, LevelMax = HvItems.EquipmentLevelMax },
    };

    /// <summary>
    /// The index is the base star less one: a pet with base 3 gets drones[2], whose stars begin at
    /// 3. KindOf can index without a check because DroneBaseStar stays within 1 and MostBaseStars.
    /// </summary>
    readonly RewardKind[] drones = [.. Enumerable.Range(1, MostBaseStars).Select(static star => new RewardKind(star == 1 ? "drone" : $"drone_{star}star", star == 1 ? "Drone" : $"Drone (base {star}★)")
    {
        Traits = new()
        {
            StarMin = star, StarMax = PetData.levelEvolutionMax, StarRequired = true, LevelMin = 1, LevelMax = PetData.levelMax,
            LevelMaxByStar = Enumerable.Range(1, PetData.levelEvolutionMax).ToDictionary(static star => star, HvItems.DroneLevelCap),
        },
    })];

    public RewardTraits Look => RewardAttributes.DefaultLook;

    /// <summary>
    /// A random drone takes the first kind, as its base star is unknown until it is drawn.
    /// </summary>
    public RewardKind? KindOf(string? itemId) =>
        HvItems.TryParseEquipment(itemId, out _) || HvItems.IsRandomEquipment(itemId) ? equipment
        : HvItems.IsRandomDrone(itemId) ? drones[0]
        : HvItems.TryParsePet(itemId, out var pet) ? drones[HvItems.DroneBaseStar(pet) - 1] : null;
}
