namespace Halvane.Game;

/// <summary>What players may run out of.</summary>
public enum ResourceType { Gold, Diamond, Wing }

/// <summary>Offers the player what is missing for something, wherever that happens.</summary>
public static class PromptForResourceFactory
{
    /// <summary>Whether the player can pay a price. Who cannot is offered what is missing.</summary>
    public static bool CanPay(PriceInfo price)
    {
        if (DataHelper.IsEnoughBalance(DataManager.Instance.playerData, price.currency, price.price)) return true;
        if (price.currency is PriceInfo.Currency.gold or PriceInfo.Currency.diamond)
            CreatePromptForResource(price.currency == PriceInfo.Currency.gold ? ResourceType.Gold : ResourceType.Diamond, price.price);
        return false;
    }

    public static bool CanPayDiamonds(int price) => CanPay(new(PriceInfo.Currency.diamond, price));

    /// <param name="cost">All that is needed, not only what is missing.</param>
    /// <param name="onFinish">Called when the player has decided.</param>
    public static void CreatePromptForResource(ResourceType type, int cost, Action? onFinish = null)
    {
        var (item, shop, name) = type switch
        {
            ResourceType.Gold => (ItemInfo.ItemID.gold, UIName.TopbarGold, Texts.Get("UI/Gold")),
            ResourceType.Diamond => (ItemInfo.ItemID.diamond, UIName.TopbarDiamond, Texts.Get("UI/Diamond")),
            _ => (ItemInfo.ItemID.stamina, UIName.TopbarEnergy, Texts.Get("Item/stamina_Name")),
        };
        PopupManager.Instance.CreateNewPopupDialogAsync(new()
        {
            Title = name, Message = Texts.Get("UI/WantGetSome", name), Rewards = [RewardCells.LookOf(new(item, cost))], CallbackClose = onFinish,
            LabelLeft = Constant.kCancel, ButtonTypeLeft = EButtonAssetType.DarkBlue,
            // Beginners are held where they are.
            LabelRight = StepByStepTutorialController.IsHiddenButtonGoToShop ? "" : Texts.Get("UI/GoToShop"), ButtonTypeRight = EButtonAssetType.Yellow, CallbackRight = () =>
            {
                // The counter at the top would ask him the same again.
                if (MainMenuScreenController.instance.OrNull() is not { } menu) new Event_UIOnClick(shop).PostEvent();
                else if (NotificationFeatureUnlockChecker.IsShopUnlocked) menu.OpenCashShop((CashShopManager.TabId)type, isForcedRedirection: true);
                else Toasts.Say(UIMainMenuBottomBarController.WhyClosed(shop), "lock");
            },
        });
    }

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
            Title = Texts.Get("UI/Diamond"), Message = Texts.Get("UI/NotEnoughDiamond"), Rewards = [.. pack.RewardsNow.Select(RewardCells.LookOf)],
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
