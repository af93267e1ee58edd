/*
 * Copies the battle numbers kept in Balance into a single table, so that enemy health, hearts and
 * the relief after losses are changed there and not here.
 */
namespace Halvane.Tools;

/// <summary>What players' segments and losses change in battles.</summary>
sealed class SegmentTables : ITables
{
    public IEnumerable<Table> Make()
    {
        // EnemyHealth has entries for Casual and Hardcore only, so a lookup with another
        // difficulty finds none.
        yield return new("segments", new SegmentRules
        {
            EnemyHealth = new() { [ESegmentMapDifficulty.Casual] = Balance.CasualHealth, [ESegmentMapDifficulty.Hardcore] = Balance.HardcoreHealth },
            Hearts = new() { [ESegmentMountHp.Base] = Balance.Hearts, [ESegmentMountHp.Casual] = Balance.CasualHearts, [ESegmentMountHp.Hybrid] = Balance.HybridHearts },
            ReliefPerLoss = Balance.ReliefPerLoss, LossesPerHeart = Balance.LossesPerHeart, MostLosses = Balance.MostLosses,
        });
    }
}
