namespace Halvane.Game;

/// <summary>The player's hangar: one record for every ship of the game, own or not, and which one is flown.</summary>
public sealed partial class MountData : IDaily, IFeatureAnalyticStorage, IDisposable
{
    public const string VazarudaFeatureAnalyticName = "vazaruda";

    /// <summary>Whether the upgrade screen may show its hint today.</summary>
    public bool IsCanShowBalloon = true;

    /// <summary>In the order in which players see them.</summary>
    public List<MountDetail> listMountDetail = [];

    public IMountInfo.MountType currentMountType;

    /// <summary>The ship that the player began with.</summary>
    public IMountInfo.MountType originalMountType;

    public FeatureAnalyticSerializableData? _featureAnalytic;
    public List<VazarudaLastSeenSummonResource>? ListVazarudaLastSeenSummonResource = [];
    public IMountInfo.MountType _lastPersonalizedMount;
    public DateTime _lastTimePersonalizedMountUpdated;
    public List<VazarudaPackOfferData>? _listRecordedEvolveOffers;
    List<MountDetail>? unknownMounts;

    [JsonMapperIgnore] MountDetail? _currentMountDetail;
    [JsonMapperIgnore] IDisposable? leavingScenes;

    public MountData() { }

    /// <summary>A hangar as the server tells it.</summary>
    public MountData(WSMountData told)
    {
        listMountDetail = [.. told.listMountDetail.Select(ship => new MountDetail(ship))];
        (currentMountType, originalMountType) = (told.currentMountType, told.originalMountType);
    }

    static DOListShip Ships => GameInformation.instance.MountMasterConfig;

    /// <summary>The ship that the personalised offer last showed, and when it was chosen.</summary>
    public IMountInfo.MountType LastPersonalizedMount { get => _lastPersonalizedMount; set => _lastPersonalizedMount = value; }

    public DateTime LastTimePersonalizedMountUpdated { get => _lastTimePersonalizedMountUpdated; set => _lastTimePersonalizedMountUpdated = value; }

    public List<VazarudaPackOfferData> ListRecordedEvolveOffers => _listRecordedEvolveOffers ??= [];

    /// <summary>Begins a new player's hangar.</summary>
    public void InitData()
    {
        listMountDetail = [];
        foreach (var type in Ships.ListEnabledMountTypes) AddNewMount(type);
    }

    /// <summary>Adds a ship that is not the player's yet; null when there is one already.</summary>
    public MountDetail? AddNewMount(IMountInfo.MountType type, int evolution = -1)
    {
        if (GetMountDetail(type) is not null) return null;
        var ship = new MountDetail(type, evolution);
        listMountDetail.Add(ship);
        return ship;
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = VazarudaFeatureAnalyticName;
        return _featureAnalytic ??= new();
    }

    /// <summary>Gives a ship back that a battle has lent, once its scene is left.</summary>
    public void RegisterToReferenceClearance()
    {
        leavingScenes?.Dispose();
        leavingScenes = LentForBattle.ThenGiveBack(ResetCurrentMountDetail);
    }

    public void Dispose()
    {
        leavingScenes?.Dispose();
        leavingScenes = null;
    }
}

/// <summary>What a ship's call was last shown to need, so that a change can be pointed out.</summary>
public sealed class VazarudaLastSeenSummonResource
{
    public IMountInfo.MountType MountType;
    public int LastSeenSoulStoneAmount, LastSeenGoldAmount;
}

/// <summary>An offer that a ship's new star has brought.</summary>
public sealed class VazarudaPackOfferData
{
    public IMountInfo.MountType VazarudaType;
    public int VazarudaLevelEvolution;
    public DateTime ExpiredDateTime;

    public double TimeLeftInSeconds => Math.Max(0, (ExpiredDateTime - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds);
}
