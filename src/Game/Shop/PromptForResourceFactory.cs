namespace Halvane.Game;

/// <summary>What players may run out of.</summary>
public enum ResourceType { Gold, Diamond, Wing }

/// <summary>Offers the player what is missing for something, wherever that happens.</summary>
public static class PromptForResourceFactory
{
    /// <summary>Whether the player can pay a price. Who cannot is offered what is missing, or told where nobody sells it.</summary>
    /// <param name="screenLabel">What the diamonds are for, as the analytics know it.</param>
    public static bool CanPay(PriceInfo price, string screenLabel = "")
    {
        if (DataHelper.IsEnoughBalance(DataManager.Instance.playerData, price.currency, price.price)) return true;
        if (price.currency is PriceInfo.Currency.gold or PriceInfo.Currency.diamond)
            CreatePromptForResource(price.currency == PriceInfo.Currency.gold ? ResourceType.Gold : ResourceType.Diamond, price.price, screenLabel: screenLabel);
        else if (price.currency == PriceInfo.Currency.medal)
            PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
                .Warning("PopupDialog_FailedBuyMedal", Texts.Get("Error/NotEnoughMedal")).WithButtonClose(true).WithButtonLeft(Constant.kYes, EButtonAssetType.Blue, null).Build());
        else if (DOListItem.Instance.GetItemInfo(PriceInfo.CurrencyToItemId(price.currency)) is { } item) Toasts.Say(Texts.Get("UI/NotEnoughEventToken", item.myName), "info");
        return false;
    }

    public static bool CanPayDiamonds(int price) => CanPay(new(PriceInfo.Currency.diamond, price));

    /// <param name="cost">All that is needed, not only what is missing.</param>
    /// <param name="onFinish">Called when the player has decided.</param>
    /// <param name="screenLabel">What it is for, as the analytics know it.</param>
    public static void CreatePromptForResource(ResourceType type, int cost, Action? onFinish = null, string screenLabel = "") => PromptForResourceNewController.Show(type, cost, onFinish, screenLabel);

    /// <summary>Sells diamonds on the spot, where nobody can go to the shop.</summary>
    /// <param name="cost">All that is needed, not only what is missing.</param>
    /// <param name="screenLabel">Who sells them, as the analytics know it.</param>
    public static void SellDiamonds(int cost, string screenLabel, Action onBought)
    {
        var store = PurchaseManager.Instance;
        if (GameInformation.instance.cashShopInfo.FindBestDiamondPack(cost - DataManager.Instance.playerData.diamond) is not { } pack || !store.IsProductAvailable(pack.packageId))
        {
            Toasts.Say(Texts.Get("UI/NotEnoughDiamond"), "diamond");
            return;
        }
        PopupManager.Instance.CreateNewPopupDialogAsync(new()
        {
            Title = Texts.Get("UI/Diamond"), Message = Texts.Get("UI/NotEnoughDiamond"), Rewards = [.. pack.RewardsNow.Select(RewardLook.Of).OfType<RewardLook>()],
            LabelLeft = Constant.kCancel, ButtonTypeLeft = EButtonAssetType.DarkBlue,
            LabelRight = store.GetProductLocalizedPrice(pack.packageId), ButtonTypeRight = EButtonAssetType.Yellow,
            CallbackRight = () => store.TaskInitiatePurchase(new(pack.packageId)
            {
                ScreenLabel = screenLabel,
                Callback = (isBought, _) =>
                {
                    if (isBought) onBought();
                },
            }).Forget(),
        });
    }
}
