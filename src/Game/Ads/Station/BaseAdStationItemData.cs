using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>Something to be had for a film: some times a day or a week, with a pause in between.</summary>
[SavedAsText(HasKinds = true), JsonObject(MemberSerialization.Fields), JsonConverter(typeof(AdStationItemConverter))]
public abstract class BaseAdStationItemData(EAdStationItemType type)
{
    [JsonConverter(typeof(StringEnumConverter))] protected EAdStationItemType _adItemType = type;

    /// <summary>Since it could last be had as often again.</summary>
    protected int _countClaimed;

    protected long? _unixAvailableTimeInSeconds;

    public EAdStationItemType ItemType => _adItemType;

    public abstract string LocalizedTitle { get; }

    /// <summary>Whether the player is far enough for it.</summary>
    public abstract bool IsUnlocked { get; }

    /// <summary>What the player sees of it before the film.</summary>
    public abstract IReadOnlyList<WSRewardData> GetDisplayItems { get; }

    /// <summary>How it looks while it is opened, if it must be.</summary>
    public virtual string? Container => null;

    /// <summary>As the analytics know the film.</summary>
    protected abstract string Placement { get; }

    public virtual bool IsWithinLimit => Limit < 1 || _countClaimed < Limit;

    /// <summary>How often it is still to be had; empty if that has no end.</summary>
    public virtual string RemainedUsageAsString => Limit < 1 ? "" : $"{Math.Max(Limit - _countClaimed, 0)} / {Limit}";

    public bool IsReady => IsWithinLimit && Clock.GetTimeNow() >= NextAvailableTime;

    public DateTime NextAvailableTime => IsWithinLimit ? EndOfPause : GetNextRefreshTime;

    protected virtual DateTime GetNextRefreshTime =>
        Clock.FromSanFranciscoToServerTime(Config.RefreshType == EAdStationItemRefreshType.Weekly ? Clock.NextResetWeekSanFranciscoTime : Clock.NextResetDaySanFranciscoTime);

    protected virtual int Limit => Config.CustomLimit;

    protected AdStationItemConfig Config => AdStationData.ConfigOf(_adItemType);

    protected static DateTimeHelper Clock => DateTimeHelper.Instance;

    /// <summary>A clock that was ahead keeps nobody waiting longer than the pause takes.</summary>
    DateTime EndOfPause => _unixAvailableTimeInSeconds is not { } seconds ? default
        : Clock.GetServerDateTime(Math.Min(seconds, Clock.GetUnixTimeInSecondNow() + Config.CooldownInSeconds));

    /// <summary>A film for it. What brings nothing takes nothing either.</summary>
    public virtual Deal Deal => new(new(PriceInfo.Currency.ads, 0), GenerateRewards)
    {
        source = "the Picture House",
        video = new(ForceShow: false, IsNewMonthlyCardActive: false, Placement),
        stands = () => IsUnlocked && IsReady,
        done = OnClaimedReward,
    };

    protected abstract IEnumerable<WSRewardData> GenerateRewards();

    protected virtual void OnClaimedReward()
    {
        _countClaimed++;
        _unixAvailableTimeInSeconds = Clock.GetUnixTimeInSecondNow() + Config.CooldownInSeconds;
    }

    public virtual void ResetOnNewDay(bool isNewDay, bool isNewWeek)
    {
        if (Config.RefreshType switch { EAdStationItemRefreshType.Daily => isNewDay, EAdStationItemRefreshType.Weekly => isNewWeek, _ => false }) _countClaimed = 0;
    }
}

/// <summary>Finds the kind of a saved one by its type.</summary>
sealed class AdStationItemConverter : JsonConverter<BaseAdStationItemData>
{
    public override bool CanWrite => false;

    public override void WriteJson(JsonWriter writer, BaseAdStationItemData? value, JsonSerializer serializer) => throw new NotSupportedException();

    public override BaseAdStationItemData? ReadJson(JsonReader reader, Type objectType, BaseAdStationItemData? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var saved = JObject.Load(reader);
        var type = saved["_adItemType"]?.ToObject<EAdStationItemType>() ?? EAdStationItemType.None;
        var item = AdStationItemBuilder.Create(type) ?? throw new JsonSerializationException($"There is no {type} at the Picture House");
        serializer.Populate(saved.CreateReader(), item);
        return item;
    }
}
