namespace Halvane.Framework;

/// <summary>Grants rewards that are owed under an id, remembers the id, and shows them while the caller goes on.</summary>
public abstract class RewardDelivery(IRewardService rewards, ILogService? log, string tag)
{
    // Only for as long as the service lives: what must hold across restarts is stored by those who call it.
    readonly HashSet<string> delivered = [];

    protected ILogService? Log => log;

    protected bool WasDelivered(string? id) => id is not null && delivered.Contains(id);

    protected void Deliver(string id, IReadOnlyList<ItemAmount> items)
    {
        // Noted first: what is given is heard by those who owe it, and they must not send it again.
        delivered.Add(id);
        RewardReceipt? receipt = null;
        try
        {
            receipt = rewards.Grant(items, source: id);
        }
        finally
        {
            if (receipt is not { IsGranted: true }) delivered.Remove(id);
        }
        if (!receipt.IsGranted) throw new InvalidOperationException($"{id}: rewards not granted ({receipt.Error})");
        _ = PresentAsync(receipt);
    }

    async Task PresentAsync(RewardReceipt receipt)
    {
        try
        {
            await rewards.PresentAsync(receipt);
        }
        catch (Exception failure)
        {
            log?.Exception(tag, failure);
        }
    }
}
