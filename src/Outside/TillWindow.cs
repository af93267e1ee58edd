/*
 * Builds the till's two popups, one to end a subscription and one to buy. It takes no money and
 * changes no book: AskToEnd calls back if the player does want to end, and Open hands over a
 * Choice. In Open the buttons note the choice and close the popup, and its Closed handler passes
 * the choice on. Goods and Bill put together what stands above the buttons.
 */
using Halvane.Engine.Screens;
using Halvane.Game;
using static Halvane.Engine.Screens.Ui;
using static Halvane.Game.Widgets;

namespace Halvane.Outside;

/// <summary>What the player sees of the till: what he buys, what that costs, and what he has.</summary>
static class TillWindow
{
    /// <summary>
    /// Open starts from Cancel, so a popup that closes without a button's answer reports that.
    /// </summary>
    public enum Choice { Cancel, Buy, PayLater, Refuse }

    /// <summary>A store does not wait for ever; the game would give it up first.</summary>
    const float PatienceSeconds = 100;

    const int Columns = 4, ColumnsToCome = 5;
    const float LargeSide = 220, CellSide = 150, SideToCome = 132;

    /// <summary>Asks whether the player wants no more of a subscription.</summary>
    public static void AskToEnd(StoreProduct product, Action ended)
    {
        var popup = Popup(product.Title, Narrow,
            Column(28,
                Text(Texts.Get("Till/EndNote"), Styles.Body.Centred().Wrapped()),
                Row(24,
                    Primary(Texts.Get("Till/Keep")).Letters(40).Height(132).Wide().As(out var keep),
                    Quiet(Texts.Get("Till/End")).Letters(40).Height(132).Wide().As(out var end))));
        // Keeping it just closes the popup; the caller hears nothing.
        keep.Tapped = popup.Close;
        end.Tapped = () =>
        {
            popup.Close();
            ended();
        };
        Screens.Current.On(Layer.Overlay).Add(popup.SceneObject);
    }

    /// <param name="isTried">Whether the player may also let the bank refuse, or take its time.</param>
    public static void Open(StoreProduct product, PocketMoney purse, bool isTried, Action<Choice> chosen)
    {
        // The handlers below share this variable: a button writes it and Closed reads it. Zero
        // days means that the purse is enough, which is also how the till decides whether the
        // player can pay.
        var (choice, days) = (Choice.Cancel, purse.DaysUntil(product.Price));
        // While days are missing, the buy button is a locked one that shows their number, and the
        // note above says the same. Otherwise the note tells that the purse is full, or how much
        // comes each day.
        var popup = Popup(product.Title, Narrow,
            Column(28,
                Goods(product),
                Bill(product, purse),
                Text(days > 0 ? Texts.Get("Till/DaysToGo", days) : purse.IsFull ? Texts.Get("Till/PurseFull", PocketMoney.Write(purse.Most)) : HowItGrows(purse), Styles.Note.Centred().Wrapped()),
                Row(24,
                    Quiet(Texts.Get("Till/NotNow")).Letters(42).Height(140).Wide().As(out var cancel),
                    (days > 0 ? Primary(Texts.Get("Theme/Days", days)).Locked(HowItGrows(purse)).Icon("timer") : Primary(Texts.Get("Till/Buy"))).Letters(42).Height(140).Wide().As(out var buy))).As(out var parts));
        Answers(cancel, Choice.Cancel);
        Answers(buy, Choice.Buy);
        if (isTried)
        {
            // Added to the column that was caught above, so these two stand below the usual
            // buttons.
            parts.Holds(Row(24,
                Quiet(Texts.Get("Till/PayLater")).Letters(28).Height(88).Wide().As(out var later),
                Quiet(Texts.Get("Till/Refuse")).Letters(28).Height(88).Wide().As(out var refuse)));
            Answers(later, Choice.PayLater);
            Answers(refuse, Choice.Refuse);
        }
        // The one place where the choice is reported, whichever button was tapped.
        popup.Closed = () => chosen(choice);
        // Over the cover that the game shows while it waits for the store.
        Screens.Current.On(Layer.Overlay).Add(popup.SceneObject);
        popup.SceneObject.OutlivesScenes = true;
        // Nobody has tapped a button by then, so the choice is still Cancel.
        popup.After(PatienceSeconds, popup.Dismiss);

        // The choice must be set before Close, because Closed reads it.
        void Answers(TextButton button, Choice answer) => button.Tapped = () =>
        {
            choice = answer;
            popup.Close();
        };
    }

