using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

/// <summary>What the game's server remembers, in one small file. It is read when somebody first asks.</summary>
sealed class ServerBook(string file)
{
    const int MostLetters = 100;

    Contents Known => field ??= Notebook.Read<Contents>(file) ?? new();

    /// <summary>A player, by his account or, as long as he has none, by his device; null for a stranger.</summary>
    public Player? Find(string device, string socialId) =>
        Known.Players.Find(player => player.SocialId == socialId && (socialId != "" || player.Device == device));

    public IEnumerable<Player> Players => Known.Players;

    public Player FindOrAdd(string device, string socialId)
    {
        if (Find(device, socialId) is { } known) return known;
        var player = new Player { Device = device, SocialId = socialId };
        Known.Players.Add(player);
        return player;
    }

    /// <summary>What the guest of a device has reached belongs to an account from now on; without one his game is over, and the next guest begins with nothing.</summary>
    public void Link(string device, string socialId)
    {
        if (Find(device, "") is not { } guest) return;
        Known.Players.Remove(guest);
        if (socialId == "") return;
        var player = FindOrAdd(device, socialId);
        player.IsBanned |= guest.IsBanned;
        player.UsedCodes.UnionWith(guest.UsedCodes);
        foreach (var (week, result) in guest.Results)
            if (player.Results.GetValueOrDefault(week) is not { } own || own.Score < result.Score) player.Results[week] = result.By(player);
        foreach (var (day, score) in guest.Days) player.Days[day] = Math.Max(score, player.Days.GetValueOrDefault(day));
    }

    public void Keep(Letter letter)
    {
        Known.Letters.Add(letter);
        if (Known.Letters.Count > MostLetters) Known.Letters.RemoveAt(0);
    }

    public void Save() => Notebook.Write(file, Known);

    sealed class Contents
    {
        public List<Player> Players = [];
        public List<Letter> Letters = [];
    }

    public sealed class Player
    {
        public string Device = "", SocialId = "";

        /// <summary>Nobody is banned here, unless somebody writes it into the book to see what happens.</summary>
        public bool IsBanned { get; set; }

        public HashSet<string> UsedCodes = [];

        /// <summary>The best result of each week.</summary>
        public Dictionary<int, Result> Results = [];

        /// <summary>For each day on which he has flown, the best score of its week until then.</summary>
        public Dictionary<int, int> Days = [];
    }

    /// <param name="Team">The row of the board, as the player's device wrote it.</param>
    public sealed record Result(int Score, string Team, DateTime At)
    {
        /// <summary>The same, as that of a player: his device knows his row by his id.</summary>
        public Result By(Player player)
        {
            var team = JObject.Parse(Team);
            team["playerId"] = player.SocialId != "" ? player.SocialId : player.Device;
            return this with { Team = team.ToString(Formatting.None) };
        }
    }

    public sealed record Letter(DateTime At, string Email, string Issue, string Version);
}
