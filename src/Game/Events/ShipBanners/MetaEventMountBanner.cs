using Newtonsoft.Json;
using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Game;

/// <summary>The guest of honour: a ship that draws bring more often than others, and for sure after so many of them.</summary>
public partial class MetaEventMountBanner : IEventData
{
    public static readonly MetaEvent<MetaEventMountBanner> Event = new(Type.MetaEvent_MountBanner, RemoteConfigKey.kValueMetaEventMountBanner, static hub => ref hub._metaEventMountBannerData)
    {
        isOffer = true, icon = "events/ship-banners/guest",
        isOpen = static banner => banner.CanShow,
        iconOf = static banner => banner.Portrait, slogan = static () => Event!.Current?.Slogan ?? "",
        show = static (banner, _, onClosed) => EventDetailController.Show(banner, onClosed, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.ShopRateUpMountBanner)),
        // Each stays for two weeks.
        announced = static () => EventRuns.Together(
            Guests("guest-of-honour-a", week: 1,
                Pellit_06, Pellit_08, Pellit_11, Pellit_13, Pellit_10, Pellit_08, Pellit_18, Pellit_10, Pellit_11, Pellit_07, Pellit_09, Pellit_17, Pellit_06),
            Guests("guest-of-honour-b", week: 3,
                Pellit_07, Pellit_18, Pellit_09, Pellit_17, Pellit_07, Pellit_13, Pellit_09, Pellit_17, Pellit_08, Pellit_11, Pellit_13, Pellit_10, Pellit_18)),
    };

    /// <summary>How often ships come that begin with one star, two stars, and so on.</summary>
    public float[] _dropRates = [];

    /// <summary>The same until the favoured ship is the player's own.</summary>
    public float[] _fullMountDropRates = [];

    /// <summary>How often one of the others comes, compared with those of its stars, and how many of its soul stones.</summary>
    public float _baseWeight;
    public int _baseQuantity;

    /// <summary>After how many draws the favoured ship comes for sure.</summary>
    public int _maxPity;

    public int _priceBuyOne, _priceBuyTen;
    public MountBannerFeatureData _featureData;

    /// <summary>What makes the favoured ship likelier the longer it stays away; the second list until it is the player's own.</summary>
    public List<MountBannerBonusWeightData> _bonusWeightData = [], _fullMountBonusWeightData = [];

    /// <summary>What came of the player's draws: the favoured ships.</summary>
    public List<IMountInfo.MountType> _collectedFeatureMounts = [];

    /// <summary>The draws since the favoured ship came last, and all of them.</summary>
    public int _currentPity, _numberOfTries;

    /// <summary>The ship that is favoured.</summary>
    public virtual IMountInfo.MountType FeatureMountType => _featureData.MountType;

    public override IEnumerable<RewardLook> Looks => [RewardLook.Of(FeatureMountType)!];

    /// <summary>The stars of those that it comes instead of.</summary>
    public virtual int FeatureLevelEvolution => _featureData.Rarity;

    public int FeatureSoulstoneQuantity => _featureData.Quantity;

    public MountDetail? FeaturedShip => DataManager.Instance.mountData.GetMountDetail(FeatureMountType);

    /// <summary>What its card in the shop shows.</summary>
    protected string Portrait => FeaturedShip?.Picture ?? Event.icon;

    /// <summary>Whether there is a ship to show for this player.</summary>
    public virtual bool CanShow => NotificationFeatureUnlockChecker.IsShopUnlocked && _maxPity > 0 && FeaturedShip is { IsHiddenByApeparSegments: false };

    /// <summary>Names the ship, with its element and its stars.</summary>
    public override string Slogan => FeaturedShip is not { myInfo: var ship } ? ""
        : $"<sprite=ui/icons/{ship.element}> {ship.MountName} {string.Concat(Enumerable.Repeat("<sprite=ui/icons/star>", ship.basicLevelEvolution))}";

    public override string Description => EventInfoDescription;

    /// <summary>What to say of its favourite; who has that ship is promised its soul stones.</summary>
    protected virtual string TextKey => $"Event/{myType}/Text{(IsFeatureMountSummoned ? "Owned" : "")}";

    public string EventInfoDescription => FeaturedShip is not { } ship ? ""
        : Texts.Get(TextKey, $"{FeatureLevelEvolution}<sprite=ui/icons/star>", ship.myInfo.MountFullNameTitle, _maxPity, FeatureSoulstoneQuantity);

    /// <summary>The way to the ship that comes for sure is paid for draw by draw.</summary>
    public override bool MaySettle => TrustedTime.Current.MaySettlePaid;

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<Firebase_MetaEventMountBanner_Value>(json) is not { } told) return;
        (_baseWeight, _baseQuantity, _maxPity, _priceBuyOne, _priceBuyTen) = (told.baseWeight, told.baseQuantity, told.maxPity, told.priceBuyOne, told.priceBuyTen);
        (_dropRates, _fullMountDropRates, _featureData) = (told.dropRates, told.fullMountDropRates, told.featureData);
        (_bonusWeightData, _fullMountBonusWeightData) = ([.. told.bonusWeightData.OrderBy(static one => one.PityGate)], [.. told.fullMountBonusWeightData.OrderBy(static one => one.PityGate)]);
    }

    /// <summary>In the second half of the way the favoured ship grows likelier with each draw.</summary>
    static List<MountBannerBonusWeightData> LongWait => [new(PityGate: 16, BonusWeight: 1)];

    protected static Firebase_MetaEventMountBanner_Value Tell(IMountInfo.MountType ship) => new()
    {
        baseWeight = 1, baseQuantity = 25, maxPity = 30, priceBuyOne = 100, priceBuyTen = 900, dropRates = [79, 20, 1, 0, 0], fullMountDropRates = [79, 20, 1, 0, 0],
        featureData = new(Quantity: 120, Rarity: 3, MountType: ship, Weight: 1), bonusWeightData = LongWait, fullMountBonusWeightData = LongWait,
    };

    static string Guests(string id, int week, params IMountInfo.MountType[] ships) =>
        EventRuns.ByTurns(id, [.. ships.Select(Tell)], EventDays.Fortnight, [.. ships.Select((_, moon) => (moon + 1, week))]);
}

/// <summary>The favoured ship of a banner.</summary>
/// <param name="Quantity">Its soul stones, for those who have it.</param>
/// <param name="Rarity">The stars of those that it comes instead of.</param>
public readonly record struct MountBannerFeatureData(int Quantity, int Rarity, IMountInfo.MountType MountType, float Weight);

/// <summary>From so many draws on, each makes the favoured ship likelier by this much.</summary>
public readonly record struct MountBannerBonusWeightData(int PityGate, float BonusWeight);

public sealed partial class MetaEventHubData
{
    public MetaEventMountBanner? _metaEventMountBannerData;
    public MetaEventPersonalizedMountBanner? _metaEventPersonalizedMountBannerData;
}

public sealed class Firebase_MetaEventMountBanner_Value : FireBase_Event_Value
{
    public float baseWeight;
    public int baseQuantity, maxPity, priceBuyOne, priceBuyTen;
    public float[] dropRates = [], fullMountDropRates = [];
    public MountBannerFeatureData featureData;
    public List<MountBannerBonusWeightData> bonusWeightData = [], fullMountBonusWeightData = [];
}
