/*
 * Moves the state of a race to and from a PeriodRecord, and turns the bare rows of the board into
 * entries with names and pictures. The bots themselves are not in the record: Load and Store keep
 * only their scores and reactions, matched by G, so the same lobby has to be there before Load is
 * called. GetStanding takes the rows from Standing and the names from BotNames, which works them
 * out again on each call.
 */
using System.Globalization;

namespace Halvane.Framework;

// What is stored of a race, and who is in it.
public sealed partial class SimulatedLeaderboard
{
    public void Load(PeriodRecord? record)
    {
        if (record is null) return;
        (IsSettled, HasBoard, Value) = (record.IsSettled, record is { Has: true, Value: > 0 }, record is { Has: true, Value: >= 1 } ? record.Value : 0);
        (ValueAt, Lead0) = (record.AtUtc, record.Lead);
        Copy(record.Counts, counts);
        Copy(record.Rises, rises);
        // The higher fill wins, so loading can't lower one that is already there.
        for (var i = 0; i < rows.Length; i++)
            if (record.Fills?.TryGetValue(rows[i].Key!, out var fill) is true) fills[i] = Math.Max(fills[i], fill);
        // Kept within the race, and set before the loop below, which works out each bot's next
        // step from it.
        DoneUntil = Math.Max(StartMs, Math.Min(record.DoneUntil, EndMs));
        foreach (var bot in bots)
        {
            // A bot that the record doesn't have begins without a score.
            var kept = record.Bots?.ElementAtOrDefault(bot.G);
            (scores[bot.G], reached[bot.G], reactions[bot.G]) = (kept?.Cur, kept?.Reach ?? 0, kept?.ReactAt is { } at ? (at, kept.ReactStep) : null);
            // The next step isn't stored but follows from DoneUntil. With 4 sessions played it is
            // 4, the final score; if that is done as well it is 5, where Play finds nothing more.
            var played = bot.PlayedBy(DoneUntil);
            nextTick[bot.G] = played == bot.Sessions.Length && bot.FinalAt is { } final && final < EndMs && final <= DoneUntil ? played + 1 : played;
        }

        static void Copy(Dictionary<string, long>? from, Dictionary<string, long> to)
        {
            to.Clear();
            foreach (var (key, value) in from ?? []) to[key] = value;
        }
    }

    public void Store(PeriodRecord? record)
    {
        // The dictionaries are copied, so later changes to the race don't reach the record before
        // the next call.
        if (record is null) return;
        (record.Has, record.Value, record.AtUtc, record.Lead, record.DoneUntil) = (HasBoard, Value, ValueAt, Lead0, DoneUntil);
        (record.Counts, record.Rises, record.Fills) = (new(counts), new(rises), []);
        for (var i = 0; i < rows.Length; i++) record.Fills[rows[i].Key!] = fills[i];
        // The position in this list is the bot's G, by which Load finds it again.
        record.Bots = [.. bots.Select(bot => new BotState
        {
            Cur = scores[bot.G], Reach = reached[bot.G], ReactAt = reactions[bot.G]?.At, ReactStep = reactions[bot.G]?.Step ?? 0,
        })];
    }

    /// <summary>The board with names and pictures.</summary>
    public LeaderboardStanding GetStanding(long atMs, string? selfName, string? selfAvatar, IPlayerProfileService? profiles)
    {
        const string SelfId = "self";
        // Names are given in the order of the bots, not of the board, so a change of rank doesn't
        // rename anybody.
        var (raw, names) = (Standing(atMs), BotNames(profiles, selfName));
        LeaderboardEntry[] top = [.. raw.Rows.Select(row => row.IsPlayer
            ? new LeaderboardEntry(row.Rank, SelfId, selfName, Value, selfAvatar, IsSelf: true, HasScore: true)
            : new(row.Rank, $"bot{row.G}", names[row.G], row.Score ?? 0, profiles?.BotAvatar(bots[row.G].AvatarRoll), IsSelf: false, row.Score is not null))];
        // A player who isn't on the board still gets an entry, with rank 0 and no score.
        return new(top, top.LastOrDefault(static entry => entry.IsSelf) ?? new(0, SelfId, selfName, 0, selfAvatar, IsSelf: true, HasScore: false), IsSettled || atMs >= EndMs);
    }

    /// <summary>No two of a lobby are called the same.</summary>
    string[] BotNames(IPlayerProfileService? profiles, string? selfName)
    {
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        // The player's own name is taken first, so a bot has to give way to it.
        if (!string.IsNullOrWhiteSpace(selfName)) taken.Add(selfName.Trim());
        return [.. bots.Select(bot => Name(bot))];

        string Name(RaceBot bot)
        {
            // The first try uses the roll itself and later ones a sequence seeded with it, so the
            // same clashes end in the same names.
            var redraws = new SplitMix64(bot.NameRoll);
            for (var i = 0; profiles is not null && i <= NameRedraws; i++)
                if (profiles.BotName(i == 0 ? bot.NameRoll : redraws.Next())?.Trim() is { Length: > 0 } drawn && taken.Add(drawn)) return drawn;
            var plain = profiles?.BotName(bot.NameRoll)?.Trim() is { Length: > 0 } known ? known : "Bot";
            // Steps by the size of the lobby, so no two bots try the same number: of 20, the one
            // with G 4 tries 5, 25, 45. This ends, since only so many names are taken.
            for (var number = bot.G + 1; ; number += bots.Length)
                if (string.Create(CultureInfo.InvariantCulture, $"{plain} {number}") is var name && taken.Add(name)) return name;
        }
    }
}
