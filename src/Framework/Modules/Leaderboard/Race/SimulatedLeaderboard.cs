namespace Halvane.Framework;

/// <summary>
/// A board without a server: the player's race against others who are played. They move with what the player reaches and
/// with how busy he is, take their last places before the end, and never fall back. It lives for one question: it is made,
/// takes up what was stored, answers, and stores again. All times are milliseconds since 1970.
/// </summary>
public sealed partial class SimulatedLeaderboard
{
    public const long Minute = 60_000, Day = 86_400_000;
    const int NameRedraws = 16;

    readonly bool isLowest, isTotal;
    readonly ActivityLink[] rows;
    readonly Freshness? freshness;
    readonly List<(double X, double Y)> strength;

    /// <summary>What each place scores beside the player.</summary>
    readonly double[] ratios;
    readonly RaceBot[] bots;
    readonly long graceMs;
    readonly double perDay;
    readonly React? reactConfig;

    readonly Dictionary<string, long> counts = [], rises = [];
    readonly double[] fills;
    readonly long?[] scores;
    readonly long[] reached;
    readonly int[] nextTick;
    readonly (long At, double Step)?[] reactions;

    public SimulatedLeaderboard(LeaderboardPeriod period, int lobbySize, string? seed, long startMs, long endMs)
    {
        ArgumentNullException.ThrowIfNull(period);
        var told = period.Bots ?? new();
        (isLowest, isTotal, StartMs, EndMs, Seed) = (period.IsLowest, period.RankBy == LeaderboardPeriod.RankTotal, startMs, endMs, seed ?? "");
        var lockMinutes = Math.Max(0, told.SettleLockMinutes ?? 0);
        LockAt = endMs - Math.Min(lockMinutes * Minute, Math.Max(0, endMs - startMs));
        // Nobody moves in the last minutes: whoever looks then sees the end.
        JumpEnd = Math.Max(LockAt, endMs - LeaderboardConfig.JumpGuardMinutes * Minute);
        Floor = isLowest ? 0 : Math.Max(0, told.FloorValue ?? 0);
        (IsRunOn, graceMs, perDay) = (told.RunOn is not null, Math.Max(0, told.RunOn?.GraceMinutes ?? 0) * Minute, isTotal ? 0 : Math.Max(0, told.RunOn?.PercentPerDay ?? 0) / 100);
        (reactConfig, freshness, strength) = (told.React, told.Freshness, LeaderboardMath.StrengthPoints(told));
        rows = [.. told.Activity?.OfType<ActivityLink>().Where(static row => row.Key is not null) ?? []];
        fills = [.. rows.Select(static row => row.IsPlayer ? 0 : LeaderboardMath.Fill(row, 0))];

        var count = Math.Max(0, lobbySize - 1);
        var places = LeaderboardMath.RatioPoints(told);
        ratios = [.. Enumerable.Range(1, count).Select(place => LeaderboardMath.Interp(places, place))];
        Types = RaceBots.TypesOf(told, count);
        bots = RaceBots.Draw(count, told.SpreadPercent / 100.0, MinMax.OrElse(told.FirstPlayMinutes, LeaderboardBots.DefaultFirstPlayMinutes),
            Types, Seed, startMs, endMs, lockMinutes > 0 ? (LockAt, JumpEnd) : null);
        (scores, reached, nextTick, reactions) = (new long?[count], new long[count], new int[count], new (long, double)?[count]);
        DoneUntil = startMs;
    }

    /// <summary>The same words make the same others.</summary>
    public string Seed { get; }
    public long StartMs { get; }
    public long EndMs { get; }

    /// <summary>From here on everybody goes to his last place.</summary>
    public long LockAt { get; }
    public long JumpEnd { get; }
    public IReadOnlyList<RaceType> Types { get; }
    public IReadOnlyList<RaceBot> Bots => bots;

    /// <summary>The player's score; 0 for none.</summary>
    public long Value { get; private set; }
    public long ValueAt { get; private set; }

    /// <summary>How far the others had gone on by themselves until then.</summary>
    public double Lead0 { get; private set; }
    public long Floor { get; }
    public long DoneUntil { get; private set; }
    public bool HasBoard { get; private set; }
    public bool IsSettled { get; private set; }
    public bool IsRunOn { get; }
    public bool IsReact => reactConfig is not null;
    public long? RunOnFrom => IsRunOn && Value > 0 ? ValueAt + graceMs : null;

