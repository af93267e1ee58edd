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
}
