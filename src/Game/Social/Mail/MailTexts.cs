using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

/// <summary>What mails say: most kinds have a sentence of their own, the others bring theirs along.</summary>
public static class MailTexts
{
    /// <summary>What follows is the key of a text, so that players read it in their own language.</summary>
    const string Marker = "localize:";

    public static string Localized(string key) => Marker + key;

    extension(MailDetail mail)
    {
        public string Title => Translated(mail.name);

        public string Text => mail.Goods is { Length: > 0 } goods ? goods : mail.kind switch
        {
            Person or SpecialPack => Texts.Get("UI/MailPerson"),
            // Not all that comes so is an event's: some of it only found no room.
            Event when !string.IsNullOrEmpty(mail.message) => Translated(mail.message),
            Event => string.IsNullOrEmpty(mail.eventName) ? Texts.Get("UI/MailEvent") : Writing.Titled(Texts.Get("UI/MailEvent"), mail.eventName),
            Error => Texts.Get("UI/MailAdmin"),
            Vip => Texts.Get("UI/MailVip"),
            LeaderBoard => Texts.Get("UI/MailLeaderboard"),
            SocialPoint => Texts.Get("UI/MailSocialPoint", mail.friendName ?? ""),
            MailDetail.MailType.League => Texts.Get("UI/MailLeague"),
            DailyLogin => Texts.Get("UI/MailDailyLogin"),
            MailDetail.MailType.SeasonPassReward => Texts.Get("UI/MailBattlePass"),
            PremiumCardRewards => Texts.Get("UI/PremiumCardMail"),
            SuperPremiumCardRewards => Texts.Get("UI/SuperPremiumCardMail"),
            VipDaily => Texts.Get("UI/MailVipDaily"),
            ChapterPack => Texts.Get("UI/MailChapterPack"),
            PreRegistration => Texts.Get("UI/MailPreRegistration"),
            OpenTesting => Texts.Get("UI/MailOpenTesting"),
            MountShardPack => Texts.Get("UI/MailMountShardPack"),
            _ => Translated((mail.message ?? "").Split(MountRadevavoDkinUtils.Separator)[0]).Replace("<br>", "\n", StringComparison.Ordinal),
        };

        /// <summary>What the store says of something that was bought, and of what must be chosen that it must; empty for all else.</summary>
        string Goods => mail.reward?.item switch
        {
            { infoId: ItemInfo.ItemID.IAP_TARGET_PACKAGE, extent: { } product } => PurchaseManager.Instance.GetProductDescription(product),
            { infoId: var choice } when mail.kind != RewardWithCustomMessage && ItemInfo.IsItemSelectable(choice) => Texts.Get("Mail/Choose"),
            { infoId: var package } when mail.kind == Person && ItemInfo.IsIAPPackage(package) => ItemInfo.GetDescriptionIAPPackage(package),
            _ => "",
        };

        /// <summary>What a row of the list has room for.</summary>
        public string Preview => mail.kind == ContentUpdate ? Writing.Titled(Texts.Get("UI/MailContentUpdate"), mail.subTitle) : mail.Text.Split('\n')[0];
    }

    static string Translated(string text) => text.Contains(Marker, StringComparison.Ordinal) ? Texts.Get(text.Replace(Marker, "", StringComparison.Ordinal)) : text;
}
