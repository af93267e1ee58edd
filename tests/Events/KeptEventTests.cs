using System.Reflection;
using Halvane.Tests.Data;

namespace Halvane.Tests;

/// <summary>What the player has reached in a live event is there again at the next start, whichever events are on.</summary>
public sealed class KeptEventTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    static IEnumerable<IEventData> Events =>
        from place in typeof(MetaEventHubData).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        where place.FieldType.IsAssignableTo(typeof(IEventData))
        let data = (IEventData?)place.GetValue(MetaEventRuntimeManager.EventHubStorage.Data)
        where data is { IsEventRunning: true }
        select data;

    [Fact]
    [Trait("Kind", "Long")]
    public void On_every_day_of_a_year()
    {
        player.Play(static data => (data.storyModeData.currentMap, data.playerData.level) = (130, 110));
        Dictionary<IEventData.Type, string> reached = [];
        HashSet<IEventData.Type> met = [];
        for (var day = DateTimeOffset.Parse("2027-01-01 12:00Z"); day.Year == 2027; day = day.AddDays(1))
        {
            using var host = player.Start(host => host.DeviceClock.Turn(day));
            foreach (var live in Events)
                if (reached.GetValueOrDefault(live.myType) == live.eventId) Assert.True(live.eventHash == live.eventId, $"{day}: {live.myType} has begun anew");
            reached = Events.ToDictionary(static live => live.myType, static live => live.eventHash = live.eventId);
            met.UnionWith(reached.Keys);
            host.World.Quit();
            Assert.Empty(Directory.GetFiles(player[""], "*.corrupt*", SearchOption.AllDirectories));
        }
        Assert.Contains(IEventData.Type.EventInGame_00, met);
    }

    [Fact]
    public void What_has_ended_pays_once_also_for_who_kills_the_program_then()
    {
        player.Play(static data => (data.storyModeData.currentMap, data.playerData.level) = (130, 110));
        using (var host = player.Start(static host => host.DeviceClock.Turn(DateTimeOffset.Parse("2027-02-28 12:00Z"))))
        {
            foreach (var board in Events.OfType<DungeonEventData>()) board.bestScore = 5000;
            Rewards.Give([new(ItemInfo.ItemID.ThreadOfFate_Exp, 130), new(ItemInfo.ItemID.ThreadOfFate_Token, 40)], "a test");
            host.World.Quit();
        }
        for (var visit = 0; visit < 3; visit++)
            using (player.Start(static host => host.DeviceClock.Turn(DateTimeOffset.Parse("2027-03-02 12:00Z"))))
            {
                var player = DataManager.Instance;
                Assert.Equal(["Left over from the weekend", "The Unbeaten", "Thread of Fate"], player.mailBoxData.listMails!.Select(static mail => mail.Title).Where(static title => title is not ("Halvane" or "Missions")).Order());
                Assert.Equal((9080, 0), (player.playerData.gold, player.playerData.GetStackableItemNum(ItemInfo.ItemID.ThreadOfFate_Token)));
                // Once before anything is saved, once after that.
                if (visit > 0) DataManager.SaveAtOnce();
            }
    }
}