    /// <summary>The player has reached something, or was busy.</summary>
    /// <param name="value">0 for no new score.</param>
    /// <param name="done">How much was added to each row of activity.</param>
    /// <param name="player">What the game knows of the player now, by row.</param>
    public void Report(long atMs, long value, IReadOnlyDictionary<string, long>? done = null, IReadOnlyDictionary<string, long>? player = null)
    {
        if (IsSettled || atMs > EndMs) return;
        atMs = Math.Max(atMs, DoneUntil);
        Advance(atMs);
        var hasChanged = value >= 1 && TakeScore(atMs, value);
        foreach (var (key, more) in done ?? new Dictionary<string, long>())
            if (more >= 1) (counts[key], rises[key]) = (counts.GetValueOrDefault(key) + more, atMs);
        foreach (var (key, now) in player ?? new Dictionary<string, long>()) counts[key] = now;
        for (var i = 0; i < rows.Length; i++)
            if (counts.ContainsKey(rows[i].Key!) || !rows[i].IsPlayer) fills[i] = Math.Max(fills[i], LeaderboardMath.Fill(rows[i], counts.GetValueOrDefault(rows[i].Key!)));

        if (!HasBoard)
        {
            if (Value > 0) Create(atMs);
            return;
        }
        var strong = ActivityAt(atMs).Strength;
        foreach (var bot in bots)
            if (bot.FinalAt <= atMs && scores[bot.G] is not null) Set(bot.G, FinalFor(bot.G, strong, atMs), atMs);
        if (hasChanged && reactConfig is { } react) RollReactions(atMs, react);
    }

    public void Advance(long toMs)
    {
        toMs = Math.Min(toMs, EndMs);
        if (IsSettled || DoneUntil >= toMs) return;
        if (HasBoard) foreach (var bot in bots) Play(bot, toMs);
        DoneUntil = toMs;
    }

    /// <summary>The race is over: everybody who has played stands where he ends.</summary>
    public RaceStanding Settle()
    {
        if (!IsSettled)
        {
            Advance(EndMs);
            if (HasBoard)
            {
                var strong = ActivityAt(EndMs).Strength;
                foreach (var bot in bots)
                    if (bot.FirstPlay < EndMs) Set(bot.G, FinalFor(bot.G, strong, EndMs), EndMs);
            }
            IsSettled = true;
        }
        return Standing();
    }

    /// <summary>Who came first stands first; of two at the same moment the player does.</summary>
    public RaceStanding Standing(long? atMs = null)
    {
        if (atMs is { } time) Advance(time);
        List<RaceRow> ranked = [.. bots.Where(bot => scores[bot.G] is not null).Select(bot => new RaceRow(bot.G, scores[bot.G], reached[bot.G], 0))];
        if (HasBoard) ranked.Add(new(RaceRow.Player, Value, ValueAt, 0));
        ranked.Sort((a, b) => (isLowest ? 1 : -1) * a.Score!.Value.CompareTo(b.Score!.Value) is not 0 and var byScore ? byScore : (a.Reach, a.G).CompareTo((b.Reach, b.G)));
        for (var i = 0; i < ranked.Count; i++) ranked[i] = ranked[i] with { Rank = i + 1 };
        var own = HasBoard ? ranked.Find(static row => row.IsPlayer).Rank : 0;
        return new([.. ranked, .. bots.Where(bot => scores[bot.G] is null).Select(static bot => new RaceRow(bot.G, null, 0, 0))], own);
    }

    bool TakeScore(long atMs, long value)
    {
        var best = Value <= 0 ? value : isTotal ? ItemAmount.Sum(Value, value) : LeaderboardMath.Better(Value, value, isLowest);
        if (best == Value) return false;
        Lead0 = Lead(atMs);
        (Value, ValueAt) = (best, atMs);
        return true;
    }

    /// <summary>The board begins with the player's first score: whoever would have played by then already has.</summary>
    void Create(long at)
    {
        HasBoard = true;
        var strong = ActivityAt(at).Strength;
        foreach (var bot in bots)
        {
            var played = nextTick[bot.G] = bot.PlayedBy(at);
            if (at < bot.FirstPlay) continue;
            if (bot.FinalAt is { } final && final <= at && final < EndMs)
                (scores[bot.G], reached[bot.G], nextTick[bot.G]) = (FinalFor(bot.G, strong, at), final, bot.Sessions.Length + 1);
            else if (played > 0) (scores[bot.G], reached[bot.G]) = (SessionScore(bot, Target(bot.G, strong, at), bot.Sessions[played - 1]), bot.Sessions[played - 1]);
        }
        DoneUntil = at;
    }
}
