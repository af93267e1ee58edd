namespace Halvane.Game;

/// <summary>A ship in the Dungeon: how often it may still fly today, or that the player must call it first.</summary>
public sealed class UIShipDungeonV2ListDungeonItem_Controller : ScreenPart
{
    public const float Height = 224;

    public required ShipCell ship;
    public required Label txtShipName, txtLimit;
    public required TextButton _btnGo;

    Action<MountDetail>? _callback;
    MountDetail _mountDetail = null!;

    static ShipDungeonV2Storage Dungeon => ShipDungeonV2Storage.Instance;

    public static UIShipDungeonV2ListDungeonItem_Controller View() =>
        Row(24, new Picture { sprite = "ui/parts/row" },
            ShipCell("ships/Pellit_00", Grade.R, "fire", 1, 184).As(out var ship),
            Column(8, Text("", Styles.Heading).As(out var name), Text("", Styles.Note).As(out var limit)).Packed(Side.Middle).Wide(),
            Secondary(Constant.kGo).Size(236, 100).As(out var go)).Padded(20, 8, 24, 16)
        .With(new UIShipDungeonV2ListDungeonItem_Controller { ship = ship, txtShipName = name, txtLimit = limit, _btnGo = go });

    protected override void OnCreate() => _btnGo.Tapped = OnClickButtonGo;

    public void SetData(MountDetail detail, Action<MountDetail> callback)
    {
        (_mountDetail, _callback) = (detail, callback);
        ship.Show(detail.Picture, detail.Frame, $"{detail.element}", detail.level);
        ship.picture.grey = detail.hasSummoned ? 0 : 1;
        txtShipName.text = detail.myInfo.MountName;
        var (left, total) = (Dungeon.Data.GetRemainingLimit(detail), GameInformation.instance.ShipDungeonV2Info.GetTotalLimit(detail.MountGradeRarity));
        txtLimit.text = detail.hasSummoned
            ? Texts.Get("ShipDungeonV2/TodayLimit", left > 0 ? $"{left}" : $"<color={Palette.Short}>0</color>", total)
            : Texts.Get(detail.IsCallable ? "ShipDungeonV2/CallVazaruda" : "ShipDungeonV2/OwnVazaruda", detail.myInfo.MountName);
        var isOpen = detail.hasSummoned || detail.IsCallable;
        _btnGo.text = detail.IsCallable ? Texts.Get("Pets/Call") : Constant.kGo;
        _btnGo.kind = isOpen ? ButtonKind.Secondary : ButtonKind.Quiet;
        _btnGo.icon.sprite = "ui/icons/lock";
        _btnGo.icon.SceneObject.SetActive(!isOpen);
    }

    public void OnClickButtonGo()
    {
        BackendServices.LogCrashReport();
        var data = Dungeon.Data;
        if (_mountDetail.IsCallable) FeatureAttentionForDungeon.GoAndCall(_mountDetail);
        else if (!_mountDetail.hasSummoned) PopupManager.Instance.CreatePopupAttention(AttentionType.SummonShip, _mountDetail, 0);
        // A ship that is tired can still show its stages.
        else if (data.TodayAttempt > 0 || UIShipDungeonV2_Controller.MayFly(_mountDetail)) _callback?.Invoke(_mountDetail);
    }
}
