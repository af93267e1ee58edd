/*
 * Gives won rewards and then shows them, in two steps. Grant settles what the player owns: it
 * merges, splits, makes the game's items through HvItems.ToGameRewards and hands them to
 * Rewards.Give, noting the outcome in an HvGrant that travels on the receipt as GameData.
 * PresentAsync takes that receipt, shows its items, and then offers the letters with choices.
 * Showing may fail or be cancelled without taking anything back.
 */
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// Gives what players win in campaigns: their own items into the campaigns' purse, the game's through the one door by which the
/// player gets anything. What has to be chosen waits in the mailbox, and is offered at once.
/// </summary>
public sealed class HvRewardService(HvInventoryService inventory, IEventBus? bus, BridgeLogger? log, HvItemDetailService? details) : IRewardService
{
    readonly HvInventoryService inventory = inventory ?? throw new ArgumentNullException(nameof(inventory));

    /// <summary>Show rewards in the campaigns' own way, and say whether they did.</summary>
    public Func<IReadOnlyList<ItemAmount>, string?, CancellationToken, Task<bool>>? ShowRewards { get; set; }

    /// <inheritdoc cref="ShowRewards"/>
    public Func<IReadOnlyList<ItemAmount>, CancellationToken, Task<bool>>? FlyRewards { get; set; }

    public RewardReceipt Grant(IReadOnlyList<ItemAmount>? rewards, string source)
    {
        var merged = ItemAmount.Merge(rewards);
        if (merged.Count == 0) return new(merged, source, isGranted: true);
        // Refused as a whole before anything is given, campaign items too, so the same rewards can
        // be granted again later.
        if (!DataManager.CanHandleData) return new(merged, source, isGranted: false, "the player data is not loaded");
        var (ofGame, ofCampaigns) = HvInventoryService.Split(merged);
        var grant = ofGame.Count == 0 ? null : Give(ofGame, source);
        if (ofCampaigns.Count > 0) inventory.CampaignItems.Grant(ofCampaigns, source);
        // Nobody is told that he has got what there is not.
        return new([.. merged.Where(item => grant?.Skipped.Contains(item) is not true)], source, isGranted: true) { GameData = grant };
    }

    public async Task PresentAsync(RewardReceipt receipt, CancellationToken cancellation = default)
    {
        if (receipt is not { IsGranted: true }) return;
        var grant = receipt.GameData as HvGrant;
        await ShowAsync(receipt, grant, cancellation);
        if (cancellation.IsCancellationRequested || grant is null) return;
        await PickChoicesAsync(grant, cancellation);
    }

    HvGrant Give(List<ItemAmount> items, string source)
    {
        var (grant, mails) = (new HvGrant(), DataManager.Instance.mailBoxData);
        using (BridgeSignals.Suppress())
            foreach (var item in items)
            {
                // Made and given one item at a time, so that a failure can be pinned on its item
                // and put into Skipped, which keeps it out of the receipt and the events.
                var made = HvItems.ToGameRewards([item], message => log?.Error($"{source}: {message}"));
                if (made.Count == 0)
                {
                    grant.Skipped.Add(item);
                    continue;
                }
                var choices = made.FindAll(HvItems.IsChoiceReward);
                grant.ChoiceMails.AddRange(choices.Select(choice => mails.CreateNewMail().WithName(Constant.ProductName).WithType(MailDetail.MailType.Event).WithReward(choice).Send()));
                var given = Rewards.Give(made.Except(choices), source);
                if (given.Count + choices.Count == 0)
                {
                    log?.Error($"{source}: the player could not be given {item}");
                    grant.Skipped.Add(item);
                    continue;
                }
                grant.Granted.AddRange([.. given, .. choices]);
                if (HvItems.IsRolled(item.ItemId)) grant.Rolled.Add((item, HvItems.ToItemAmounts(given)));
                // Keyed for the lookup in HvItemDetailService: a rolled item by the piece that
                // came out, others by the item as it was asked for.
                grant.Details.AddRange(given.Where(static reward => reward.equipment is not null)
                    .Select(reward => (HvItems.IsRolled(item.ItemId) ? HvItems.ToItemAmounts([reward])[0] : item, reward)));
            }
        // Announced after the whole batch, so GetAmount tells the balance after the last of them.
        foreach (var item in items.Except(grant.Skipped)) bus?.Publish(new ItemGrantedEvent(item.ItemId, item.Amount, inventory.GetAmount(item.ItemId), source));
        return grant;
    }

