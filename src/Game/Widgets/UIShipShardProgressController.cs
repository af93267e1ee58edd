namespace Halvane.Game;

/// <summary>The soul stones for a ship's next star: its own first, and the wild ones that make up for the rest.</summary>
public sealed class UIShipShardProgressController : ScreenPart
{
    const float Side = 54, CountSeconds = 1;

    /// <summary>So much of the bar each kind keeps, however few there are.</summary>
    const float Sliver = 0.01f;

    public required Picture stone;
    public required Label own, wild, sum;
    public required Bar ownFill, wildFill;

    ItemInfo.ItemID _shipPartItemId;
    int have;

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
        var isSame = _shipPartItemId == ItemInfo.ItemIdFromMountType(ship.mountType);
        _shipPartItemId = ItemInfo.ItemIdFromMountType(ship.mountType);
        stone.sprite = PathOf(ship.MySoulStoneInfo?.icon ?? "ship");
        (own.text, wild.text) = (Writing.Amount(ship.soulStone), Writing.Amount(genericValue));
        var ownPart = Math.Clamp((float)fromOwn / need, fromOwn > 0 ? Sliver : 0, fromWild > 0 ? 1 - Sliver : 1);
        Fill(ownFill, ownPart);
        Fill(wildFill, fromWild == 0 ? 0 : ownPart + Math.Max(Sliver, (float)fromWild / need));
        if (isSame && ship.soulStone + genericValue > have) Sounds.Play("menu/count");
        have = ship.soulStone + genericValue;
        sum.CountTo(have, isSame ? CountSeconds : 0, value => $"{Writing.Amount((long)value)} / {Writing.Amount(need)}");

        void Fill(Bar bar, float part)
        {
            if (isSame && part > bar.amount) bar.FillTo(part, CountSeconds);
            else bar.amount = part;
        }
    }

    static void Explain(RectTransform place, ItemInfo.ItemID item) => PopupManager.Instance.CreatePopupInfoAutoPosition(place, new StackableItemData(item, 1));
}
