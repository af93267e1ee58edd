/*
 * Puts letters with rewards into the player's mailbox. HvMailSettlement and HvRewardMailService
 * choose the words through Fill and both end in HvMails.Send, which makes the rewards, writes the
 * letters, remembers the id and saves. That id ties it all together: Has looks for it in the
 * mailbox and in LiveOpsStorage, IsWaiting in the mailbox alone, so a letter has to be sent and
 * asked for under the same id.
 */
using System.Globalization;
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Writes the letters of campaigns.</summary>
static class HvMails
{
    /// <summary>30 days.</summary>
    public const int Duration = 2592000;

    public static MailBoxData? Box => DataManager.CanHandleData ? DataManager.Instance.mailBoxData : null;

    static LiveOpsStorage? Memory => StorageHelper.Instance.GetStorage<LiveOpsStorage>();

    /// <summary>Whether it has gone out, even if the player has taken it since.</summary>
    public static bool Has(string? id) => id is not null && DataManager.IsInited && (DataManager.Instance.mailBoxData.GetMailDetail(id) is not null || Memory?.HasSent(id) is true);

    /// <summary>Whether anything of it is still in the mailbox.</summary>
    public static bool IsWaiting(string? id) => id is not null && Box?.listMails?.Exists(mail => mail.id == id || mail.id?.StartsWith(id + '.', StringComparison.Ordinal) is true) is true;

    /// <summary>What has to be chosen comes in a letter of its own, since each letter offers one choice.</summary>
    public static void Send(string id, string title, string message, MailDetail.MailType kind, IReadOnlyList<ItemAmount> items, BridgeLogger? log)
    {
        if (Box is not { } box) throw new InvalidOperationException("the mailbox is not loaded yet");
        var rewards = HvItems.ToGameRewards(items, skipped => log?.Error($"{id}: {skipped}"));
        // Leaves before RememberSent, so with nothing to give, Has doesn't become true for this
        // id.
        if (rewards.Count == 0) return;
        var plain = rewards.FindAll(static reward => !HvItems.IsChoiceReward(reward));
        if (plain.Count > 0) box.CreateAndAddNewMail(id, title, message, kind, plain, Duration);
        // With a plain letter the choices get id.1, id.2 and so on; without one the first takes
        // the bare id and the next is id.2. IsWaiting relies on that dot, which keeps a1 from
        // matching a10.
        foreach (var (index, choice) in rewards.Except(plain).Index())
        {
            var letter = box.CreateNewMail().WithName(title).WithType(MailDetail.MailType.Event).WithReward(choice).WithDuration(Duration).Send();
            (letter.id, letter.message) = (plain.Count == 0 && index == 0 ? id : $"{id}.{index + 1}", message);
        }
        Memory?.RememberSent(id, UnixTime.FromDateTime(DateTimeHelper.Instance.GetTimeNow()));
        DataManager.ExecuteSave();
        MainMenuScreenController.instance?.FakeNewMailIndicator();
    }

    /// <summary>
    /// A broken template, with a stray brace or a number for which there is no value, is reported
    /// and returned unfilled, so that the letter can still go out.
    /// </summary>
    public static string Fill(string template, IReadOnlyList<object> values, Action onFault)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, template, [.. values]);
        }
        catch (FormatException)
        {
            onFault();
            return template;
        }
    }
}

/// <summary>Sends what a campaign still owes when it ends.</summary>
public sealed class HvMailSettlement(ILocalizationService? texts, BridgeLogger? log) : ISettlementService
{
    const string KeyMessage = "zovozivav.settlement.message", Message = "{0} is over. This is still yours.",
        KeyTurned = "zovozivav.settlement.turned";

    public bool HasDelivered(string? settlementId) => HvMails.Has(settlementId);

    public bool IsWaiting(string? settlementId) => HvMails.IsWaiting(settlementId);

    /// <summary>
    /// Doesn't ask HasDelivered itself, unlike HvRewardMailService.Send with HasSent; that is up to
    /// the caller.
    /// </summary>
    public void Deliver(Settlement settlement)
    {
        ArgumentNullException.ThrowIfNull(settlement);
        var title = UIText.CampaignTitle(settlement.TitleKey, settlement.CampaignId);
        var key = UIText.OwnKey(settlement.CampaignId, settlement.TitleKey, "mail.end") ?? KeyMessage;
        var message = HvMails.Fill(UIText.Localize(texts, key, Message), [title], () => log?.Error($"{settlement.Id}: '{key}' is not a valid format"));
        // Added after Fill, since a brace in an item's name would otherwise be read as part of a
        // placeholder.
        if (settlement.Turned.Count > 0)
            message += $"\n\n{UIText.Localize(texts, KeyTurned, "What was left over has turned into this:")}"
                + string.Concat(settlement.Turned.Select(static one => $"\n{Told(one.Left)} → {Told(one.Became)}"));
        HvMails.Send(settlement.Id, title, message, MailDetail.MailType.WeekendThanks, settlement.Items, log);

        static string Told(ItemAmount item) => $"{UIText.Number(item.Amount)} × {UIText.ItemName(item.ItemId)}";
    }
}

/// <summary>Sends rewards with some words to them, such as those of a leaderboard.</summary>
public sealed class HvRewardMailService(ILocalizationService? texts, BridgeLogger? log) : IRewardMailService
{
    public bool HasSent(string? mailId) => HvMails.Has(mailId);

    public bool IsWaiting(string? mailId) => HvMails.IsWaiting(mailId);

    public void Send(RewardMail mail)
    {
        ArgumentNullException.ThrowIfNull(mail);
        if (HasSent(mail.Id)) return;
        // Some of them are keys themselves.
        string[] values = [.. mail.MessageArgs.Select(value => UIText.Localize(texts, value, value))];
        // Both texts share the values: for A, 3 and B the default title becomes B - A and the
        // default message names number 3. With fewer than three values the default title can't be
        // filled.
        HvMails.Send(mail.Id, Write(mail.TitleKey, "{2} - {0}"), Write(mail.MessageKey, "You came in at number {1}. Here is your prize."),
            MailDetail.MailType.RewardWithCustomMessage, mail.Items, log);

        string Write(string key, string otherwise) => HvMails.Fill(UIText.Localize(texts, key, otherwise), values, () => log?.Error($"{mail.Id}: '{key}' is not a valid format"));
    }

    /// <summary>
    /// False means that there was no main menu to open it in.
    /// </summary>
    public bool OpenMailbox()
    {
        MainMenuScreenController.instance?.GoToMails();
        return MainMenuScreenController.instance is not null;
    }
}
