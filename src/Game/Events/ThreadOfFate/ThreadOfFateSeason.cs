namespace Halvane.Game;

/// <summary>All numbers of a season of the thread of fate: <c>content/tables/thread-of-fate</c>. Its pictures go by its theme.</summary>
public sealed partial record ThreadOfFateSeason
{
    /// <summary>The story's map from which on the player takes part.</summary>
    public int requiredStageUnlock { get; init; }

    /// <summary>What is announced of it.</summary>
    public Firebase_MetaEventThreadOfFate_Value Event { get; init; } = new();

    /// <summary>The kinds of draws, by their rarity.</summary>
    public ThreadOfFateGachaItemEntry[] Gacha { get; init; } = [];

    public SOThreadOfFateRewardData Pass { get; init; } = new();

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
}

/// <param name="PremiumReward">For those who have bought the pass.</param>
public readonly record struct ThreadOfFateRewardData(WSRewardSerializeData FreeReward, WSRewardSerializeData PremiumReward);

public sealed partial class GameInformation
{
    /// <summary>They come by turns.</summary>
    public IReadOnlyList<ThreadOfFateSeason> ThreadOfFateSeasons =>
        field ??= [.. Table<List<string>>("thread-of-fate/seasons").Select(name => Table<ThreadOfFateSeason>($"thread-of-fate/{name}"))];
}
