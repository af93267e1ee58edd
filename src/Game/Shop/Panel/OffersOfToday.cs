namespace Halvane.Game;

/// <summary>The first cards of the shop: what is sold for a short time, such as packs for one ship and guests of honour.</summary>
public sealed class OffersOfToday : ScreenPart
{
    const int Columns = 3;
    const float Height = 290, PictureSide = 150;

    public required Grid cards;

    /// <summary>Those that are there for this player.</summary>
    public static IEnumerable<LiveEvent> Open => LiveEvents.All.Where(static live => live is { isOffer: true, IsOpen: true });

    public static OffersOfToday Cards() => Grid(Columns, 20).As(out var cards).With(new OffersOfToday { cards = cards });

    protected override void OnCreate() => this.StaysTrue(static () => Open.Select(static live => (object)(live, live.Title, live.slogan(), live.Icon, live.Notice)), Fill);

    void Fill()
    {
        cards.Emptied();
        foreach (var live in Open) cards.Holds(CardOf(live));
    }

    static Button CardOf(LiveEvent live)
    {
        // Where there is more to say, all moves up a little.
        var slogan = live.slogan();
        var lift = slogan == "" ? 0 : 28;
        var card = Make(new Button { Tapped = () => HomePanelController.Instance.OrNull()?.Open(live) }, [
            new Picture { sprite = "ui/parts/row" },
            Icon(live.SeasonIcon, PictureSide - lift / 2).Centre().Top(14 - lift / 4),
            Text(live.Title, Styles.Section.Centred() with { SmallestSize = 22 }).Across(12, 12).Top(170 - lift).Height(44),
            Text(slogan, Styles.Small.Centred() with { SmallestSize = 18 }).Across(10, 10).Top(214 - lift).Height(36)]).Height(Height)
            .Badge(badge => badge.Say(live.Notice, isGreen: true));
        if (live.TimeLeft is not { } left) return card;
        card.Holds(Row(0, Timer().As(out var time)).Packed(Side.Middle).Across().Top(222 + lift / 4));
        time.Show(left.TotalSeconds);
        time.Ended = LiveEvents.Tell;
        return card;
    }
}
