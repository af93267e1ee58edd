using Halvane.Framework;

namespace Halvane.Tests.Menus;

/// <summary>The whole menu as players find it: what each page says, and what each tap costs, brings and opens.</summary>
public sealed class ReaderTests
{
    /// <param name="date">Each meets other events.</param>
    [Theory]
    [InlineData(1, Wealth.Plenty, "2027-03-11")]
    [InlineData(12, Wealth.Enough, "2027-01-21")]
    [InlineData(30, Wealth.Enough, "2027-03-11")]
    [InlineData(60, Wealth.OneShort, "2027-04-14")]
    [InlineData(100, Wealth.Plenty, "2027-12-26")]
    [InlineData(100, Wealth.OneShort, "2027-09-02")]
    public void Pages_say_what_is_so_and_taps_do_what_they_say(int won, Wealth means, string date)
    {
        using var reader = new Reader(won, means, date);
        reader.Read(taps: 600);
        Approved.Same($"At {won}, {means switch { Wealth.Plenty => "with plenty", Wealth.Enough => "with just enough", _ => "always one short" }}", reader.Book);
    }

    /// <summary>Who follows all that home has is tired before he comes there.</summary>
    [Theory]
    [InlineData("Season"), InlineData("Season", "Missions"), InlineData("Patrol"), InlineData("Patrol", "Treasure Hunt"), InlineData("More", "Feats"), InlineData("More", "Cards")]
    public void Pages_that_are_far_from_home_do_what_they_say_too(params string[] way)
    {
        using var reader = new Reader(30, Wealth.Enough, "2027-03-11");
        // The first visit is for greetings.
        reader.ReadOnly(taps: 5, way[0]);
        reader.ReadOnly(taps: 150, way);
        Approved.Same(way[^1], reader.Book);
    }

    /// <summary>Weeks that together have all kinds of events.</summary>
    [Theory]
    [InlineData("2028-01-05"), InlineData("2028-01-26"), InlineData("2028-02-16"), InlineData("2028-02-23")]
    [InlineData("2028-05-10"), InlineData("2028-07-19"), InlineData("2028-11-22"), InlineData("2028-12-13")]
    public void Events_say_what_they_give_and_what_is_left_of_them(string date)
    {
        using var reader = new Reader(60, Wealth.Enough, date);
        reader.ReadOnly(taps: 150, "Events");
        reader.Sleep(days: 8);
        reader.ReadOnly(taps: 10, "Mail");
        Approved.Same($"Events of {date}", reader.Book);
    }

    [Fact]
    public void Each_kind_of_module_does_what_it_says_on_the_first_day_on_the_next_and_at_the_end()
    {
        var fair = CampaignDraftTests.WholeFair();
        fair["schedule"]!["endUtc"] = "2027-03-15T04:00:00Z";
        using var reader = new Reader(30, Wealth.Enough, "2027-03-11", $"{fair}");
        reader.ReadOnly(taps: 150, "Events", "Winter Fair");
        reader.Sleep(days: 1);
        ServiceLocator.Get<IInventoryService>().Grant([new("fair:TICKET", 60), new("fair:HAMPER", 3), new("fair:RIBBON", 40)], "test");
        for (var win = 0; win < 3; win++) ServiceLocator.Get<IEventBus>().Publish(new SignalEvent(SignalEvent.GameSource, "stage_win", 1));
        reader.ReadOnly(taps: 200, "Events", "Winter Fair");
        reader.Sleep(days: 4);
        reader.ReadOnly(taps: 20, "Events");
        reader.ReadOnly(taps: 20, "Mail");
        Approved.Same("Winter Fair", reader.Book);
    }
}
