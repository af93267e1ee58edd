namespace Halvane.Game;

/// <summary>How far the player has come in the Golden Tomb, and what he did there today.</summary>
public sealed partial class GoldenTombData
{
    public const string FeatureAnalyticName = "golden_tomb";

    /// <summary>Today's gifts, the first one first.</summary>
    public List<GoldenTombDailyRewardData>? _dailyRewards;

    public List<GoldenTombFloorData>? _floorData;

    /// <summary>Each win uses one; each that is bought gives one back.</summary>
    public int _countUsedFreeAttempts;

    public int _countUsedPaidAttempts;
    public int _countDailyWin;

    /// <summary>Null until the day has begun.</summary>
    public SerializablePriceData? _pricePaidAttempt;

    public int _indexMaxFloorSeen;
    public FeatureAnalyticSerializableData? _featureAnalytic;

    /// <summary>When today's gifts were laid out.</summary>
    public DateTime _dayOfRewards;

    public static GoldenTombGeneralInfo GoldenTombInfo => GameInformation.instance.GoldenTombInfo;

    public FeatureAnalyticSerializableData FeatureAnalyticData => _featureAnalytic ??= new();

    /// <summary>Brings it up to date.</summary>
    /// <param name="isForced">A new day begins.</param>
    public void ValidateData(bool isForced)
    {
        ValidateDailyRewards(isForced);
        if (isForced || _pricePaidAttempt is null)
        {
            (_countUsedFreeAttempts, _countUsedPaidAttempts) = (0, 0);
            _pricePaidAttempt = new() { Currency = (int)GoldenTombInfo.PricePaidAttempt.currency, Price = GoldenTombInfo.PricePaidAttempt.price };
        }
        GenerateFloorData(isForced);
    }
}

/// <summary>A price as saves keep it.</summary>
public sealed class SerializablePriceData
{
    public int Currency, Price;

    public PriceInfo ToPriceInfo() => new((PriceInfo.Currency)Currency, Price);
}
