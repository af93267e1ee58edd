/*
 * Applies the rules of a boss event to a save that it changes in place. ApplyDay moves to a new
 * day, gives back the free battles and picks a boss, in row order or out of a shuffled bag. A
 * battle goes from StartBattle through CountBattle reports to FinishBattle or RefundBattle, and
 * both of these clear the battle's fields. Costs and rewards are only returned, so charging and
 * paying out are up to the caller. The seed should be set before a boss is drawn from the bag,
 * since the shuffle depends on it.
 */
namespace Halvane.Framework;

/// <summary>What is kept of a boss event.</summary>
public sealed class BossFightSave
{
    [JsonProperty("v")] public int Version = 3;
    [JsonProperty("seed")] public ulong Seed;
    /// <summary>
    /// How many random numbers have been drawn. Together with Seed it fixes the next one, so a
    /// loaded save goes on where it stopped.
    /// </summary>
    [JsonProperty("n")] public ulong RandomCount;
    /// <summary>
    /// Lies before real day numbers, so the first ApplyDay counts as a new day and picks a boss.
    /// </summary>
    [JsonProperty("day")] public long Day = long.MinValue;

    /// <summary>The day's boss; 0 for none.</summary>
    [JsonProperty("boss")] public int BossId;

    /// <summary>Those who are still to come before all begin anew.</summary>
    [JsonProperty("bag")] public List<int> Bag = [];
    /// <summary>
    /// The place to try next in the pool, so usually one past the current boss.
    /// </summary>
    [JsonProperty("next")] public int NextIndex;
    [JsonProperty("free")] public int FreeUsed;
    [JsonProperty("scoreSum")] public long ScoreSum;
    [JsonProperty("scoreBest")] public long ScoreBest;
    [JsonProperty("damageBest")] public long DamageBest;

    /// <summary>The last battle, and what is known of it while it isn't settled.</summary>
    [JsonProperty("battle")] public long BattleId;
    [JsonProperty("inBattle")] public bool IsInBattle;
    [JsonProperty("battleFree")] public bool IsFreeBattle;
    /// <summary>
    /// What this battle cost when it began, so a refund doesn't depend on the price in the config
    /// at that later time.
    /// </summary>
    [JsonProperty("battlePaid")] public List<ItemAmount> BattlePaid = [];
    /// <summary>
    /// Set by the first report of the battle; from then on it can't be refunded.
    /// </summary>
    [JsonProperty("counted")] public bool IsCounted;
    [JsonProperty("cpDamage")] public long CheckpointDamage;
    [JsonProperty("cpHpBars")] public int CheckpointHpBars;
    [JsonProperty("battles")] public int TotalBattles;
    [JsonProperty("packs")] public PackSave Packs = new();
}

public readonly record struct BossBattleRequest(long BattleId, int BossId);

public sealed record BossBattleOutcome(IReadOnlyList<ItemAmount> Rewards, long Damage, int HpBars, long Score);

/// <summary>The rules of a boss event: who comes today, what the next battle costs, what one has brought.</summary>
/// <param name="isAvailable">Whether the game can stage a boss now; all of them without it.</param>
public sealed class BossThreat(BossFightConfig config, BossFightSave? save, Func<int, bool>? isAvailable = null)
{
    public BossFightConfig Config { get; } = config ?? throw new ArgumentNullException(nameof(config));

    public BossFightSave Save { get; } = save ?? new();

    public bool HasSeed => Save.Seed != 0;
    public int BossId => Save.BossId;
    public bool HasBoss => BossId != 0;
    public IReadOnlyList<ItemAmount> BuyCost => Config.Attempts!.BuyCost;
    public long DisplayScore => Config.Scoring!.IsHighest ? Save.ScoreBest : Save.ScoreSum;
    /// <summary>
    /// Stays at 0 when the config gives fewer than were used: 1 a day with 2 used is 0, not -1.
    /// </summary>
    public int FreeLeft => Math.Max(0, Config.Attempts!.DailyFree - Save.FreeUsed);
    public IReadOnlyList<ItemAmount> NextBattleCost => FreeLeft >= 1 ? [] : BuyCost;
    /// <summary>
    /// Says that a battle can be had for free or for a price, not that the player can pay.
    /// </summary>
    public bool HasAttempt => HasBoss && (FreeLeft >= 1 || BuyCost.Count > 0);
    public BossBattleRequest CurrentRequest => new(Save.BattleId, Save.BossId);
    public bool IsBattleCounted => Save is { IsInBattle: true, IsCounted: true };

