using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using static Halvane.Game.SpecialOfferPackCollection;

namespace Halvane.Game;

/// <summary>A free pack, another one each day or each week.</summary>
public sealed class SpecialOfferAdStationItemData(SpecialOfferPackType pack)
    : BaseAdStationItemData(pack == SpecialOfferPackType.DailyOffer ? EAdStationItemType.FreeDailySpecialOffer : EAdStationItemType.FreeWeeklySpecialOffer)
{
    [JsonConverter(typeof(StringEnumConverter))] readonly SpecialOfferPackType _offerPackType = pack;
    readonly List<SerializableSpecialOfferPack> _currentOfferPacks = [];

    SpecialOfferPackInfo? Info => GameInformation.instance.AdStationConfig.Packs.GetValueOrDefault(_offerPackType);

    /// <summary>That of this day or week; the one before goes as soon as somebody looks.</summary>
    SerializableSpecialOfferPack? Current
    {
        get
        {
            _currentOfferPacks.RemoveAll(pack => IsResetTiming(_offerPackType, pack._createdDate));
            if (_currentOfferPacks is [] && Info is { Items: { Count: > 0 } packs, MaxCount: var count })
            {
                var chosen = packs[World.Current.Random.Next(packs.Count)];
                _currentOfferPacks.Add(new()
                {
                    _type = _offerPackType, _countLeft = count, _maxCount = count, _createdDate = GetStartDate(_offerPackType), _expiredDate = GetEndDate(_offerPackType),
                    _packItems = [new()
                    {
                        _packageId = chosen.PackageIdFull,
                        _serializableRewards = [.. chosen.Rewards.Select(static reward => WSRewardSerializeData.CreateItemReward(reward.Key, GoldWorth.Grown(reward.Key, reward.Value)))],
                    }],
                });
            }
            return _currentOfferPacks is [var current, ..] ? current : null;
        }
    }

    SerializableSpecialOfferPackItem? Item => Current?._packItems is [var item, ..] ? item : null;

    public override string LocalizedTitle => Info?.Items.Find(pack => pack.PackageIdFull == Item?._packageId) is { } pack ? Texts.Get(pack.Term) : Texts.Get("PictureHouse/Pack");

    public override bool IsUnlocked => AdStationData.IsUnlocked && Item is not null;

    public override bool IsWithinLimit => Item is { _packageId: var id } && !Current!.IsBoughtPack(id);

    public override string RemainedUsageAsString => IsWithinLimit ? "1 / 1" : "0 / 1";

    public override IReadOnlyList<WSRewardData> GetDisplayItems => [.. GenerateRewards()];

    protected override string Placement => _offerPackType == SpecialOfferPackType.DailyOffer ? "free_daily_offer" : "free_weekly_offer";

    protected override DateTime GetNextRefreshTime => Current?._expiredDate ?? GetEndDate(_offerPackType);

    /// <summary>Points of loyalty are for those who have paid.</summary>
    protected override IEnumerable<WSRewardData> GenerateRewards() =>
        Item?._serializableRewards.Select(static reward => reward.ToWSRewardData()).OfType<WSRewardData>().Where(static reward => !reward.IsVipPointReward) ?? [];

    protected override void OnClaimedReward()
    {
        Current!.ClaimPackage(Item!._packageId);
        base.OnClaimedReward();
    }
}
