namespace Halvane.Game;

// What it learns in battles.
public sealed partial class PetDetail
{
    public int expLimit => PetData.ExpNeedToUpLevel(level);

    /// <summary>Whether it waits for its next star, or is as good as pets get.</summary>
    public bool HasLearnedAll => PetData.IsMaxLevel(level) || PetData.CanEvolve(levelEvolution, level);

    /// <summary>Learns, as far as its stars let it. Whoever calls this saves.</summary>
    public void AddExp(int expBonus)
    {
        var before = level;
        Learn(expBonus);
        LiveOpsActivity.PetLeveledUp(petType, level - before);
    }

    void Learn(int expBonus)
    {
        while (expBonus >= 1 && !HasLearnedAll)
        {
            if (expLimit <= 0 || exp + expBonus < expLimit)
            {
                exp += expBonus;
                return;
            }
            expBonus += exp - expLimit;
            (level, exp) = (level + 1, 0);
        }
    }
}
