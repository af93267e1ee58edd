using System.Collections.Concurrent;
using System.Web;
using Halvane.Game;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

/// <summary>
/// Plays the server of the chat, with some pilots in each of its rooms who say things now and then. It speaks Socket.IO, as the
/// game does.
/// </summary>
public sealed class ChatServer
{
    public const string Name = "chat.halvane.example";

    /// <summary>Rooms, those who fit into each, and what each remembers.</summary>
    public const int Rooms = 100, MostInRoom = 50, Remembered = 60;

    readonly ConcurrentDictionary<int, ChatRoom> rooms = [];

    /// <summary>Lets so many seconds pass.</summary>
    public Func<float, Task> Pause { get; init; } = static seconds => Task.Delay(TimeSpan.FromSeconds(seconds));

    /// <summary>Talks with one player until he leaves.</summary>
    /// <param name="address">Names the player's language.</param>
    public Task Serve(IOpenLine line, Uri address) =>
        new ChatGuest(this, line, HttpUtility.ParseQueryString(address.Query)["hl"] ?? "en").Stay();

    internal ChatRoom Room(int number) => rooms.GetOrAdd(number, static number => new(number));

    internal static JObject Occupancy(int own) => new()
    {
        ["max"] = MostInRoom,
        ["data"] = new JArray(from number in Enumerable.Range(1, Rooms)
            let pilots = ChatRoom.Pilots(number) + (number == own ? 1 : 0)
            where pilots > 0
            select new JObject { ["room"] = number, ["quantity"] = pilots }),
    };
}

/// <summary>What was said in a room.</summary>
sealed class ChatRoom(int number)
{
    const int Busy = 12;

    readonly Queue<(string User, string Text)> said = [];

    public int Number => number;

    /// <summary>The first rooms are the fullest; the fourth has no place left.</summary>
    public static int Pilots(int number) => number == 4 ? ChatServer.MostInRoom : number <= Busy ? 37 - 3 * number + number * 7 % 5 : 0;

    public void Add(string user, string text)
    {
        lock (said)
        {
            said.Enqueue((user, text));
            if (said.Count > ChatServer.Remembered) said.Dequeue();
        }
    }

    public (string User, string Text)[] All
    {
        get
        {
            lock (said) return [.. said];
        }
    }
}
