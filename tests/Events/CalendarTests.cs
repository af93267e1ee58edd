using Halvane.Framework;
using Halvane.Game.Debug.Tools;
using static Halvane.Game.IEventData.Type;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>A year of live events, for somebody who comes by every few days, takes what he likes, and is away for a month.</summary>
public sealed class CalendarTests : PlayerScreens
{
    static readonly LiveEvent[] Great =
        [MetaEvent_ThreadOfFateData.Event, MetaEvent_BlindBoxData.Event, MetaEventTreasureLadderSeasonalData.Event, MetaEventTreasureLadderBlackFridayData.Event];

    static BlindBoxData Box => DataManager.Instance.BlindBoxData;

    void ComeBy(DateTimeOffset day)
    {
        screens.DeviceClock.Turn(day);
        screens.Run(0.2f);
        var ready = DataManager.Instance.TaskInitEventData();
        while (!ready.IsCompleted) screens.Frame();
    }

    [Fact]
    public void The_great_events_take_turns_and_at_most_three_of_any_kind_call_at_once()
    {
        // Everything is open to a veteran.
        (DataManager.Instance.storyModeData.currentMap, Purse.level) = (130, 110);
        NotificationFeatureUnlockChecker.NoteWhatIsOpen();
        List<string> seen = [];
        for (var (day, end) = (DateTimeOffset.Parse("2027-01-04 16:00Z"), DateTimeOffset.Parse("2028-01-03 00:00Z")); day < end; day = day.AddDays(day.DayOfYear == 190 ? 31 : 3))
        {
            ComeBy(day);
            var campaigns = CampaignsOn(day.UtcDateTime);
            List<string> open = [.. Great.Where(static live => live.IsOpen).Select(static live => live.Title), .. campaigns];
            Assert.True(open.Count <= 1, $"{day}: {string.Join(", ", open)}");
            seen.AddRange(open);
            List<string> calling = [.. LiveEvents.All.Where(static live => live is { Icon: not "", IsOpen: true, isOffer: false, TimeLeft: not null }).Select(static live => live.Title), .. campaigns];
            Assert.True(calling.Count is >= 1 and <= 3, $"{day}: {string.Join(", ", calling)}");
            // What is worth nothing any more is gone.
            Assert.Equal((0, 0), (MetaEvent_BlindBoxData.Event.IsOpen ? 0 : Purse.BlindBoxTicket, MetaEvent_ThreadOfFateData.Event.IsOpen ? 0 : Purse.GetStackableItemNum(ThreadOfFate_Token)));
            Take();
        }
        Assert.Equal(Great.Length + HvCampaignFiles.Shipped.Count(), seen.Distinct().Count());
    }

    [Fact]
    public void No_great_event_begins_before_the_last_one_is_over()
    {
        var all = EventCalendar.Runs
            .Where(static run => run.Event is MetaEvent_ThreadOfFate or MetaEvent_BlindBox or MetaEvent_TreasureLadderSeasonal or MetaEvent_BlackFriday)
            .Select(static run => (run.Id, Start: Utc(run.Start), End: Utc(run.End)))
            .Concat(from week in Enumerable.Range(0, 52)
                    from campaign in Announced(new DateTime(2027, 1, 4).AddDays(7 * week))
                    select (Id: campaign.Config.CampaignId, Start: campaign.Config.StartUtc, End: campaign.Config.EndUtc))
            .Distinct().OrderBy(static run => run.Start).ToArray();
        Assert.All(all.Zip(all.Skip(1)), static turn => Assert.True(turn.First.End <= turn.Second.Start, $"{turn.First} and {turn.Second}"));

        static DateTime Utc(DateTime serverTime) => DateTimeOffset.FromUnixTimeSeconds(DateTimeHelper.Instance.GetUnixTimeInSeconds(serverTime)).UtcDateTime;
    }

    /// <summary>By their files: each time that one comes again it is another campaign.</summary>
    static IEnumerable<string> CampaignsOn(DateTime now) =>
        from campaign in Announced(now)
        where campaign.Config.StartUtc <= now && now < campaign.Config.EndUtc
        select Path.GetFileNameWithoutExtension(campaign.Name);

    static IEnumerable<(string Name, CampaignConfig Config)> Announced(DateTime now) =>
        from file in HvCampaignFiles.Announced(now)
        select (file.Name, CampaignParser.TryParse(file.Text, out var read, out var error) ? read : throw new FormatException(error));

    /// <summary>Takes what costs nothing, and leaves some of it half done.</summary>
    static void Take()
    {
        if (HappyHourWeekendStorage.Event.IsOpen) HappyHourWeekendStorage.Instance.Claim();
        if (MetaEvent_ThreadOfFateData.Event.IsOpen)
        {
            Rewards.Give([new(ThreadOfFate_Token, 65), new(ThreadOfFate_Exp, 80)], "a test");
            ThreadOfFateStorage.Instance.Data._threadOfFateGachaData.Spin(GachaInThreadOfFateRarity.Rare, 1);
        }
        if (!MetaEvent_BlindBoxData.Event.IsOpen) return;
        foreach (var pack in GameInformation.instance.BlindBox.shopTicketItem.Where(static pack => !pack.IsForMoney)) Box.Collect(pack);
        Box.PlayEvent.Make();
        if (Box.BlindBoxSessionData is not { IsOpenedBomb: false }) return;
        Box.GetAllBlindBoxInRound();
        Box.OpenBlindBoxInRound(0);
    }
}
