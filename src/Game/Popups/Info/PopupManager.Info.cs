namespace Halvane.Game;

// Words about what was tapped. There is one at a time.
public sealed partial class PopupManager
{
    PopupNewInfoController? _cachedPopupNewInfo;

    /// <summary>Tells about an item, and how much of it the player has.</summary>
    public void CreatePopupInfoAutoPosition(RectTransform target, StackableItemData? item)
    {
        if (item is null) return;
        if (ItemInfo.IsChestReward(item.infoId) && GameInformation.instance.GetChestInfo(item.infoId) is not null)
        {
            CreatePopupGachaDropRateInfo(item.infoId);
            return;
        }
        var (info, isPerk) = (item.myInfo, ItemInfo.IsItemAPerk(item.infoId));
        var description = info?.description ?? "";
        if (isPerk) description += "\n\n" + Texts.Get("UI/BattlePassPerkExpirePopUp");
        CreatePopupInfoAutoPosition(target, info?.myName ?? "", description, DataManager.IsInited ? InventoryData.CurrentQuantityOfItems(item.infoId) : "", item.infoId != ItemInfo.ItemID.EggHatchPerk);
    }

    public void CreatePopupInfoAutoPosition(RectTransform target, string popupName, string description, string? note = null, bool haveNotePrefix = true) =>
        ShowInfo(popup => popup.InitContent(popupName, description, note, haveNotePrefix), target);

    public void CreatePopupInfoAutoPosition(RectTransform target, string popupName, IReadOnlyCollection<WSRewardData> items, bool isChecked = false) =>
        ShowInfo(popup => popup.InitContent(popupName, items, isChecked), target);

    /// <summary>The same above a point of the screen.</summary>
    public void CreatePopupInfoAtPosition(Vector2 position, string popupName, string description, string? note = null, bool haveNotePrefix = true) =>
        ShowInfo(popup => popup.InitContent(popupName, description, note, haveNotePrefix)).PlaceBeside(position, position);

    void ShowInfo(Action<PopupNewInfoController> fill, RectTransform target)
    {
        var (low, high) = (target.ToWorld(target.Area.Min.At(0)).XY, target.ToWorld(target.Area.Max.At(0)).XY);
        ShowInfo(fill).PlaceBeside(low, high);
    }

    PopupNewInfoController ShowInfo(Action<PopupNewInfoController> fill)
    {
        _cachedPopupNewInfo.OrNull()?.SceneObject.Destroy();
        return _cachedPopupNewInfo = Open(PopupNewInfoController.Template, fill);
    }
}
