/*
 * Leads the Socket.IO talk with one connected player. Stay is the only loop: it waits for the next
 * packet or for a pause to end, hands packets to Take, and lets a pilot speak after each pause. As
 * it awaits each step before the next, the fields here need no lock, while the rooms are shared
 * with other guests through the server.
 */
using Halvane.Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

/// <summary>A player in the chat: what he hears, and what becomes of what he writes.</summary>
sealed class ChatGuest(ChatServer server, IOpenLine line, string language)
{
    const float SecondsBetweenMessages = 5, ShortestPause = 4, LongestPause = 14;
    const int LongestMessage = 200, LongestName = 32, Before = 3;

    readonly Chatter chatter = new(language);
    readonly Queue<(string Pilot, string Text)> waiting = [];
    ChatRoom? room;
    Task rest = Task.CompletedTask;
    bool wasGreeted;

    public async Task Stay()
    {
        try
        {
            await line.Say("""0{"sid":"halvane","upgrades":[],"pingInterval":25000,"pingTimeout":20000,"maxPayload":100000}""", default);
            // Both tasks live on across the turns of the loop, and only the one that has ended is
            // replaced. So a packet is not lost to a pause, and no second Hear starts while one is
            // waiting.
            var (heard, pause) = (line.Hear(default), server.Pause(LongestPause));
            while (true)
            {
                if (await Task.WhenAny(heard, pause) == heard)
                {
                    // No packet means that the line has ended.
                    if (await heard is not { } packet) return;
                    await Take(packet);
                    heard = line.Hear(default);
                }
                else
                {
                    // Whoever hears nothing for long takes the line for broken.
                    await line.Say("2", default);
                    if (room is not null) await Speak(room);
                    pause = server.Pause(ShortestPause + Random.Shared.NextSingle() * (LongestPause - ShortestPause));
                }
            }
        }
        catch (NoReply)
        {
            // He has gone.
        }
    }

    async Task Take(string packet)
    {
        // "40" connects and "42" carries an event. What fits neither, such as the "3" that answers
        // a ping, is dropped.
        if (packet.StartsWith("40", StringComparison.Ordinal))
        {
            await line.Say("""40{"sid":"halvane"}""", default);
            await Enter(1);
            await Allow(0);
        }
        else if (room is not null && packet.StartsWith("42", StringComparison.Ordinal) && Read(packet[2..]) is [{ Type: JTokenType.String } name, .. var more]) await Take((string)name!, more.FirstOrDefault(), room);
    }

    async Task Take(string name, JToken? told, ChatRoom room)
    {
        switch (name)
        {
            case "msg" when told is JObject message:
                await Hear($"{message["user"]}", $"{message["msg"]}", room);
                break;
            case "can chat":
                // While he has to rest he is told one second, whatever is really left.
                await Allow(rest.IsCompleted ? 0 : 1);
                break;
            case "list room":
                await Emit(name, ChatServer.Occupancy(room.Number));
                break;
            case "change room":
                var number = told?.Type == JTokenType.Integer ? (int)told : 0;
                // What is not an integer became 0 above and fails the range. Only pilots count
                // towards a full room: room 4 has 50 and refuses, room 1 has 37 - 3 + 2 = 36 and
                // lets him in.
                if (number is < 1 or > ChatServer.Rooms || ChatRoom.Pilots(number) >= ChatServer.MostInRoom) await Emit("change room error", new JObject { ["code"] = 1 });
                else await Enter(number);
                break;
        }
    }

    async Task Enter(int number)
    {
        room = server.Room(number);
        // The rest of a talk from the room he left must not go on in this one.
        waiting.Clear();
        // Somebody has talked there before.
        if (room.All.Length == 0 && ChatRoom.Pilots(number) > 0)
            for (var i = 0; i < Before; i++)
                foreach (var (pilot, text) in chatter.Next()) room.Add(pilot, text);
        await Emit("join room", new JObject { ["room"] = number, ["msg"] = new JArray(room.All.Select(static said => Message(said.User, said.Text))) });
    }

    /// <summary>Everybody in the room hears it, he too.</summary>
    async Task Hear(string user, string text, ChatRoom room)
    {
        // A message that breaks a rule is dropped without an answer. The 200 characters are
        // counted after trimming.
        if (!rest.IsCompleted || text.Trim() is not { Length: > 0 and <= LongestMessage } said || user.Length > LongestName) return;
        rest = server.Pause(SecondsBetweenMessages);
        await Tell(user, said, room);
        await Allow(SecondsBetweenMessages);
        if (wasGreeted) return;
        wasGreeted = true;
        // The greeting pushes aside what was waiting, so it is the next thing said when the
        // current pause ends.
        waiting.Clear();
        waiting.Enqueue(chatter.Greet(user));
    }

    async Task Speak(ChatRoom room)
    {
        // Rooms above 12 have no pilots and stay silent.
        if (ChatRoom.Pilots(room.Number) == 0) return;
        if (waiting.Count == 0)
            foreach (var next in chatter.Next()) waiting.Enqueue(next);
        var (pilot, text) = waiting.Dequeue();
        await Tell(pilot, text, room);
    }

    async Task Tell(string user, string text, ChatRoom room)
    {
        // The shared room remembers the words, but they are sent over this guest's line only.
        // Other guests find them in the list they get on entering.
        room.Add(user, text);
        await Emit("new msg", Message(user, text));
    }

    Task Allow(float seconds) => Emit("can chat", new JObject { ["nextTimeCanChat"] = (int)(seconds * 1000) });

    /// <summary>
    /// A rest of five seconds goes out as 42["can chat",{"nextTimeCanChat":5000}].
    /// </summary>
    Task Emit(string name, JToken payload) => line.Say("42" + new JArray(name, payload).ToString(Formatting.None), default);

    static JObject Message(string user, string text) => new() { ["user"] = user, ["msg"] = text };

    static JToken[] Read(string text)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            return [.. JArray.Load(reader)];
        }
        catch (JsonException)
        {
            // An empty result does not fit the pattern in Take, so a garbled packet is skipped and
            // the talk goes on.
            return [];
        }
    }
}
