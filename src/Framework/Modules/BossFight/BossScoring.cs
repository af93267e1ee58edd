namespace Halvane.Framework;

/// <summary>What a battle is worth: by its damage, or by the health bars that the boss has lost, which fill a chest.</summary>
public sealed class BossScoring
{
    public const string Accumulated = "accumulated", Highest = "highest", ModeDamage = "damage", ModeHpBarChest = "hpBarChest";

    /// <summary>Whether the player sees the sum of his battles, or the best.</summary>
    [JsonProperty("display")] public string? Display = Accumulated;
    [JsonProperty("mode")] public string? Mode = ModeDamage;
    [JsonProperty("damageRate")] public BossDamageRate? DamageRate;
    [JsonProperty("hpBarChest")] public BossHpBarChest? HpBarChest;

    [JsonIgnore] public bool IsHighest => Display == Highest;
    [JsonIgnore] public bool IsHpBarChest => Mode == ModeHpBarChest;
    [JsonIgnore] public BossChestItem? ScoreRow => ChestRows.FirstOrDefault(static row => row.IsScore);
    [JsonIgnore] public IEnumerable<BossChestItem> ChestRows => IsHpBarChest ? HpBarChest?.Items?.OfType<BossChestItem>() ?? [] : [];

    public long BattleScore(long damage, int hpBars) => IsHpBarChest ? ScoreRow?.Total(hpBars) ?? 0 : DamageRate?.ScoreOf(damage) ?? 0;

    public List<ItemAmount> ChestRewards(int hpBars) => [.. ChestRows.Select(row => row.FirstChest with { Amount = row.Total(hpBars) })];
}

/// <summary>So much damage is worth so much score.</summary>
public sealed class BossDamageRate
{
    [JsonProperty("damage"), Minimum(1)] public long Damage = 1;
    [JsonProperty("score"), Minimum(1)] public long Score = 1;

    public long ScoreOf(long damage) => long.CreateSaturating((Int128)damage * Score / Damage);
}

public sealed class BossHpBarChest
{
    [JsonProperty("items"), MinItems(1)] public List<BossChestItem?> Items = [];
}

/// <summary>What each lost bar gives: a little more than the one before, up to a most.</summary>
public sealed class BossChestItem
{
    [JsonProperty("itemId"), ItemId, OutputPort("chest_rewards", DefaultIcon = BossFightConfig.TrophyIcon)] public string? ItemId;
    [JsonProperty("base"), Minimum(1)] public long Base;
    [JsonProperty("increment"), Minimum(0)] public long Increment;
    [JsonProperty("max"), Minimum(1)] public long Max;

    /// <summary>Its number is the battle's score.</summary>
    [JsonProperty("score", DefaultValueHandling = DefaultValueHandling.Ignore)] public bool IsScore;
    [JsonProperty("rarity", DefaultValueHandling = DefaultValueHandling.Ignore)] public string? Rarity;
    [JsonProperty("star", DefaultValueHandling = DefaultValueHandling.Ignore)] public int? Star;
    [JsonProperty("extra", DefaultValueHandling = DefaultValueHandling.Ignore)] public string? Extra;

    [JsonIgnore] public ItemAmount FirstChest => new(ItemId!, Base, Rarity, Star, Extra);

    public long AmountAt(int hpBar) => hpBar < 1 ? 0 : long.CreateSaturating(Int128.Min(Base + (Int128)Increment * (hpBar - 1), Max));

    public long Total(int hpBars)
    {
        Int128 sum = 0;
        for (var bar = 1; bar <= hpBars; bar++)
        {
            var amount = AmountAt(bar);
            sum += amount;
            if (amount != Max && Increment > 0) continue;
            // From here on they are all alike.
            sum += (Int128)amount * (hpBars - bar);
            break;
        }
        return long.CreateSaturating(sum);
    }
}
