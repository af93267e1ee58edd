using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A supply of pets for one week of each moon, with other favourites each time.</summary>
public sealed partial record TLDBBannerInfo
{
    /// <summary>The week between the others' festivities.</summary>
    const int WeekOfMoon = 2;

    public string droneBoxID { get; init; } = "";

    /// <summary>After how many draws there is a pet with the most stars for sure.</summary>
    public int bannerPity { get; init; }

    public int priceBuyOne { get; init; }

    public int priceBuyTen { get; init; }

    /// <summary>The weights of pets that hatch with one star, two stars, and so on.</summary>
    public float[] groupWeight { get; init; } = [];

    /// <summary>The favourites. All others come as often as in the shop's rare supply.</summary>
    public List<RateInfo> poolInfo { get; init; } = [];

    /// <summary>The one that is on; null in other weeks, and while the player has no shop.</summary>
    public static TLDBBannerInfo? Current =>
        NotificationFeatureUnlockChecker.IsShopUnlocked && EventRuns.Now(WeekOfMoon) is var (moon, _)
        && GameInformation.instance.PetBanners is { Count: > 0 and var count } all ? all[moon % count] : null;

    [JsonIgnore] public double timeLeftInSeconds => EventRuns.Now(WeekOfMoon)?.Left.TotalSeconds ?? 0;

    [JsonIgnore] public bool IsEventRunning => Current?.droneBoxID == droneBoxID;
}

/// <summary>A favourite.</summary>
/// <param name="levelEvolution">The stars that it hatches with.</param>
/// <param name="rate">How often it comes, where most others of these stars weigh 1.</param>
public readonly record struct RateInfo(IPetInfo.PetType petID, int levelEvolution, float rate);

public sealed partial class GameInformation
{
    public List<TLDBBannerInfo> PetBanners => Table<List<TLDBBannerInfo>>("pet-banners");
}

public sealed partial class ShopData
{
    /// <summary>The banner that the player has last drawn from, and how many draws ago it gave a pet with the most stars.</summary>
    public string lastDroneBoxID = "";
    public int droneBoxPity;
}
