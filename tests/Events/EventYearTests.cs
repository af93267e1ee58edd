using Halvane.Engine.Screens;
using Halvane.Game.Debug.Tools;

namespace Halvane.Tests;

/// <summary>Somebody who never leaves home, for a whole year: whatever begins or ends does so before his eyes.</summary>
public sealed class EventYearTests : PlayerScreens
{
    static readonly DateTimeOffset NewYear = DateTimeOffset.Parse("2027-01-04 12:00Z"), End = NewYear.AddDays(364);

    static MetaEventDataManager Events => MetaEventRuntimeManager.EventDataManager;

    [Fact]
    public void Each_event_of_a_year_begins_and_ends_once_before_the_eyes_of_who_is_at_home()
    {
        (DataManager.Instance.storyModeData.currentMap, Purse.level) = (60, 30);
        screens.DeviceClock.Turn(NewYear);
        NotificationFeatureUnlockChecker.NoteWhatIsOpen();
        var ready = DataManager.Instance.TaskInitEventData();
        screens.RunUntil(() => ready.IsCompleted);
        EnterMenu(wait: 3);
        var runs = EventCalendar.Runs.ToLookup(static run => run.Event);
        var (seasons, results, flown) = (0, 0, new HashSet<string>());
        MessageBroker.Default.Subscribe<MsgThreadOfFateEnded>(PurchaseManager.Instance, _ => seasons++);
        MessageBroker.Default.Subscribe<MsgEventResultWaits>(PurchaseManager.Instance, _ => results++);
        var turns = runs.SelectMany(static all => all).SelectMany(static run => (DateTime[])[run.Start, run.End]).Distinct().Order()
            .Select(static turn => DateTimeOffset.FromUnixTimeSeconds(DateTimeHelper.Instance.GetUnixTimeInSeconds(turn)));
        foreach (var turn in turns.Where(static turn => turn > NewYear && turn < End))
        {
            screens.DeviceClock.Turn(turn.AddSeconds(-1));
            screens.Run(3);
            var now = DateTimeHelper.Instance.GetTimeNow();
            foreach (var kind in runs)
                Assert.Equal((turn, kind.Key, kind.FirstOrDefault(run => run.Start <= now && now < run.End).Id), (turn, kind.Key, Events.GetMetaEvent(kind.Key)?.eventId));
            var listed = new HvGameEvents(static () => null).Current.Select(static row => row.Title);
            Assert.Empty(LiveEvents.All.Where(static live => live is { Icon: not "", IsOpen: true, isOffer: false }).Select(static live => live.Title).Except(listed));
            foreach (var board in runs.Select(static kind => Events.GetMetaEvent(kind.Key)).OfType<DungeonEventData>())
                if (flown.Add(board.eventId)) board.bestScore = 1;
        }
        // Each tour has a board for every day, and one for the whole week.
        Assert.Equal((5, flown.Count + 6), (seasons, results));
    }

    [Fact]
    public void The_last_events_of_a_year_are_on_until_it_is_over_where_the_server_is()
    {
        (DataManager.Instance.storyModeData.currentMap, Purse.level) = (130, 110);
        foreach (var (time, isOn) in new[] { ("2028-01-03 03:00Z", true), ("2028-01-03 05:00Z", false) })
        {
            screens.DeviceClock.Turn(DateTimeOffset.Parse(time));
            // As for somebody who starts the game just then.
            BackendServices.FakeDefaultKey(DungeonEvent_01_Data.Event.Key, DungeonEvent_01_Data.Event.announced());
            var ready = DataManager.Instance.TaskInitEventData();
            screens.RunUntil(() => ready.IsCompleted);
            Assert.Equal((time, isOn), (time, DungeonEvent_01_Data.Event.IsOpen));
        }
    }

    [Fact]
    public void Who_is_away_over_new_year_can_still_get_what_he_has_earned_in_a_campaign()
    {
        var newYear = End.UtcDateTime.Date;
        Assert.NotEmpty(CampaignsAt(newYear.AddHours(-1)));
        Assert.Equal(CampaignsAt(newYear.AddHours(-1)), CampaignsAt(newYear.AddHours(1)));

        static IEnumerable<string> CampaignsAt(DateTime now) => HvCampaignFiles.Announced(now).Select(static file => file.Text).Order();
    }
}
