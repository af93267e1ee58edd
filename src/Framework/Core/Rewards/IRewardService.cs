namespace Halvane.Framework;

/// <summary>Gives rewards and shows them.</summary>
public interface IRewardService
{
    RewardReceipt Grant(IReadOnlyList<ItemAmount>? rewards, string source);

    /// <summary>Ends when the player has seen the granted items.</summary>
    Task PresentAsync(RewardReceipt receipt, CancellationToken cancellation = default);
}
