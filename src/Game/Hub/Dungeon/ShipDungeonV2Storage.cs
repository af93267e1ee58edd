namespace Halvane.Game;

/// <summary>How far the player's ships have come in the Dungeon.</summary>
public sealed class ShipDungeonV2Storage : BaseUserStorage
{
    public static ShipDungeonV2Storage Instance => StorageHelper.Instance.GetStorage<ShipDungeonV2Storage>()!;

    /// <summary>The ship whose dungeon is open, and its stages.</summary>
    public IMountInfo.MountType CurrentMountType;

    public List<DOShipDungeonV2StageDetail> CurrentListShipDungeonV2StageDetail = [];

    public ShipDungeonV2Data Data { get; private set; } = new();

    public override string FileName => "ShipDungeonV2Data";

    public override string FileName3 => "ShipDungeonV3Data";

    public override object? SerializedObject => Data;

    protected override void ResetToDefaultValue() => Data = new();

    protected override void OnLoadDataJson(string json) => Data = JsonFieldOnlyMapper.ToObject<ShipDungeonV2Data>(json)!;
}

public sealed class ShipDungeonV2Data
{
    /// <summary>The ships that were there, the last one first.</summary>
    public List<IMountInfo.MountType> _lastUsedMountDetails = [];

    public List<ShipDungeonV2DungeonData> _listDungeonV2 = [];

    /// <summary>Battles that are left today, for all ships together.</summary>
    public int TodayAttempt;

    public int CurrentDungeonStageIndex;

    public int TotalStars => _listDungeonV2.Sum(static dungeon => dungeon._listStage.Sum(static stage => stage._star));

    public ShipDungeonV2DungeonData DungeonOf(IMountInfo.MountType ship)
    {
        var dungeon = _listDungeonV2.Find(one => one.MountType == ship);
        if (dungeon is null) _listDungeonV2.Add(dungeon = new() { MountType = ship });
        return dungeon;
    }

    /// <summary>A ship has won a battle.</summary>
    public void RegisterUsedShip(IMountInfo.MountType ship)
    {
        TodayAttempt--;
        DungeonOf(ship).todayLimit++;
        _lastUsedMountDetails.Remove(ship);
        _lastUsedMountDetails.Insert(0, ship);
    }
}

/// <summary>The dungeon of one ship.</summary>
public sealed class ShipDungeonV2DungeonData
{
    public IMountInfo.MountType MountType;

    /// <summary>Battles that it has won today.</summary>
    public int todayLimit;

    /// <summary>One for each stage.</summary>
    public List<ShipDungeonV2DungeonStageData> _listStage = [];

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

    public bool IsAllCleared => _star > 2;
}
