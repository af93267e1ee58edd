namespace Halvane.Framework;

/// <summary>What an ended campaign still owes the player.</summary>
public sealed record Settlement(string Id, string CampaignId, string TitleKey, IReadOnlyList<ItemAmount> Items)
{
    /// <summary>What was left of the campaign's own items, and what each has turned into; that is among the items.</summary>
    public IReadOnlyList<(ItemAmount Left, ItemAmount Became)> Turned { get; init; } = [];
}

/// <summary>Delivers settlements.</summary>
public interface ISettlementService
{
    bool HasDelivered(string? settlementId);

    /// <summary>Whether the player has yet to take it.</summary>
    bool IsWaiting(string? settlementId) => HasDelivered(settlementId);

    /// <summary>Delivers without asking whether that has been done before.</summary>
    void Deliver(Settlement settlement);
}
