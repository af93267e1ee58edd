using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

// What a tap on a mail does, and how its rewards arrive.
public sealed partial class UIMailBox_Controller
{
    public void OnClickMail(MailDetail mail)
    {
        if (IsEggWithoutNest(mail.reward))
        {
            PopupManager.Instance.CreatePopupEggSlotFull(() => TaskClose().Forget());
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
                PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
                    .WithTitle(mail.Title, ETitlePanelAssetType.Blue)
                    .WithMessage(mail.Text)
                    .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                    .Build());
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
        if (mail.MultipleRewards is { Count: > 0 } several)
        {
            await ClaimMailWithMultipleRewards(mail, several);
            return;
        }
        ClaimMailResult? result = null;
        Mails.ClaimMail(mail, answer => result = answer);
        Refresh();
        switch (result)
        {
            // Its mail stays as long as the store can't give it.
            case { status: ClaimMailResult.Status.IAPPackage, reward.item: { } package }
                when ItemInfo.ConvertServerIAPPackageToPackId(package.infoId) is var product && PurchaseManager.Instance.GetListCompensatedRewards(product).Count > 0:
                Mails.listMails!.Remove(mail);
                Refresh();
                await PurchaseManager.Instance.TaskCompensatePurchase(new(product));
                break;
            case { status: ClaimMailResult.Status.Successful, reward: { } reward }:
                MainMenuScreenController.instance?.StartCountDownEnergy();
                PopupManager.Instance.CreatePopupReward(reward);
                break;
            case { status: ClaimMailResult.Status.Unknown, reward.item: { } choice }:
                PopupSelectItem.Show(choice, chosen => TakeChosen(mail, chosen));
                break;
            case { status: ClaimMailResult.Status.IAPPackage or ClaimMailResult.Status.ErrorFromServer }:
                Toasts.Say(Texts.Get("UI/MailNotAvailable"), "info");
                break;
        }
    }

    /// <summary>
    /// The mail goes before the player sees what it brought, one after the other: who leaves the game in between must not find
    /// it again.
    /// </summary>
    async Task ClaimMailWithMultipleRewards(MailDetail mail, List<WSRewardData> rewards)
    {
        var isOurs = false;
        Mails.ClaimMailWithMultipleRewards(mail, answer => isOurs = answer);
        if (!isOurs) return;
        var received = rewards.SelectMany(Receive).ToList();
        DataManager.ExecuteSave();
        Refresh();
        foreach (var reward in received) await PopupManager.Instance.CreateSplitPopupMultiRewardAsync([reward]);
    }

    /// <summary>What has no room, or must be chosen, comes back as a mail of its own.</summary>
    static List<WSRewardData> Receive(WSRewardData reward)
    {
        if (reward.item is { infoId: var id } && ItemInfo.IsItemSelectable(id) || IsEggWithoutNest(reward))
        {
            InventoryHelper.ClaimRewards([reward], isNotifyShopAndMailBox: true);
            return [];
        }
        return InventoryHelper.ClaimRewards([UtilitiesForWebserviceOffline.GetRewardFromMailDetail(reward)!]) ?? [];
    }

    void TakeChosen(MailDetail mail, StackableItemData chosen)
    {
        if (Mails.listMails?.Remove(mail) != true) return;
        var received = InventoryHelper.ClaimRewards([new(chosen)]);
        DataManager.ExecuteSave();
        if (!IsDestroyed) Refresh();
        if (received is [var reward, ..]) PopupManager.Instance.CreatePopupReward(reward);
    }

    void OnClickButtonClaimAll() => Mails.ClaimAllMails(result =>
    {
        Refresh();
        if (result.status != ClaimAllMailsResult.Status.Successful) return;
        MainMenuScreenController.instance?.StartCountDownEnergy();
        PopupManager.Instance.CreatePopupClaimAllRewards(result.rewards, null, isPlayRewardCellClaimSFX: true);
    });

    static bool IsEggWithoutNest(WSRewardData? reward) =>
        reward is { type: WSRewardData.RewardType.item, item: { } egg } && ItemInfo.IsEggHatch(egg.infoId) && !DataManager.Instance.inventoryData.eggStoreData.CheckCanAddEgg(egg.quantity);
}