    static string HowItGrows(PocketMoney purse) => Texts.Get("Till/EachDay", PocketMoney.Write(purse.ADay));

    /// <summary>What is in it, and below that the points which every purchase brings.</summary>
    static Stack Goods(StoreProduct product)
    {
        var all = PurchaseManager.Instance.GoodsOf(product.Id);
        // Points may be spread over several entries: 30 and 20 are shown as 50. Entries without an
        // item are not counted.
        var points = all.Where(static one => one.item?.infoId == ItemInfo.ItemID.vipPoint).Sum(static one => one.item!.quantity);
        // Leaves out the points, which get a line of their own, and whatever has no look to be
        // drawn with.
        var goods = InventoryHelper.GroupAndFilterReward([.. all.Where(static one => one.item?.infoId != ItemInfo.ItemID.vipPoint && RewardLook.Of(one) is not null).Select(static one => new WSRewardData(one))]);
        var column = Column(10);
        // One thing is shown large, several in a grid, and none falls back to pictures and the
        // product's description. There the grid is no wider than its pictures: two get two
        // columns, six get four and a second row.
        if (goods is [var only])
        {
            column.Holds(Row(0, RewardCell(only, LargeSide)).Packed(Side.Middle));
            // Of money the title has said all.
            if (only.item is null) column.Holds(Text(RewardLook.Of(only)!.Name, Styles.Heading.Centred().Wrapped()));
        }
        else if (goods.Count > 0) column.Holds(RewardGrid(goods, Columns, CellSide));
        else
        {
            // A pass of a campaign is more than what it brings at once.
            if (LiveOpsPurchaseRewardHandler.PicturesOf(product.Id, CellSide) is { Length: > 0 } atOnce)
                column.Holds(Row(0, Grid(Math.Min(atOnce.Length, Columns), 12, atOnce)).Packed(Side.Middle));
            column.Holds(Text(product.Description, Styles.Body.Centred().Wrapped()));
        }
        // Goods that come later stand below those of today, under a line that says when.
        if (PurchaseManager.Instance.GoodsToCome(product.Id) is { } later)
            column.Holds(Text(later.When, Styles.Body.Centred()), RewardGrid(later.Goods, ColumnsToCome, SideToCome));
        return points > 0 ? column.Holds(Text(Texts.Get("UI/VipPoint1", points), Styles.Note.Centred())) : column;
    }

    static Stack Bill(StoreProduct product, PocketMoney purse)
    {
        // Below zero it is what is missing: with 30 coins and a price of 50 it is -20, shown as 20
        // in the colour and with the label for a shortage. Exactly zero counts as enough.
        var left = purse.Has - PocketMoney.CoinsFor(product.Price);
        var style = Styles.Section with { Color = left < 0 ? Palette.Short : Palette.Gain };
        // The sign of what is left also picks the icon, and Math.Abs drops it from the number, as
        // the label already tells which is meant.
        return Column(14,
            new Picture { sprite = "ui/parts/inset" },
            Row(14, Text(Texts.Get("Till/Price"), Styles.Body).Wide(), Text(product.PriceText, Styles.Section)).Height(56),
            Row(14, Icon(left < 0 ? "pocket-money-flat" : PocketMoney.Icon, 56), Text(Texts.Get("Till/PocketMoney"), Styles.Body).Wide(), Text(PocketMoney.Write(purse.Has), Styles.Section)).Height(56),
            Area(Palette.Lip).Height(3),
            Row(14, Text(Texts.Get(left < 0 ? "Till/Missing" : "Till/Left"), style with { Size = Styles.Body.Size }).Wide(), Text(PocketMoney.Write(Math.Abs(left)), style)).Height(56)).Padded(32, 20, 32, 20);
    }
}
