/*
 * Hands a settlement's id and items to RewardDelivery, which grants them and remembers the id.
 */
namespace Halvane.Framework;

/// <summary>Delivers settlements as plain rewards.</summary>
public sealed class RewardSettlementService(IRewardService rewards, ILogService? log = null) : RewardDelivery(rewards, log, "Settlement"), ISettlementService
{
    public bool HasDelivered(string? settlementId) => WasDelivered(settlementId);

    /// <summary>
    /// Two arguments pick the inherited Deliver, so this doesn't call itself.
    /// </summary>
    public void Deliver(Settlement settlement) => Deliver(settlement.Id, settlement.Items);
}
