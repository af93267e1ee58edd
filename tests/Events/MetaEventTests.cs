using Halvane.Tests.Data;
using Newtonsoft.Json.Linq;
using static Halvane.Game.IEventData.Type;

namespace Halvane.Tests;

/// <summary>Which live events are on for a player, and what he keeps of them.</summary>
public sealed class MetaEventTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static MetaEvent_20_Data? Bank => MetaEvent_20_Data.Current;

    static PlayerData Player => SmallGame.Player.playerData;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    /// <param name="days">From when on and until when, counted from now.</param>
    static string Run(string id, (int From, int To) days, string more = "") =>
        $$"""{"eventId":"{{id}}","timeStart":"{{Now.AddDays(days.From):s}}+07:00","timeExpire":"{{Now.AddDays(days.To):s}}","piggyConfig":[{"diamondLimit":100,"percentOfDiamondSaved":10}]{{more}}}""";

    void Announce(params string[] runs) => AnnounceText($"[{string.Join(',', runs)}]");

    void AnnounceText(string text)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kValueMetaEvent20PiggyBank, text);
        game.Host.Finish(SmallGame.Player.TaskInitEventData());
    }

    [Fact]
    public void The_first_run_that_is_on_for_the_player_is_taken()
    {
        Announce(
            "null", Run("over", (-2, -1)), Run("to come", (1, 2)), Run("for others", (-1, 1), ""","userSegments":[{"type":6,"comparison":3,"target":5}]"""),
            Run("unreadable", (-1, 1)).Replace("timeStart\":\"", "timeStart\":\"soon "), Run("now", (-1, 1)), Run("too late", (-1, 1)));
        Assert.Equal(("now", MetaEvent_20, 2, 100), (Bank!.eventId, Bank.myType, Bank.DaysSinceStart, Bank.DiamondLimit(0)));
        Assert.Same(Bank, MetaEventRuntimeManager.EventDataManager.GetAvailableMetaEventWithType(MetaEvent_20));
    }

    [Fact]
    public void A_run_keeps_what_the_player_has_until_another_takes_its_place()
    {
        Announce(Run("one", (-1, 1)));
        (Player.piggyLevelIndex, Player.listPiggySpent) = (1, [new() { levelIdx = 1, piggySpent = 5 }]);
        Announce(Run("one", (-1, 3)));
        Assert.Equal((1, 5), (Player.piggyLevelIndex, Player.listPiggySpent[0].piggySpent));
        Assert.Equal(Now.AddDays(3), Bank!.timeToInActive, TimeSpan.FromSeconds(5));
        Announce(Run("two", (-1, 1)));
        Assert.Equal(("two", 0, 0), (Bank!.eventId, Player.piggyLevelIndex, Player.listPiggySpent.Count));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("{ half of", true)]
    [InlineData("[]", false)]
    public void Only_a_word_from_afar_withdraws_an_event(string announced, bool stays)
    {
        Announce(Run("one", (-1, 1)));
        AnnounceText(announced);
        Assert.Equal(stays, Bank is not null);
    }

    [Fact]
    public void A_clock_that_runs_ahead_ends_no_event()
    {
        Announce(Run("one", (-1, 1)));
        Player.listPiggySpent = [new() { levelIdx = 1, piggySpent = 5 }];
        TrustedTime.Current.Service = new SilentNetwork();
        var clock = game.Host.DeviceClock;
        clock.Turn(clock.GetUtcNow().AddYears(9));
        Announce(Run("two", (-1, 1)));
        Assert.DoesNotContain(MetaEventRuntimeManager.EventDataManager.ListMetaEventData, static one => one.myType == MetaEvent_20);
        clock.Turn(clock.GetUtcNow().AddYears(-9));
        Announce(Run("one", (-1, 1)));
        Assert.Equal(("one", 5), (Bank!.eventId, Player.listPiggySpent.Single().piggySpent));
    }

    [Fact]
    public void Who_was_offered_an_event_keeps_it()
    {
        const string forNewcomers = ""","userSegments":[{"type":5,"comparison":2,"target":2}]""";
        Announce(Run("one", (-1, 1), forNewcomers));
        Assert.True(Bank!.IsEventRunning);
        SmallGame.Player.storyModeData.currentMap = 10;
        Announce(Run("one", (-1, 1), forNewcomers));
        Assert.True(Bank!.IsEventRunning);
        Announce(Run("two", (-1, 1), forNewcomers));
        Assert.Null(Bank);
    }

    [Fact]
    public void Events_of_older_saves_move_to_the_hub_once()
    {
        SmallGame.Player.metaEvent_20_Data = JObject.Parse("""{"myType":21,"eventId":"old","listConfigs":[{"diamondLimit":7}]}""");
        SmallGame.Player.metaEventBlindBoxData = JObject.Parse("""{"eventId":"box","opened":3}""");
        var hub = MetaEventRuntimeManager.EventHubStorage;
        hub.LoadDataFromJson("{}");
        Assert.Equal(("old", 7), (Bank!.eventId, Bank.DiamondLimit(0)));
        Bank.eventId = "new";
        hub.LoadDataFromJson(JsonFieldOnlyMapper.ToJson(hub.SerializedObject));
        var saved = JObject.Parse(JsonFieldOnlyMapper.ToJson(hub.SerializedObject));
        Assert.Equal(("new", 3), (Bank.eventId, (int)saved["_metaEventBlindBoxData"]!["opened"]!));
    }

    [Fact]
    public void The_list_shows_the_ships_banners_first_and_then_what_ends_soonest()
    {
        List<IEventData> events =
        [
            new() { myType = MetaEvent_05, timeToInActive = Now.AddDays(2) }, new() { myType = MetaEvent_MountBanner, timeToInActive = Now.AddDays(3) },
            new() { myType = MetaEvent_04, timeToInActive = Now.AddDays(1) }, new() { myType = MetaEvent_PersonalizedMountBanner, timeToInActive = Now.AddDays(4) },
        ];
        events.Sort(new EventDataComparer());
        Assert.Equal([MetaEvent_PersonalizedMountBanner, MetaEvent_MountBanner, MetaEvent_04, MetaEvent_05], events.Select(static one => one.myType));
    }
}
