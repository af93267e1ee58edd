namespace Halvane.Game;

/// <summary>One mail: a message, a reward or several, and how long it stays.</summary>
public sealed class MailDetail
{
    public enum MailType
    {
        Person = 0, Event, Error, Vip, SpecialPack, LeaderBoard, SocialPoint, Message, League, DailyLogin, SeasonPassReward,
        PremiumCardRewards = 11, SuperPremiumCardRewards, ContentUpdate, VipDaily, ChapterPack, PreRegistration, OpenTesting,
        MountShardPack = 18, ServerCompensation, WeekendThanks, RewardWithCustomMessage,
    }

    /// <summary>How long a mail stays that says nothing else: 99 days.</summary>
    public const int DefaultTimeLeft = 8553600;

    public string id = "", name = "";
    public MailType kind;

    /// <summary>The sender's picture.</summary>
    public string? avatar;

    public WSRewardData? reward;
    public List<WSRewardData>? MultipleRewards;
    public bool hasSeen, hasExpired;

    /// <summary>In seconds; 0 or less for one that stays for ever.</summary>
    public int timeLeft;

    public string? friendName, eventName, message, subTitle;
    public DateTime mailStartDate, expireIn;

    public MailDetail() { }

    /// <summary>A mail as the server sends it.</summary>
    public MailDetail(WSMail sent)
    {
        (id, name, kind, avatar, reward) = (sent.id, sent.name, sent.kind, sent.avatar, sent.reward);
        (eventName, hasSeen, message) = (sent.eventName, sent.hasSeen, sent.message);
        NameLooks();
        StayFor(sent.timeLeft > 0 ? sent.timeLeft : DefaultTimeLeft);
    }

    public bool mailFromAdmin => kind != MailType.Person;

    /// <summary>Tells the pilots' looks that it brings which ones they are: that stands behind its text.</summary>
    public void NameLooks()
    {
        var look = message?.Split(MountRadevavoDkinUtils.Separator, 2).ElementAtOrDefault(1);
        foreach (var one in (WSRewardData?[])[reward, .. MultipleRewards ?? []])
            if (one?.item is { infoId: ItemInfo.ItemID.RadevavoDkin_Compensation } costume) costume.extent ??= look;
    }

    /// <summary>Lets it stay so many seconds from now on.</summary>
    public void StayFor(int seconds) => (timeLeft, expireIn) = (seconds, DateTimeHelper.Instance.GetTimeNow().AddSeconds(seconds));

    public bool CheckIsExpireNow()
    {
        if (timeLeft < 1) return false;
        if (expireIn == default) StayFor(timeLeft);
        return expireIn <= DateTimeHelper.Instance.GetTimeNow();
    }

    /// <summary>Whether any of its rewards passes.</summary>
    public bool ApplyRewardCheck(Predicate<WSRewardData> check) => reward is not null && check(reward) || MultipleRewards?.Exists(check) == true;
}
