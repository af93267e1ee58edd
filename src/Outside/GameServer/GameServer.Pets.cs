using Halvane.Game;
using Halvane.Game.Battle;

namespace Halvane.Outside;

/// <summary>A pet as its server knows it, with the money of its owner.</summary>
/// <param name="Pool">What it can learn.</param>
public sealed record PetRecord(int Diamonds, IReadOnlyList<IPassiveSkillInfo.Type> Skills, IReadOnlyList<IPassiveSkillInfo.Type> Pool);

// New skills for pets. Chance is the server's.
public sealed partial class GameServer
{
    const int NotForThisPet = 4;

    /// <summary>Diamonds, by the number of skills that the pet keeps.</summary>
    static readonly int[] RerollPrices = [50, 100, 200, 400, 600];

    static object Reroll(Fields told, PetRecord? pet)
    {
        var slots = told.Numbers("passiveSkillIndexNeedToReroll");
        if (pet is null || slots.Length == 0 || slots.Distinct().Count() != slots.Length || slots.Any(slot => slot < 0 || slot >= pet.Skills.Count)) throw new Refusal(NotForThisPet);
        var price = RerollPrices[Math.Min(pet.Skills.Count - slots.Length, RerollPrices.Length - 1)];
        var free = pet.Pool.Except(pet.Skills).ToArray();
        if (pet.Diamonds < price || free.Length == 0) throw new Refusal(NotForThisPet);
        Random.Shared.Shuffle(free);
        // A pet that knows almost all that it can learn keeps the last of those that were to go.
        return new { diamond = pet.Diamonds - price, listPassiveSkillAfterRerolling = slots.Select((slot, i) => (int)(i < free.Length ? free[i] : pet.Skills[slot])) };
    }
}
