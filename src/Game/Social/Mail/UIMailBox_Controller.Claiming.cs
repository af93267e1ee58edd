using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

// What a tap on a mail does, and how its rewards arrive.
public sealed partial class UIMailBox_Controller
{
    public void OnClickMail(MailDetail mail)
    {
        if (mail.reward is { } reward && !Rewards.HaveRoom([reward]))
        {
            PopupManager.Instance.CreatePopupEggSlotFull(() => TaskClose().Forget());
            return;
        }
        if (mail.reward is { } thing && !Rewards.HasRoomInBag(thing))
        {
            var isPet = thing.type == WSRewardData.RewardType.pet;
            PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
                .Warning(isPet ? "PopupDialog_ErrorFullPetSlotClaimMail" : "PopupDialog_ErrorFullEquipmentSlotClaimMail", isPet ? Constant.kFullPetSlots : Constant.kFullEquipmentSlots)
                .WithNavigator(isPet ? "pet" : "equipment", Texts.Get(isPet ? "Room/WhoCanGo" : "Room/WhatCanGo"),
                    () => MainMenuScreenController.instance?.MakeRoom(isPet ? UIUpgradeScreen.EUpgradeScreenTab.Pet : UIUpgradeScreen.EUpgradeScreenTab.Equipment))
                .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                .WithButtonRight(Texts.Get("UI/MoreRoom"), EButtonAssetType.Yellow, () => PromptForBuySlotInventory.Open(isPet ? SlotInventoryType.Pet : SlotInventoryType.Equipment, () => OnClickMail(mail)))
                .Build());
            return;
        }
        switch (mail.kind)
        {
            case Message:
                PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
                    .WithPressBackKeyId("PopupDialog_OnClickMailMessage")
                    .WithTitle(mail.Title, ETitlePanelAssetType.Blue)
                    .WithMessage(mail.Text)
                    .WithButtonLeft(Constant.kClose, EButtonAssetType.Blue, null)
                    .WithButtonRight(Constant.kDelete, EButtonAssetType.Red, () => ClaimMail(mail).Forget())
                    .Build());
                break;
            case ContentUpdate:
                var (title, text, season) = UpdateAnnouncementData.GetUpdateMessage(mail.message, Texts.Language);
                PopupManager.Instance.CreatePopupUpdateAnnouncement(title == "" ? mail.Title : title, text, season);
                break;
            case ServerCompensation or WeekendThanks or RewardWithCustomMessage:
                PopupManager.Instance.CreatePopupMailDetail(mail, isClaimed =>
                {
                    if (isClaimed) ClaimMail(mail).Forget();
                });
                break;
            default:
                ClaimMail(mail).Forget();
                break;
        }
    }

    public async Task ClaimMail(MailDetail mail)
    {
        if (mail.MultipleRewards is { Count: > 0 })
        {
            await ClaimMailWithMultipleRewards(mail);
            return;
        }
        var exchange = ExchangeOf(mail.reward);
        ClaimMailResult? result = null;
        Mails.ClaimMail(mail, answer => result = answer);
        Refresh();
        switch (result)
        {
            // Its mail stays as long as the store can't give it.
            case { status: ClaimMailResult.Status.IAPPackage, reward.item: { } package }
                when ItemInfo.ProductOf(package) is { } product && PurchaseManager.Instance.GetListCompensatedRewards(product).Count > 0:
                Mails.listMails!.Remove(mail);
                Refresh();
                if (await PurchaseManager.Instance.TaskCompensatePurchase(new(product))) break;
                Mails.listMails!.Insert(0, mail);
                if (!IsDestroyed) Refresh();
                Toasts.Say(Texts.Get("UI/MailNotAvailable"), "info");
                break;
            case { status: ClaimMailResult.Status.Successful } when exchange is { } made:
                await Show(made);
                break;
            case { status: ClaimMailResult.Status.Successful, reward.item.infoId: ItemInfo.ItemID.battlePass }:
                PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
                    .WithPressBackKeyId("PopupDialog_ClaimMailBattlePass")
                    .WithTitle(Texts.Get("UI/Battle Pass"), ETitlePanelAssetType.Blue)
                    .WithMessage(Texts.Get("Mail/BattlePassRestored"))
                    .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                    .WithButtonClose(false)
                    .Build());
                break;
            case { status: ClaimMailResult.Status.Successful, received: var received }:
                await PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received);
                break;
            case { status: ClaimMailResult.Status.Unknown, reward.item: { } choice }:
                PopupSelectItem.Show(choice, chosen => TakeChosen(mail, chosen));
                break;
            case { status: ClaimMailResult.Status.IAPPackage or ClaimMailResult.Status.ErrorFromServer }:
                Toasts.Say(Texts.Get("UI/MailNotAvailable"), "info");
                break;
        }
    }

    /// <summary>The mail goes before the player sees what it brought: who leaves the game in between must not find it again.</summary>
    async Task ClaimMailWithMultipleRewards(MailDetail mail)
    {
        var exchange = mail.MultipleRewards!.Select(ExchangeOf).LastOrDefault(static made => made is not null);
        var before = Mails.listMails!.ToArray();
        if (Mails.ClaimMailWithMultipleRewards(mail) is not { } received) return;
        Refresh();
        if (mail.MultipleRewards is { Count: > 0 }) Toasts.Say(Texts.Get("UI/MailNotAvailable"), "info");
        await PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received.SkipLast(exchange is null ? 0 : 1));
        if (exchange is { } made) await Show(made);
        // What must be chosen has become a letter of its own. Who doesn't choose now finds it here.
        foreach (var letter in Mails.listMails!.Except(before).ToArray())
            if (!IsDestroyed && letter.reward?.item is { } choice && ItemInfo.IsItemSelectable(choice.infoId)) await PopupSelectItem.Show(choice, chosen => TakeChosen(letter, chosen)).TaskClosed();
    }

    static (WSRewardData Due, WSRewardData Instead)? ExchangeOf(WSRewardData? due) =>
        due is not null && UtilitiesForWebserviceOffline.InsteadOf(due) is { } instead ? (due, instead) : null;

    static Task Show((WSRewardData Due, WSRewardData Instead) exchange) =>
        PopupManager.Instance.CreatePopupExchangeReward(exchange.Due, exchange.Instead, Texts.Get("UI/ExchangeReward")).TaskClosed();

    void TakeChosen(MailDetail mail, StackableItemData chosen)
    {
        if (Mails.listMails?.Remove(mail) != true) return;
        var received = Rewards.Give([new(chosen)], "a mail");
        if (!IsDestroyed) Refresh();
        if (received is [var reward, ..]) PopupManager.Instance.CreatePopupReward(reward);
    }

    void OnClickButtonClaimAll()
    {
        var rewards = Mails.Empty();
        Refresh();
        if (rewards.Count == 0) Toasts.Say(Texts.Get("UI/MailNotAvailable"), "info");
        else PopupManager.Instance.CreatePopupClaimAllRewards(rewards, null, isPlayRewardCellClaimSFX: true);
    }
}
