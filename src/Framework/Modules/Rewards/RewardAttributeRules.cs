namespace Halvane.Framework;

/// <summary>What may stand beside an item: its rarity, its stars, its level.</summary>
public sealed record RewardTraits
{
    public IReadOnlyList<string>? Rarities { get; init; }
    public int? StarMin { get; init; }
    public int? StarMax { get; init; }
    public bool RarityRequired { get; init; }
    public bool StarRequired { get; init; }
    public int? LevelMin { get; init; }
    public int? LevelMax { get; init; }

    /// <summary>The highest level of those with so many stars.</summary>
    public IReadOnlyDictionary<int, int>? LevelMaxByStar { get; init; }

    public bool TakesRarity => Rarities is { Count: > 0 };
    public bool TakesStar => StarMin is not null && StarMax is not null;
    public bool TakesLevel => LevelMin is not null && LevelMax is not null;

    public int LevelMaxAt(int? star) => star is { } stars && LevelMaxByStar?.TryGetValue(stars, out var most) is true ? Math.Min(most, LevelMax ?? most) : LevelMax ?? 0;
}

/// <summary>Items that go by the same rules.</summary>
public sealed record RewardKind(string Id, string Name)
{
    public IReadOnlyList<string> Items { get; init; } = [];
    public RewardTraits? Traits { get; init; } = new();
}

/// <summary>Knows which of the game's items can have what.</summary>
public interface IRewardAttributeRules
{
    /// <summary>For items of no kind, whose rarity and stars are only their look.</summary>
    RewardTraits? Look { get; }

    RewardKind? KindOf(string? itemId);
}

public sealed class DefaultRewardAttributeRules : IRewardAttributeRules
{
    public static readonly DefaultRewardAttributeRules Instance = new();

    public RewardTraits Look => RewardAttributes.DefaultLook;

    public RewardKind? KindOf(string? itemId) => null;
}

/// <summary>Rules that name their items.</summary>
public sealed class ListedRewardAttributeRules : IRewardAttributeRules
{
    readonly Dictionary<string, RewardKind> kinds = [];

    public ListedRewardAttributeRules(RewardTraits? look, IEnumerable<RewardKind?>? kinds)
    {
        Look = look ?? RewardAttributes.DefaultLook;
        foreach (var kind in kinds ?? [])
            foreach (var item in kind?.Items ?? [])
                if (!string.IsNullOrEmpty(item)) this.kinds.TryAdd(item, kind!);
    }

    public RewardTraits Look { get; }

    public RewardKind? KindOf(string? itemId) => itemId is null ? null : kinds.GetValueOrDefault(itemId);
}
