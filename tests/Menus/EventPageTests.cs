namespace Halvane.Tests.Menus;

/// <summary>The pages of all events of a week, as they are at the first visit and when the day's tickets are used up.</summary>
public sealed class EventPageTests
{
    [Theory]
    [InlineData("2028-02-16"), InlineData("2028-05-10"), InlineData("2028-12-13")]
    public void Each_says_what_it_has_for_newcomers_and_for_who_has_flown_all_day(string date)
    {
        using var reader = new Reader(60, Wealth.Plenty, date);
        var listed = new HvGameEvents(static () => null).Current.Select(static row => row.Title).ToHashSet();
        LiveEvent[] events = [.. LiveEvents.All.Where(live => live.IsOpen && (live.isOffer || listed.Contains(live.Title)))];
        SeeAll("for the first time");
        foreach (var runs in MetaEventRuntimeManager.EventDataManager.ListMetaEventData.OfType<DungeonEventData>())
        {
            while (runs.currentKey > 0) runs.SpendKey();
            runs.bestScore = 50_000;
        }
        (DataManager.Instance.playerData.gold, DataManager.Instance.playerData.diamond) = (0, 0);
        SeeAll("in the evening");
        Approved.Same($"Pages of {date}", reader.Book);

        void SeeAll(string when)
        {
            foreach (var live in events) reader.See($"{live.Title} {when}", () => HomePanelController.Instance!.Open(live));
        }
    }
}
