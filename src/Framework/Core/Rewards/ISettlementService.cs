namespace Halvane.Framework;

/// <summary>What an ended campaign still owes the player.</summary>
public sealed record Settlement(string Id, string CampaignId, string TitleKey, IReadOnlyList<ItemAmount> Items);

/// <summary>Delivers settlements.</summary>
public interface ISettlementService
{
    bool HasDelivered(string? settlementId);

    /// <summary>Delivers without asking whether that has been done before.</summary>
    void Deliver(Settlement settlement);
}
