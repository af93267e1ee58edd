using Halvane.Tests.Data;

namespace Halvane.Tests;

/// <summary>What the time of the year makes of events.</summary>
public sealed class SeasonTests
{
    [Theory]
    [InlineData("2024-04-02", "Market Day", SeasonTheme.SpringGarden)]
    [InlineData("2024-12-10", "Winter Market", SeasonTheme.ChristmasHoliday)]
    public void An_event_that_comes_again_takes_name_and_sign_of_its_season(string day, string name, SeasonTheme season)
    {
        using var game = new SmallGame();
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse($"{day} 12:00Z"));
        game.Host.Finish(SmallGame.Player.TaskInitEventData());
        Assert.Equal((name, season), (MetaEvent_05_Data.Event.Title, MetaEvent_05_Data.Event.Current!.seasonTheme));
    }
}
