using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

/// <summary>Which adverts players see and what these bring, by the players' segments and by how far they have come.</summary>
public sealed class AdRules(AdRuleTables tables)
{
    public AdRulesets<RewardVideoAdRuleset> RewardVideos { get; } = new(kSegmentRewardVideoAdRulesets, tables.RewardVideos);
    public AdRulesets<InterstitialAdRuleset> Interstitials { get; } = new(kSegmentInterstitialAdRulesets, tables.Interstitials);
    public AdRulesets<LuckyWheelAdRuleset> LuckyWheel { get; } = new(kSegmentLuckyWheelAdRulesets, tables.LuckyWheel);
    public AdRulesets<BannerAdRuleset> Banners { get; } = new(kSegmentBannerAdRulesets, tables.Banners);
    public AdRulesets<VideoAdBoxRuleset> VideoBoxes { get; } = new(kSegmentVideoAdBoxRulesets, tables.VideoBoxes);
    public AdRulesets<GachaponAdBoxRuleset> Gachapons { get; } = new(kSegmentGachaponAdRulesets, tables.Gachapons);
    public AdRulesets<AdStationRuleset> Stations { get; } = new(kSegmentAdStationRulesets, tables.Stations);
}

/// <summary>The table <c>adverts</c>. Segments that a list leaves out have the rules of <see cref="ESegmentAdRuleset.Base"/>.</summary>
public sealed class AdRuleTables
{
    public List<SegmentAdRulesets<RewardVideoAdRuleset>> RewardVideos { get; init; } = [];
    public List<SegmentAdRulesets<InterstitialAdRuleset>> Interstitials { get; init; } = [];
    public List<SegmentAdRulesets<LuckyWheelAdRuleset>> LuckyWheel { get; init; } = [];
    public List<SegmentAdRulesets<BannerAdRuleset>> Banners { get; init; } = [];
    public List<SegmentAdRulesets<VideoAdBoxRuleset>> VideoBoxes { get; init; } = [];
    public List<SegmentAdRulesets<GachaponAdBoxRuleset>> Gachapons { get; init; } = [];
    public List<SegmentAdRulesets<AdStationRuleset>> Stations { get; init; } = [];
}

public sealed partial class GameInformation
{
    public AdRules AdRules => field ??= new(Table<AdRuleTables>("adverts"));
}
