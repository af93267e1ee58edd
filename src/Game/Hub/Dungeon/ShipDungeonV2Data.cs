using System.Globalization;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>How far the player's ships have come in the Dungeon, and what they did there today.</summary>
public sealed partial class ShipDungeonV2Data
{
    public const string FeatureAnalyticName = "dungeon";

    /// <summary>How often today's battles were filled up for diamonds.</summary>
    public int TodayDailyAttemptRefillCount;

    /// <summary>The ships that were there, the last one first.</summary>
    public List<IMountInfo.MountType> _lastUsedMountDetails = [];

    /// <summary>What older saves have instead: a dungeon for all ships of an element.</summary>
    public List<ShipDungeonV2DungeonData>? _listDungeon;

    /// <summary>Whether the ships have what was won there.</summary>
    public bool _hasParseOldUser;

    public List<ShipDungeonV2DungeonData> _listDungeonV2 = [];
    public bool _hasOpened;
    public int _todayAttempt;
    public string _lastRefresh = "";
    public FeatureAnalyticSerializableData? _featureAnalytic;

    /// <summary>The stage that is flown, and the one whose details were open last.</summary>
    public int CurrentDungeonStageIndex, LastDungeonStageIndex;

    /// <summary>The ship whose stages the player looked at last; none once he has left the Dungeon.</summary>
    public IMountInfo.MountType CurrentSelectMount;

    static readonly Element[] OldOrder = [Element.wood, Element.fire, Element.water];

    static DOShipDungeonV2Info Rules => GameInformation.instance.ShipDungeonV2Info;

    /// <summary>The stage that is flown.</summary>
    public static DOShipDungeonV2StageDetail? CurrentStageDetail =>
        ShipDungeonV2Storage.Instance is { } dungeon ? dungeon.CurrentListShipDungeonV2StageDetail.ElementAtOrDefault(dungeon.Data.CurrentDungeonStageIndex) : null;

    public FeatureAnalyticSerializableData FeatureAnalyticData => _featureAnalytic ??= new();

    /// <summary>Battles a day for all ships together.</summary>
    public static int TotalAttempt => Rules.DailyPermission + (DataManager.Instance.playerData.vipData.GetCurrentLevelInfo()?.shipDungeonV2LimitBonus ?? 0);

    /// <summary>Those that are left.</summary>
    public int TodayAttempt { get => _todayAttempt; set => _todayAttempt = Math.Min(value, TotalAttempt); }

    public int TotalStars => _listDungeonV2.Sum(static dungeon => dungeon._listStage.Sum(static stage => stage._star));

    public ShipDungeonV2DungeonData DungeonOf(IMountInfo.MountType ship)
    {
        var dungeon = _listDungeonV2.Find(one => one.MountType == ship);
        if (dungeon is null) _listDungeonV2.Add(dungeon = new() { MountType = ship });
        return dungeon;
    }

    /// <summary>Battles that a ship may still fly today.</summary>
    public int GetRemainingLimit(MountDetail ship) => Math.Max(0, Rules.GetTotalLimit(ship.MountGradeRarity) - DungeonOf(ship.mountType).todayLimit);

    /// <summary>A ship has won a battle.</summary>
    public void RegisterUsedShip(IMountInfo.MountType ship)
    {
        TodayAttempt--;
        DungeonOf(ship).todayLimit++;
        _lastUsedMountDetails.Remove(ship);
        _lastUsedMountDetails.Insert(0, ship);
    }

    /// <summary>Begins a new day if there is one. New ships and stages begin one, too.</summary>
    public void CheckForRefreshDungeonOnNewDay()
    {
        var isNew = ValidateDungeonDataV2();
        _ = DateTime.TryParse(_lastRefresh, CultureInfo.InvariantCulture, out var last);
        if (!isNew && !DateTimeHelper.Instance.IsNewDaySanFranciscoTime(last)) return;
        _lastRefresh = DateTimeHelper.Instance.GetTimeNow().ToString("G", CultureInfo.InvariantCulture);
        (TodayAttempt, TodayDailyAttemptRefillCount) = (TotalAttempt, 0);
        foreach (var dungeon in _listDungeonV2) (dungeon.todayLimit, dungeon.todayDailyLimitRefillCount) = (0, 0);
        DrawStages();
    }

    /// <summary>Gives each ship its dungeon, and each dungeon its stages.</summary>
    /// <returns>Whether there was anything new.</returns>
    bool ValidateDungeonDataV2()
    {
        _listDungeonV2 = [.. _listDungeonV2.DistinctBy(static dungeon => dungeon.MountType)];
        var isNew = false;
        foreach (var ship in DataManager.Instance.mountData.listMountDetail)
        {
            var dungeon = DungeonOf(ship.mountType);
            dungeon.Element = ship.element;
            var stages = DOShipDungeonV2Info.GetListShipDungeonV2StageDetailByElement(ship.element).Count;
            isNew |= dungeon._listStage.Count < stages;
            if (stages > 0) dungeon.StageAt(stages - 1);
        }
        if (!_hasParseOldUser) LoadDataFromOldUser();
        return isNew;
    }

    /// <summary>Gives each of the player's ships what was won in the dungeon of its element.</summary>
    void LoadDataFromOldUser()
    {
        _hasParseOldUser = true;
        foreach (var (old, element) in (_listDungeon ?? []).Zip(OldOrder))
            foreach (var ship in DataManager.Instance.mountData.listMountDetail.Where(ship => ship.hasSummoned && ship.element == element))
            {
                var dungeon = DungeonOf(ship.mountType);
                dungeon._currentClearedStageIndex = Math.Max(dungeon._currentClearedStageIndex, old._currentClearedStageIndex);
                foreach (var (stage, before) in dungeon._listStage.Zip(old._listStage)) stage._star = Math.Max(stage._star, before._star);
            }
    }
}

/// <summary>The dungeon of one ship.</summary>
public sealed class ShipDungeonV2DungeonData
{
    /// <summary>How many stages are won: the next one is open.</summary>
    public int _currentClearedStageIndex;

    /// <summary>One for each stage.</summary>
    public List<ShipDungeonV2DungeonStageData> _listStage = [];

    public IMountInfo.MountType MountType;
    public Element Element;

    /// <summary>Battles that it has won today, and how often they were forgiven for diamonds.</summary>
    public int todayLimit, todayDailyLimitRefillCount;

    public ShipDungeonV2DungeonStageData StageAt(int index)
    {
        while (_listStage.Count <= index) _listStage.Add(new());
        return _listStage[index];
    }
}

public sealed class ShipDungeonV2DungeonStageData
{
    /// <summary>The most stars that it was won with.</summary>
    public int _star;

    public int _highScore;

    /// <summary>For each of its lists of monsters, which of them come today.</summary>
    public List<List<int>> _listMonsterTypeIndexGenerated = [];

    /// <summary>For each of the things that its ship can win, which of them it is today.</summary>
    public List<int> _listRewardIndexGenerated = [];

    public bool IsAllCleared => _star > 2;
}