    List<int> Pool => Config.BossPool!.BossIds;

    /// <summary>
    /// 0 means that no seed is set, as HasSeed reads it, so a given 0 is replaced.
    /// </summary>
    public void SetSeed(ulong seed) => Save.Seed = seed == 0 ? SplitMix64.DefaultSeed : seed;

    public bool IsAvailable(int bossId) => isAvailable?.Invoke(bossId) is not false;

    public bool IsInPool(int bossId) => bossId != 0 && Pool.Contains(bossId) && IsAvailable(bossId);

    public bool ApplyDay(long gameDay)
    {
        // A day before the saved one changes nothing, so a clock set back brings neither free
        // battles nor another boss.
        if (gameDay < Save.Day) return false;
        if (gameDay == Save.Day) return ReplaceGoneBoss();
        (Save.Day, Save.FreeUsed) = (gameDay, 0);
        Save.BossId = NextBoss();
        return true;
    }

    /// <summary>In the middle of the day, another one takes the place of a boss that is there no more.</summary>
    public bool ReplaceGoneBoss()
    {
        // A boss stays while he is being fought. In a row, the index then steps back: with [1, 2,
        // 3] and boss 2, it is 2; if 2 is dropped, (2 - 1) % 2 = 1 picks 3 from [1, 3]. Without
        // the step, 2 % 2 = 0 would pick 1 and pass over 3.
        if (Save.IsInBattle || IsInPool(BossId)) return false;
        // Whoever now has his place in the row comes first.
        if (HasBoss && Pool.Count > 0 && Config.BossPool!.LoopMode == BossPool.Sequential) Save.NextIndex = ((Save.NextIndex - 1) % Pool.Count + Pool.Count) % Pool.Count;
        var before = BossId;
        Save.BossId = NextBoss();
        return BossId != before;
    }

    public int NextBoss() => Pool.Count == 0 ? 0 : Config.BossPool!.LoopMode == BossPool.Sequential ? NextInRow() : NextOutOfBag();

    public BossBattleRequest StartBattle()
    {
        // Kept in the save, because FreeLeft can't tell any more once FreeUsed has gone up.
        Save.IsFreeBattle = FreeLeft > 0;
        if (Save.IsFreeBattle) Save.FreeUsed++;
        Save.BattlePaid = Save.IsFreeBattle ? [] : [.. BuyCost];
        (Save.IsInBattle, Save.IsCounted, Save.CheckpointDamage, Save.CheckpointHpBars) = (true, false, 0, 0);
        // Raised before CurrentRequest is read, so the request carries the new battle's number.
        Save.BattleId++;
        return CurrentRequest;
    }

    /// <summary>Says whether it is the first that is heard of the battle.</summary>
    public bool CountBattle(long damage, int hpBars)
    {
        if (!Save.IsInBattle) return false;
        var isFirst = !Save.IsCounted;
        if (isFirst) Save.TotalBattles++;
        // Reports may come out of order, so the checkpoint keeps the highest of each: damage 500
        // and then 300 leaves 500.
        Save.IsCounted = true;
        (Save.CheckpointDamage, Save.CheckpointHpBars) = (Math.Max(Save.CheckpointDamage, damage), Math.Max(Save.CheckpointHpBars, hpBars));
        return isFirst;
    }

