/*
 * Merges the reward lines, grants them to the inventory and returns the same lines in the receipt.
 */
namespace Halvane.Framework;

/// <summary>Puts rewards into an inventory and shows nothing.</summary>
public sealed class DefaultRewardService(IInventoryService inventory) : IRewardService
{
    public RewardReceipt Grant(IReadOnlyList<ItemAmount>? rewards, string source)
    {
        // Attributes survive this merge: one item in two rarities stays two lines.
        var merged = ItemAmount.Merge(rewards);
        inventory.Grant(merged, source);
        return new(merged, source, isGranted: true);
    }

    public Task PresentAsync(RewardReceipt receipt, CancellationToken cancellation = default) => Task.CompletedTask;
}
