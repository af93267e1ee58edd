namespace Halvane.Game;

/// <summary>The soul stones for a ship's next star: its own first, and the wild ones that make up for the rest.</summary>
public sealed class UIShipShardProgressController : ScreenPart
{
    const float Side = 54;

    public required Picture stone;
    public required Label own, wild, sum;
    public required Bar ownFill, wildFill;

    ItemInfo.ItemID _shipPartItemId;

    public static UIShipShardProgressController ShardBar()
    {
        var bar = Row(8,
            Make(new Button(), [Icon("ship", Side).As(out var stone)]).Size(Side).As(out var aboutOwn), Note("").As(out var own),
            Pane(
                Bar(BarKind.Blue).Fill().As(out var wildFill),
                Make(new Bar { track = "", fill = "ui/parts/bar-green" }).Fill().As(out var ownFill),
                OnSky("").Fill().As(out var sum)).Height(40).Wide(),
            Note("").As(out var wild),
            Make(new Button(), [Icon(CurrencyBinder.IconOf(ItemInfo.ItemID.GenericShipPart), Side)]).Size(Side).As(out var aboutWild));
        var made = bar.With(new UIShipShardProgressController { stone = stone, own = own, wild = wild, sum = sum, ownFill = ownFill, wildFill = wildFill });
        aboutOwn.Tapped = () => Explain(aboutOwn.Rect, made._shipPartItemId);
        aboutWild.Tapped = () => Explain(aboutWild.Rect, ItemInfo.ItemID.GenericShipPart);
        return made;
    }

    /// <param name="genericValue">The wild stones that the player has.</param>
    public void SetIndicatorForShipPartRequirement(MountDetail ship, int genericValue)
    {
        var need = ship.NumSoulStoneNeedToEvolve;
        var (fromOwn, fromWild) = (Math.Min(ship.soulStone, need), Math.Clamp(need - ship.soulStone, 0, genericValue));
        _shipPartItemId = ItemInfo.ItemIdFromMountType(ship.mountType);
        stone.sprite = PathOf(ship.MySoulStoneInfo?.icon ?? "ship");
        (own.text, wild.text) = (Writing.Amount(ship.soulStone), Writing.Amount(genericValue));
        ownFill.amount = (float)fromOwn / need;
        wildFill.amount = fromWild == 0 ? 0 : (float)(fromOwn + fromWild) / need;
        sum.text = $"{Writing.Amount(ship.soulStone + genericValue)} / {Writing.Amount(need)}";
    }

    static void Explain(RectTransform place, ItemInfo.ItemID item) => PopupManager.Instance.CreatePopupInfoAutoPosition(place, new StackableItemData(item, 1));
}
