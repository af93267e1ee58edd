namespace Halvane.Game;

/// <summary>Tells among the supplies how far the next card of the super bonus is, and leads to all of them.</summary>
public sealed class ShopPanelRowSuperBonusController : ScreenPart
{
    public required Bar tickets;
    public required Badge news;

    static SuperBonusData Bonus => DataManager.Instance.shopData.SuperBonus;

    public static ShopPanelRowSuperBonusController Row() =>
        Card(
            Icon("ticket", 108).Left(28).Middle(),
            Text(Texts.Get("SuperBonus/Title"), Styles.Section).Across(160, 340).Top(22).Height(52),
            Bar(0, 1).Across(160, 360).Top(82).Height(44).As(out var tickets),
            Secondary(Texts.Get("SuperBonus/Cards"), static () => PopupManager.Instance.Open<SuperBonusPanelController>(SuperBonusPanelController.Template))
                .Letters(38).Size(300, 96).Right(28).Middle().Badge(out var news)).Height(148)
        .With(new ShopPanelRowSuperBonusController { tickets = tickets, news = news });

    protected override void OnCreate() => this.StaysTrue(Refresh);

    void Refresh()
    {
        if (!DataManager.CanHandleData) return;
        var bonus = Bonus;
        tickets.Show(bonus.ticket, bonus.ticketRequired);
        news.Take(bonus.CanRoll);
    }
}
