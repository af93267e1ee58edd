using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Halvane.Game;

/// <summary>The free packs of the Picture House, of which there is one each day and one each week.</summary>
public static class SpecialOfferPackCollection
{
    public enum SpecialOfferPackType { WeeklyOffer = 2, DailyOffer = 3 }

    static DateTimeHelper Clock => DateTimeHelper.Instance;

    public static DateTime GetStartDate(SpecialOfferPackType type) =>
        type == SpecialOfferPackType.DailyOffer ? Clock.GetTimeNow() : Clock.FromSanFranciscoToServerTime(Clock.NextResetWeekSanFranciscoTime.AddDays(-7));

    public static DateTime GetEndDate(SpecialOfferPackType type) =>
        Clock.FromSanFranciscoToServerTime(type == SpecialOfferPackType.DailyOffer ? Clock.NextResetDaySanFranciscoTime : Clock.NextResetWeekSanFranciscoTime);

    /// <summary>Whether a pack of that date has had its time. One from the future comes of a clock that was ahead.</summary>
    public static bool IsResetTiming(SpecialOfferPackType type, DateTime created) =>
        created > Clock.GetTimeNow() || (type == SpecialOfferPackType.DailyOffer ? Clock.IsNewDaySanFranciscoTime(created) : Clock.IsNewWeekSanFranciscoTime(created));

    /// <summary>The pack of a day or a week.</summary>
    [JsonObject(MemberSerialization.Fields)]
    public sealed class SerializableSpecialOfferPack
    {
        [JsonConverter(typeof(StringEnumConverter))] public SpecialOfferPackType _type;
        public int _countLeft, _maxCount;
        public List<SerializableSpecialOfferPackItem> _packItems = [];
        public List<string>? _boughtPacksId;
        public DateTime _createdDate, _expiredDate;

        public bool IsBoughtPack(string id) => _boughtPacksId?.Contains(id) == true;

        public void ClaimPackage(string id)
        {
            _countLeft--;
            (_boughtPacksId ??= []).Add(id);
        }
    }

    /// <summary>What is in it, as it was when the pack came.</summary>
    [JsonObject(MemberSerialization.Fields)]
    public sealed class SerializableSpecialOfferPackItem
    {
        public string _packageId = "";
        public List<WSRewardSerializeData> _serializableRewards = [];
    }
}

/// <param name="MaxCount">How many of them there are in a day or a week.</param>
public sealed record SpecialOfferPackInfo(int MaxCount, List<SpecialOfferPackItemInfo> Items);

/// <param name="Id">A product's, as the store would have it.</param>
/// <param name="Term">Its name.</param>
public sealed record SpecialOfferPackItemInfo(string Id, string Term, Dictionary<ItemInfo.ItemID, int> Rewards)
{
    public string PackageIdFull => $"{Constant.packageId}.{Id}";
}
