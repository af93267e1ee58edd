namespace Halvane.Game;

/// <summary>What players may run out of.</summary>
public enum ResourceType { Gold, Diamond, Wing }

/// <summary>Offers the player what is missing for something, wherever that happens.</summary>
public static class PromptForResourceFactory
{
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
            LabelRight = StepByStepTutorialController.IsHiddenButtonGoToShop ? "" : Texts.Get("UI/GoToShop"), ButtonTypeRight = EButtonAssetType.Yellow, CallbackRight = () => new Event_UIOnClick(shop).PostEvent(),
        });
    }
}
