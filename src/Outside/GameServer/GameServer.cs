using System.Text;
using System.Web;
using Halvane.Game;
using Newtonsoft.Json;

namespace Halvane.Outside;

/// <summary>How a stand-in behaves, to see how the game gets on with it.</summary>
public enum Manner { Right, Slow, Absent, Wrong }

/// <summary>
/// The game's server, as far as the game needs one: it keeps the league and takes letters. It may be asked on any thread.
/// </summary>
public sealed partial class GameServer
{
    public const string Name = "game.halvane.example";

    const string GiftCodes = "/api/giftcode";

    const int Success = 200, NotUnderstood = 501;
    const float SlowSeconds = 5;

    readonly TimeServer clock;
    readonly string scoreKey = WebserviceHelper.ScoreKey;
    readonly ServerBook book;

    /// <param name="file">Where it remembers what it was told.</param>
    public GameServer(string file, TimeServer clock) =>
        (this.clock, book, newsFile, giftCodeFile) = (clock, new(file), Path.Combine(Path.GetDirectoryName(file)!, "announcements.json"), Path.Combine(Path.GetDirectoryName(file)!, "gift-codes.json"));

    /// <summary>Lets so many seconds pass.</summary>
    public Func<float, Task> Pause { private get; init; } = static seconds => Task.Delay(TimeSpan.FromSeconds(seconds));

    /// <summary>Looks up a pet, by its id.</summary>
    public Func<string, Task<PetRecord?>> FindPet { private get; init; } = static _ => Task.FromResult<PetRecord?>(null);

    /// <summary>Looks into the player's purse.</summary>
    public Func<Task<Purse>> FindPurse { private get; init; } = static () => Task.FromResult(default(Purse));

    public Manner Manner { get; set; }

    public async Task<NetworkReply> Answer(NetworkRequest request)
    {
        if (Manner == Manner.Wrong) return Reply("<html><body>Bad gateway</body></html>", status: 502);
        if (Manner == Manner.Slow) await Pause(SlowSeconds);
        try
        {
            var pet = request.Form?.FirstOrDefault(field => field.Key == "petId").Value is { } id ? await FindPet(id) : null;
            var purse = request.Url.EndsWith(GiftCodes, StringComparison.Ordinal) ? await FindPurse() : default;
            lock (book) return Reply(JsonConvert.SerializeObject(new { s = Success, data = Handle(request, pet, purse) }));
        }
        catch (Refusal refusal)
        {
            return Reply(JsonConvert.SerializeObject(new { s = 500, code = refusal.Code }));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The game server's book could not be written: {fault.Message}");
            return Reply("", status: 507);
        }
    }

    object? Handle(NetworkRequest request, PetRecord? pet, Purse purse)
    {
        var address = new Uri(request.Url);
        var query = HttpUtility.ParseQueryString(address.Query);
        var asked = new Fields(query.AllKeys.Where(name => name is not null).ToDictionary(name => name!, name => query[name]!), request.Headers.GetValueOrDefault("hl", ""));
        var told = new Fields(request.Form?.DistinctBy(field => field.Key).ToDictionary() ?? []);
        return (request.Form is null ? "GET" : "POST", address.AbsolutePath) switch
        {
            ("GET", "/api/game") => OldBoard(asked),
            ("GET", "/api/league") => Board(asked),
            ("GET", "/api/league/checkban") => Ban(asked),
            ("GET", "/api/game/reward") => EndReward(asked),
            ("GET", "/api/game/league") => SeasonPrizes(),
            ("POST", "/api/game") => TakeScore(told),
            ("POST", "/api/mail/send") => TakeLetter(told),
            ("GET", "/api/game/version") => new { link = "", forceUpdate = false, api = $"https://{Name}/api", chatSocket = "", server = "", qm = "" },
            ("POST", "/api/user/login") => new { accessToken = Guid.NewGuid().ToString("N"), qm = "", guestToken = told.Text("deviceId") },
            ("POST", "/api/user/facebook") => null,
            ("POST", "/purchase/androidv2") => told.Text("receipt", most: 4000) == "" ? throw new Refusal(NotUnderstood) : null,
            ("POST", GiftCodes) => GiveForCode(told, purse),
            ("POST", GiftCodes + "/received") => NoteGift(told),
            ("POST", "/api/mossling/reroll") => Reroll(told, pet),
            ("GET", "/api/announcement") => Announcements(asked.Language),
            _ => throw new Refusal(NotUnderstood),
        };
    }

    static NetworkReply Reply(string text, int status = 200) => new(status, Encoding.UTF8.GetBytes(text));

    /// <summary>What cannot be answered, with the code that says why.</summary>
    sealed class Refusal(int code) : Exception
    {
        public int Code => code;
    }

    /// <summary>The values of a request. One that is missing, malformed or far too long has the whole refused.</summary>
    sealed class Fields(IReadOnlyDictionary<string, string> values, string language = "")
    {
        /// <summary>What the player reads.</summary>
        public string Language => language;

        public string Text(string name, int most = 200) => values.TryGetValue(name, out var value) && value.Length <= most ? value : throw new Refusal(NotUnderstood);

        /// <summary>Empty where it is missing.</summary>
        public string Perhaps(string name) => values.ContainsKey(name) ? Text(name) : "";

        public int Number(string name) => int.TryParse(Text(name), out var number) ? number : throw new Refusal(NotUnderstood);

        /// <summary>Written as <c>[1,2]</c>.</summary>
        public int[] Numbers(string name)
        {
            try
            {
                return JsonConvert.DeserializeObject<int[]>(Text(name)) ?? [];
            }
            catch (JsonException)
            {
                throw new Refusal(NotUnderstood);
            }
        }
    }
}
