namespace Halvane.Framework;

/// <summary>Rewards with some words to them.</summary>
/// <param name="MessageArgs">What fills the gaps of the message.</param>
public sealed record RewardMail(string Id, string TitleKey, string MessageKey, IReadOnlyList<ItemAmount> Items, IReadOnlyList<string> MessageArgs);

/// <summary>Sends rewards to the player's mailbox.</summary>
public interface IRewardMailService
{
    bool HasSent(string? mailId);

    /// <summary>Whether the player has yet to take it.</summary>
    bool IsWaiting(string? mailId) => HasSent(mailId);

    /// <summary>Sends a mail, but none twice.</summary>
    void Send(RewardMail mail);

    /// <summary>Whether a mailbox has opened.</summary>
    bool OpenMailbox();
}
