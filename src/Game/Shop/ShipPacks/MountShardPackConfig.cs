using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Game;

/// <summary>A time in which soul stones are sold for one ship.</summary>
/// <param name="TimeStart">By the server's clock, whatever zone is written behind it.</param>
public sealed record MountShardPackConfig(string TimeStart, string TimeEnd, IMountInfo.MountType MountReward)
{
    const int DaysOfMoon = 28, FirstDay = 17, Days = 3, Ahead = 26;

    /// <summary>Ships that players find in chests too, so that nobody waits for one of these days.</summary>
    static readonly IMountInfo.MountType[] Turns = [Pellit_07, Pellit_09, Pellit_10, Pellit_11, Pellit_06, Pellit_17, Pellit_13, Pellit_18];

    static readonly DateTime FirstYear = new(2026, 1, 5, 5, 0, 0);

    [JsonIgnore] public DateTime TimeActive { get; } = Parse(TimeStart);

    [JsonIgnore] public DateTime TimeInActive { get; } = Parse(TimeEnd);

    /// <summary>Those that this build brings along: a long weekend every four weeks.</summary>
    public static string Announced
    {
        get
        {
            var now = Math.Max(0, (int)(DeviceClock.UtcNow.UtcDateTime - FirstYear).TotalDays / DaysOfMoon);
            return JsonConvert.SerializeObject(Enumerable.Range(now, Ahead).Select(static moon =>
            {
                var start = FirstYear.AddDays(moon * DaysOfMoon + FirstDay);
                return new { TimeStart = $"{start:s}Z", TimeEnd = $"{start.AddDays(Days):s}Z", MountReward = (int)Turns[moon % Turns.Length] };
            }));
        }
    }

    /// <summary>Reads one, or a list of them. There may be none.</summary>
    public static List<MountShardPackConfig> Read(string text) =>
        [.. (JToken.Parse(text) is JArray several ? several.ToObject<List<MountShardPackConfig?>>()! : [JsonConvert.DeserializeObject<MountShardPackConfig>(text)]).OfType<MountShardPackConfig>()];

    static DateTime Parse(string time) => DateTimeOffset.TryParse(time, CultureInfo.InvariantCulture, out var read) ? read.DateTime : DateTime.MinValue;
}
