using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Lets what was bought fly to where it is found from now on.</summary>
public static class GoodsFlight
{
    const int MostTogether = 4;
    const float CellSide = 170, SecondsApart = 0.15f;

    public static async Task Send(IEnumerable<WSRewardData> goods)
    {
        if (MainMenuScreenController.instance.OrNull() is not { } menu) return;
        foreach (var together in goods.Where(static one => RewardLook.Of(one) is not null).GroupBy(one => PlaceOf(one, menu)).ToList())
        {
            if (menu.IsDestroyed) return;
            CommonTweenFunction.TaskFlyTo(together.Key, Row(14, [.. together.Take(MostTogether).Select(static one => RewardCell(one, CellSide))])).Forget();
            await RealSeconds(SecondsApart);
        }
    }

    static ScreenPart PlaceOf(WSRewardData one, MainMenuScreenController menu)
    {
        var (tabs, home) = (menu.tabBarPanelController, HomePanelController.Instance);
        return one switch
        {
            { item.infoId: stamina } => menu.levelBar._firstCurrencyBinder,
            { item.infoId: gold } => menu.levelBar._secondCurrencyBinder,
            { item.infoId: diamond } => menu.levelBar._thirdCurrencyBinder,
            // All else is reached from home.
            _ when !tabs.IsInHomeTab || home is null => tabs.tabButtons[TabbarPanelController.HOME_TAB_INDEX],
            { pet: not null } => home.btnPets,
            { item: { } item } when ItemInfo.ItemTypeForId(item.infoId) == ItemType.PetShard => home.btnPets,
            _ => home.btnMount,
        };
    }
}
