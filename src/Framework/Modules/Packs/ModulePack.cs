using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>Something that a module sells: for items, money or videos, or for nothing.</summary>
public interface IPack
{
    string Id { get; }
    string? Title { get; }
    string? Description { get; }
    string? Image { get; }

    /// <summary>Words for the module's own view.</summary>
    string? ExtData { get; }
    IReadOnlyList<ItemAmount> Cost { get; }
    PackIap? Iap { get; }
    PackAds? Ads { get; }

    /// <summary>How often it can be had; 0 for any number of times.</summary>
    int Limit { get; }
    PackReset Reset { get; }
    IReadOnlyList<ItemAmount> Rewards { get; }
}

public enum PackReset { None, Daily }

/// <summary>What campaign files say of anything that is sold.</summary>
public abstract class PackConfig
{
    [JsonProperty("id"), RequiredField] public string Id { get; set; } = "";
    [JsonProperty("title")] public string? Title { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("image")] public string? Image { get; set; }
    [JsonProperty("extData")] public string? ExtData { get; set; }
    [JsonProperty("iap")] public PackIap? Iap { get; set; }
    [JsonProperty("ads")] public PackAds? Ads { get; set; }
    [JsonProperty("limit"), Minimum(0)] public int Limit { get; set; }
    [JsonProperty("reset")] public PackReset Reset { get; set; }
}

/// <summary>A pack beside what a module is there for.</summary>
public sealed class ModulePack : PackConfig, IPack
{
    public const string CostPort = "pack_cost", RewardsPort = "pack_rewards";

    [JsonProperty("cost"), InputPort(CostPort)] public List<ItemAmount> Cost { get; set; } = [];
    [JsonProperty("rewards"), OutputPort(RewardsPort), MinItems(1)] public List<ItemAmount> Rewards { get; set; } = [];

    IReadOnlyList<ItemAmount> IPack.Cost => Cost;
    IReadOnlyList<ItemAmount> IPack.Rewards => Rewards;
}

/// <summary>Sold for money.</summary>
public sealed class PackIap
{
    public const int MaxDiscountPercent = 99;

    [JsonProperty("productId"), RequiredField] public string ProductId = "";
    [JsonProperty("discountPercent"), Minimum(0), Maximum(MaxDiscountPercent)] public int DiscountPercent;
}

/// <summary>Earned by watching videos.</summary>
public sealed class PackAds
{
    [JsonProperty("count"), Minimum(1)] public int Count = 1;
}

public static class PackExtensions
{
    public static bool IsIap([NotNullWhen(true)] this IPack? pack) => pack?.Iap is not null;

    public static bool IsAds([NotNullWhen(true)] this IPack? pack) => pack?.Ads is not null;

    public static bool IsFree([NotNullWhen(true)] this IPack? pack) => pack is { Iap: null, Ads: null, Cost: null or { Count: 0 } };

    public static IPack? Find(this IEnumerable<IPack?>? packs, string? packId) => string.IsNullOrEmpty(packId) ? null : packs?.FirstOrDefault(pack => pack?.Id == packId);
}
