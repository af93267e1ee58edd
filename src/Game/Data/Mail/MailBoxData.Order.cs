using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

// What stays, and in which order.
public sealed partial class MailBoxData
{
    /// <summary>News first, then the newest.</summary>
    public void SortListMailbox() => listMails =
    [
        .. from mail in Mails
           orderby mail.kind switch { ContentUpdate => 1, RewardWithCustomMessage => 2, Message => 3, _ => 4 }, mail.mailStartDate descending
           select mail
    ];

    /// <summary>Brings the mailbox up to date after it was loaded. As long as the time isn't sure, mails that have expired are only marked.</summary>
    public void ValidateData()
    {
        Mails.RemoveAll(mail => mail is { kind: ServerCompensation, MultipleRewards: null or { Count: 0 } });
        // News would be delivered again.
        if (TrustedTime.Current.MaySettlePaid) foreach (var old in Mails.FindAll(static mail => mail.kind != ContentUpdate && mail.CheckIsExpireNow())) TakeOut(old);
        var now = DateTimeHelper.Instance.GetTimeNow();
        foreach (var mail in Mails)
        {
            mail.hasExpired = mail.CheckIsExpireNow();
            // Never 0, which would make a mail in its last second stay for ever.
            if (mail.timeLeft > 0 && !mail.hasExpired) mail.timeLeft = (int)Math.Ceiling((mail.expireIn - now).TotalSeconds);
        }
    }

    /// <summary>Takes in a mail of the server.</summary>
    public static void HandleServerMailWithReward(WSMail mail) => DataManager.Instance.mailBoxData.Arrive(new(mail));
}