    /// <summary>Undoes a battle that never took place; gives what was paid for it.</summary>
    public IReadOnlyList<ItemAmount> RefundBattle()
    {
        var isOwed = Save is { IsInBattle: true, IsCounted: false };
        // A new day may have set FreeUsed to 0 since the battle began; the floor keeps the refund
        // from making it -1.
        if (isOwed && Save.IsFreeBattle) Save.FreeUsed = Math.Max(0, Save.FreeUsed - 1);
        // Read before ClearBattle, which puts a new list in the save and so leaves this one whole
        // for the caller.
        var paid = isOwed ? Save.BattlePaid ?? [] : [];
        ClearBattle();
        return paid;
    }

    public void ClearBattle()
    {
        (Save.IsInBattle, Save.IsFreeBattle, Save.IsCounted, Save.CheckpointDamage, Save.CheckpointHpBars) = (false, false, false, 0, 0);
        Save.BattlePaid = [];
    }

    /// <summary>
    /// Scores what it is given and doesn't look at the checkpoints. Each call adds to the sum, so
    /// it must be called once for a battle.
    /// </summary>
    public BossBattleOutcome FinishBattle(long damage, int hpBars)
    {
        ClearBattle();
        (damage, hpBars) = (Math.Max(0, damage), Math.Max(0, hpBars));
        var outcome = new BossBattleOutcome(Config.Scoring!.ChestRewards(hpBars), damage, hpBars, Config.Scoring.BattleScore(damage, hpBars));
        Save.ScoreSum = ItemAmount.Sum(Save.ScoreSum, outcome.Score);
        Save.ScoreBest = Math.Max(Save.ScoreBest, outcome.Score);
        Save.DamageBest = Math.Max(Save.DamageBest, damage);
        return outcome;
    }

    /// <summary>A battle for games that can't play one.</summary>
    public static BossBattleEndedEvent Simulate(BossBattleRequest request, IRandomService random)
    {
        var damage = 100_000L * random.Range(1, 101);
        return new(request.BattleId, request.BossId, damage, random.Range(0, 11), IsQuit: false);
    }

    int NextInRow()
    {
        // Goes round the pool once at most, so a pool with no available boss ends with 0 and not
        // in an endless loop.
        for (var tries = 0; tries < Pool.Count; tries++)
        {
            // Brings a saved index back into a pool that has shrunk: 5 in a pool of 3 gives 2. The
            // uint casts keep a negative index from giving a negative place.
            var place = (int)((uint)Save.NextIndex % (uint)Pool.Count);
            Save.NextIndex = (place + 1) % Pool.Count;
            if (IsAvailable(Pool[place])) return Pool[place];
        }
        return 0;
    }

    int NextOutOfBag()
    {
        int[] candidates = [.. Pool.Where(IsAvailable)];
        if (candidates.Length == 0) return 0;
        var bag = Save.Bag ??= [];
        // A saved bag may hold bosses that have left the pool or aren't available now. New ones
        // come in at the next refill.
        bag.RemoveAll(boss => !candidates.Contains(boss));
        if (bag.Count == 0) Refill(bag, candidates);
        var next = bag[0];
        bag.RemoveAt(0);
        return next;
    }

    void Refill(List<int> bag, int[] candidates)
    {
        bag.AddRange(candidates);
        // Shuffles from the end: each round swaps a random one of the first `left` entries into
        // the last of them.
        for (var left = bag.Count; left >= 2; left--) Swap((int)(NextRandom() % (ulong)left), left - 1);
        // BossId is still the boss before this one here, so he doesn't come twice in a row across
        // two bags. With 4 in the bag, the partner's index is 0 to 2 plus 1, so 1 to 3.
        if (Config.BossPool!.IsRandomWithoutOverlap && bag.Count >= 2 && bag[0] == BossId) Swap(0, (int)(NextRandom() % (ulong)(bag.Count - 1)) + 1);

        void Swap(int a, int b) => (bag[a], bag[b]) = (bag[b], bag[a]);
    }

    ulong NextRandom() => SplitMix64.At(Save.Seed, Save.RandomCount++);
}