    /// <summary>Where no campaign shows anything, the game does.</summary>
    async Task ShowAsync(RewardReceipt receipt, HvGrant? grant, CancellationToken cancellation)
    {
        if (receipt.Items.Count == 0) return;
        var items = grant?.Shown(receipt.Items) ?? receipt.Items;
        details?.Granted = grant?.Details;
        try
        {
            // A missing delegate counts as false through OrNot, and false leads on to the toast
            // and the game's own popup below.
            if (await (receipt.IsFlightOnly ? FlyRewards?.Invoke(items, cancellation) : ShowRewards?.Invoke(items, receipt.Title, cancellation)).OrNot())
            {
                Rewards.WereSeen(grant?.Granted ?? []);
                return;
            }
        }
        catch (OperationCanceledException)
        {
            // A cancelled view is not replaced by the game's popup.
            return;
        }
        catch (Exception fault)
        {
            // Only logged: the rewards are already given, so the toast and popup below still tell
            // of them.
            log?.Exception(fault);
        }
        finally
        {
            // Another showing may have put its own details there while this one was awaited, and
            // those must stay.
            if (details?.Granted == grant?.Details) details?.Granted = null;
        }
        // The game's popup gets only grant.Granted, so campaign items need a toast.
        var own = receipt.Items.Where(static item => HvInventoryService.IsCampaignItem(item.ItemId)).ToArray();
        if (own.Length > 0) Toasts.Say("+" + UIText.Items(own, separator: "  +"), "gift");
        if (grant is { Granted.Count: > 0 }) await PopupManager.Instance.CreateSplitPopupMultiRewardAsync(grant.Granted);
    }

    /// <summary>Who doesn't choose now finds the letter in his mailbox.</summary>
    async Task PickChoicesAsync(HvGrant grant, CancellationToken cancellation)
    {
        // Taken out of the grant before the first popup, so presenting the receipt again doesn't
        // offer the same letters twice.
        var letters = grant.ChoiceMails.ToArray();
        grant.ChoiceMails.Clear();
        foreach (var letter in letters)
        {
            // Checked anew for each letter, as it may have left the mailbox while an earlier popup
            // was open.
            if (cancellation.IsCancellationRequested || DataManager.Instance.mailBoxData.listMails?.Contains(letter) is not true) continue;
            var popup = PopupSelectItem.Show(letter.reward!.item!, chosen => Take(letter, chosen));
            await popup.TaskClosed();
        }
        if (letters.Any(static letter => DataManager.Instance.mailBoxData.listMails?.Contains(letter) is true)) MainMenuScreenController.instance?.FakeNewMailIndicator();
    }

    static void Take(MailDetail letter, StackableItemData chosen)
    {
        // Removing the letter is the ticket for the gift: a second call for the same letter finds
        // nothing to remove and gives nothing.
        if (DataManager.Instance.mailBoxData.listMails?.Remove(letter) is not true) return;
        using (BridgeSignals.Suppress())
            if (Rewards.Give([new(chosen)], "a choice") is [var reward, ..]) PopupManager.Instance.CreatePopupReward(reward);
    }
}

/// <summary>
/// Makes a ?.Invoke without a delegate awaitable, since awaiting a null task throws.
/// </summary>
static class TaskExtensions
{
    /// <summary>What nobody does has not been done.</summary>
    public static Task<bool> OrNot(this Task<bool>? task) => task ?? Task.FromResult(false);
}
