/*
 * Turns a mail into an immediate grant through RewardDelivery, whose memory of delivered ids
 * answers HasSent and keeps a second Send from granting again.
 */
namespace Halvane.Framework;

/// <summary>Delivers mails as plain rewards, since the framework has no mailbox.</summary>
public sealed class RewardMailService(IRewardService rewards, ILogService? log = null) : RewardDelivery(rewards, log, RewardMailService.Tag), IRewardMailService
{
    const string Tag = "Mail";

    public bool HasSent(string? mailId) => WasDelivered(mailId);

    public void Send(RewardMail mail)
    {
        if (HasSent(mail.Id)) return;
        Deliver(mail.Id, mail.Items);
        // Reached only after a grant that succeeded, since Deliver throws otherwise.
        Log?.Info(Tag, $"{mail.Id}: {mail.TitleKey} ({mail.Items.Count} items)");
    }

    public bool OpenMailbox() => false;
}
