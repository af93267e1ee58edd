using Halvane.Engine.Text;
using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

/// <summary>A row of the mailbox: who writes, what it is about, what it brings and how long it stays.</summary>
public sealed class UIMailBoxItem_Controller : ScreenPart
{
    public const float RowHeight = 188;

    const string MakersPicture = "ui/pictures/pip";

    /// <summary>What is too long ends in dots rather than in tiny letters.</summary>
    static readonly TextStyle OneLine = Styles.Note.Wrapped() with { SmallestSize = Styles.Note.Size };

    public required Button row;
    public required RewardCellNewController _rewardCellNew;
    public required Label textUserName, textMessage;
    public required PlayerPicture imageAvatar;
    public required Countdown textTime;
    public required TextButton accept;

    public static UIMailBoxItem_Controller Make() =>
        Row(20, new Picture { sprite = "ui/parts/row" },
            RewardCell(140).As(out var reward),
            Column(4,
                Row(14, PlayerPicture.View(48).As(out var avatar), Text("", Styles.Section).Wide().As(out var name)),
                Text("", OneLine).Height(40).As(out var message),
                Row(0, Timer().As(out var time))).Wide(),
            Claim("").Letters(36).Size(220, 104).As(out var accept)).Padded(24, 0, 24, 8)
        .With(new Button()).As(out var row)
        .With(new UIMailBoxItem_Controller { row = row, _rewardCellNew = reward, imageAvatar = avatar, textUserName = name, textMessage = message, textTime = time, accept = accept });

    public void Show(MailDetail mail, Action<MailDetail> onClick, Action<MailDetail> onExpire)
    {
        (textUserName.text, textMessage.text) = (mail.Title, mail.Preview);
        imageAvatar.Show(mail.avatar, mail.mailFromAdmin ? MakersPicture : "ui/icons/friends");
        ShowReward(mail);
        var isToBeRead = mail.kind is Message or ContentUpdate or ServerCompensation or WeekendThanks or RewardWithCustomMessage;
        (accept.text, accept.kind) = isToBeRead ? (Texts.Get("Mail/Open"), ButtonKind.Secondary) : (Texts.Get("Mail/Claim"), ButtonKind.Claim);
        row.Tapped = accept.Tapped = () => onClick(mail);

        // Some mails stay for ever.
        textTime.SceneObject.SetActive(mail.timeLeft > 0);
        textTime.Ended = null;
        if (mail.timeLeft <= 0) return;
        textTime.Show(Math.Max(1, (mail.expireIn - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds));
        textTime.Ended = () => onExpire(mail);
    }

    void ShowReward(MailDetail mail)
    {
        // An older game may get what only newer ones know: then it is a letter.
        if ((mail.reward ?? (mail.MultipleRewards is [var only] ? only : null)) is { } reward && RewardLook.Of(reward) is { Name: not "" }) _rewardCellNew.SetData(reward);
        else if (mail.MultipleRewards is { Count: > 0 } several) _rewardCellNew.SetData("gift", several.Count);
        else _rewardCellNew.SetData("mail", 0).SetInfoText("");
        _rewardCellNew.SetClickableState(false);
    }
}
