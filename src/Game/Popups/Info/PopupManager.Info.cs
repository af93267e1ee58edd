namespace Halvane.Game;

// Words about what was tapped. There is one at a time.
public sealed partial class PopupManager
{
    const float InfoGap = 16, InfoEdgeGap = 24;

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

    /// <summary>A hint that comes by itself, with a way on.</summary>
    public void CreatePopupBalloon(RectTransform target, string popupName, string description, Action leads) => ShowInfo(popup =>
    {
        popup.InitContent(popupName, description, note: null, haveNotePrefix: false);
        popup.InitCallback(leads);
    }, target);

    /// <summary>The same above a point of the screen.</summary>
    public void CreatePopupInfoAtPosition(Vector2 position, string popupName, string description, string? note = null, bool haveNotePrefix = true) =>
        PlaceBeside(ShowInfo(popup => popup.InitContent(popupName, description, note, haveNotePrefix)).popup, position, position);

    /// <summary>Shows a pet beside the cell that names it.</summary>
    public void CreatePopupInfoDetailPet(RectTransform target, PetDetail pet) =>
        PlaceBeside(Open<PopupInfoPetDetail>(PopupInfoPetDetail.Template, popup => popup.Init(pet)).popup, target, hangs: true);

    void ShowInfo(Action<PopupNewInfoController> fill, RectTransform target) => PlaceBeside(ShowInfo(fill).popup, target);

    PopupNewInfoController ShowInfo(Action<PopupNewInfoController> fill)
    {
        _cachedPopupNewInfo.OrNull()?.SceneObject.Destroy();
        return _cachedPopupNewInfo = Open(PopupNewInfoController.Template, fill);
    }

    static void PlaceBeside(Popup popup, RectTransform target, bool hangs = false) =>
        PlaceBeside(popup, target.ToWorld(target.Area.Min.At(0)).XY, target.ToWorld(target.Area.Max.At(0)).XY, hangs);

    /// <summary>It stands above a part of the screen, or hangs below it where there is no room above.</summary>
    /// <param name="hangs">The other way round.</param>
    static void PlaceBeside(Popup popup, Vector2 low, Vector2 high, bool hangs = false)
    {
        // What it is about stays in sight.
        popup.scrim.SceneObject.Need<Picture>().color = Palette.Scrim.Fade(0.3f);
        popup.Rect.Rebuild();
        var (panel, room) = (popup.panel, popup.Rect.Size.Y);
        var (fitsAbove, fitsBelow) = (high.Y + InfoGap + panel.Rect.Size.Y <= room - InfoEdgeGap, low.Y - InfoGap - panel.Rect.Size.Y >= InfoEdgeGap);
        if (fitsAbove && !(hangs && fitsBelow)) panel.Bottom(high.Y + InfoGap);
        // A tall one covers what it is about rather than leaving the screen.
        else panel.Top(Math.Max(InfoEdgeGap, Math.Min(room - low.Y + InfoGap, room - panel.Rect.Size.Y - InfoEdgeGap)));
    }
}
