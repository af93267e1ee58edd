namespace Halvane.Game;

/// <summary>All numbers of a season of the thread of fate: <c>content/tables/thread-of-fate</c>. Its pictures go by its theme.</summary>
public sealed partial record ThreadOfFateSeason
{
    /// <summary>The story's map from which on the player takes part.</summary>
    public int requiredStageUnlock { get; init; }

    /// <summary>The moons of the year that it lasts: nobody wants snow in April.</summary>
    public int[] Moons { get; init; } = [];

    /// <summary>What is announced of it.</summary>
    public Firebase_MetaEventThreadOfFate_Value Event { get; init; } = new();

    /// <summary>The kinds of draws, by their rarity.</summary>
    public ThreadOfFateGachaItemEntry[] Gacha { get; init; } = [];

    public SOThreadOfFateRewardData Pass { get; init; } = new();

    /// <summary>The packs of the event's shop, in their order.</summary>
    public ShopTicketItemInfo[] Shop { get; init; } = [];

    /// <summary>The places in the mirror that a costume's pieces take, from the first to the fifth.</summary>
    public Dictionary<EMountRadevavoDkinId, int[]> Mirror { get; init; } = [];

    /// <summary>The missions, chapter by chapter.</summary>
    public SOThreadOfFateTreeConfig[] Tree { get; init; } = [];

    static IReadOnlyList<ThreadOfFateSeason> All => GameInformation.instance.ThreadOfFateSeasons;

    /// <summary>The one that is on. One from afar that nobody knows here has the numbers of the first.</summary>
    public static ThreadOfFateSeason Current => All.FirstOrDefault(static season => season.Event.seasonTheme == MetaEvent_ThreadOfFateData.Event.Current?.seasonTheme) ?? All[0];
}

/// <param name="RequirementChapter">From which chapter of the event's missions on it is open.</param>
/// <param name="PricePerSpin">In the event's tokens.</param>
public readonly record struct ThreadOfFateGachaItemEntry(GachaInThreadOfFateRarity Rarity, int RequirementChapter, int PricePerSpin);

/// <summary>What the event's pass brings.</summary>
public sealed record SOThreadOfFateRewardData
{
    /// <summary>The points that lead from each level to the next.</summary>
    public List<int> LevelSettings { get; init; } = [];

    public List<ThreadOfFateRewardData> EventPassRewardData { get; init; } = [];

    /// <summary>What comes after the last level.</summary>
    public ThreadOfFateRewardData EventPassFinalRewardData { get; init; }

    /// <summary>Points that can be had for diamonds.</summary>
    public LevelPack LevelPackSetting { get; init; }

    /// <summary>What the premium pass brings at once, beside the first level.</summary>
    public List<WSRewardSerializeData> PremiumListItems { get; init; } = [];

    public PriceInfo PremiumPriceInfo { get; init; } = new();

    /// <summary>With what comes after the last level.</summary>
    public IEnumerable<ThreadOfFateRewardData> AllLevels => EventPassRewardData.Append(EventPassFinalRewardData)
        .Select(static level => level with { FreeReward = GoldWorth.Grown(level.FreeReward), PremiumReward = GoldWorth.Grown(level.PremiumReward) });

    /// <summary>What some levels have for those who have bought the pass: each thing once with all that there is of it, the dearest first.</summary>
    /// <param name="first">Counted from 0.</param>
    public IEnumerable<WSRewardData> Golden(int first, int count, params IEnumerable<WSRewardSerializeData> beside) =>
        from one in beside.Select(static reward => (Reward: reward, Value: int.MaxValue))
            .Concat(AllLevels.Skip(first).Take(count).Select(static level => (Reward: level.PremiumReward, Value: level.OfferValue)))
        group one by one.Reward.ItemID into same
        orderby same.Max(static one => one.Value) descending
        select new WSRewardData(same.Key, same.Sum(static one => one.Reward.Quantity));
}

/// <param name="PremiumReward">For those who have bought the pass.</param>
/// <param name="OfferValue">The dearest stand first where the pass is offered.</param>
public readonly record struct ThreadOfFateRewardData(WSRewardSerializeData FreeReward, WSRewardSerializeData PremiumReward, int OfferValue);

public readonly record struct LevelPack(int Experience, PriceInfo priceInfo);

public sealed partial class GameInformation
{
    /// <summary>Each has its time of the year.</summary>
    public IReadOnlyList<ThreadOfFateSeason> ThreadOfFateSeasons =>
        field ??= [.. Table<List<string>>("thread-of-fate/seasons").Select(name => Table<ThreadOfFateSeason>($"thread-of-fate/{name}"))];
}
