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
    /// <param name="directToShop">False where the player can't leave.</param>
    public static void CreatePromptForResource(ResourceType type, int cost, Action? onFinish = null, string screenLabel = "", bool directToShop = true) =>
        PromptForResourceNewController.Show(type, cost, onFinish, screenLabel, directToShop);
}
