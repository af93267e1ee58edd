using Halvane.Engine.Screens;
using Halvane.Game;
using static Halvane.Engine.Screens.Ui;

namespace Halvane.Outside;

/// <summary>What the player sees of the till: the product, its price, and what he can say to it.</summary>
static class TillWindow
{
    public enum Choice { Cancel, Buy, PayLater, Refuse }

    /// <summary>A store does not wait for ever; the game would give it up first.</summary>
    const float PatienceSeconds = 100;

    /// <summary>Asks whether the player wants no more of a subscription.</summary>
    public static void AskToEnd(StoreProduct product, Action ended)
    {
        var popup = Popup(Texts.Get("Till/Title"), Narrow,
            Column(28,
                Text(product.Title, Styles.Heading.Centred().Wrapped()),
                Text(Texts.Get("Till/EndNote"), Styles.Body.Centred().Wrapped()),
                Row(24,
                    Primary(Texts.Get("Till/Keep")).Letters(40).Height(132).Wide().As(out var keep),
                    Quiet(Texts.Get("Till/End")).Letters(40).Height(132).Wide().As(out var end))));
        keep.Tapped = popup.Close;
        end.Tapped = () =>
        {
            popup.Close();
            ended();
        };
        Screens.Current.On(Layer.Overlay).Add(popup.SceneObject);
    }

    public static void Open(StoreProduct product, Action<Choice> chosen)
    {
        var choice = Choice.Cancel;
        var popup = Popup(Texts.Get("Till/Title"), Narrow,
            Column(28,
                Row(0, Cell("shop", Grade.SR, 0, 200)).Packed(Side.Middle),
                Text(product.Title, Styles.Heading.Centred().Wrapped()),
                Text(Texts.Get("Till/Note"), Styles.Note.Centred()),
                Row(24,
                    Quiet(Constant.kCancel).Letters(40).Height(132).Wide().As(out var cancel),
                    Primary(Texts.Get("Till/Buy")).Price(Price.Money(product.PriceText)).Letters(40).Height(132).Wide().As(out var buy)),
                Row(24,
                    Quiet(Texts.Get("Till/PayLater")).Letters(28).Height(88).Wide().As(out var later),
                    Quiet(Texts.Get("Till/Refuse")).Letters(28).Height(88).Wide().As(out var refuse))));
        foreach (var (button, answer) in (ReadOnlySpan<(TextButton, Choice)>)[(cancel, Choice.Cancel), (buy, Choice.Buy), (later, Choice.PayLater), (refuse, Choice.Refuse)])
            button.Tapped = () =>
            {
                choice = answer;
                popup.Close();
            };
        popup.Closed = () => chosen(choice);
        // Over the cover that the game shows while it waits for the store.
        Screens.Current.On(Layer.Overlay).Add(popup.SceneObject);
        popup.SceneObject.OutlivesScenes = true;
        popup.After(PatienceSeconds, popup.Dismiss);
    }
}
