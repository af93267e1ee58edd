using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>The rules of a battle on a fixed map, which answers for most of them.</summary>
public partial class LimitedModeInfo : GamePlayModeInfo
{
    public string pathOfWaveLeaderDefault = "";
    public string pathOfWaveLeaderForBurningLife = "";

    /// <summary>Whether a ship below the map's level loses damage.</summary>
    public bool IsApplyPenalty;
    public GameplayPenaltyData? PenaltyData;

    [JsonIgnore] public MapInfo? myMapInfo;
    [JsonIgnore] public MapDetail? myMapDetail;

    public LimitedModeInfo() => allows = ModeSwitches.Score;

    /// <summary>Binds the mode to the map that is played.</summary>
    public async Task Init(MapInfo map)
    {
        myMapInfo = map;
        myMapDetail = await map.LoadMapDetail();
    }

    /// <summary>Binds the mode to a stage of the Dungeon.</summary>
    public void Init(DOShipDungeonV2StageDetail stage) => (myMapInfo, myMapDetail) = (stage.ToMap(), stage);

    public override void DestroyAll()
    {
        myMapInfo?.ClearCache();
        (myMapInfo, myMapDetail) = (null, null);
    }

    public override TypeGamePlay myType => TypeGamePlay.Limited;
}

/// <summary>The rules of the Golden Tomb.</summary>
public class GoldenTombModeInfo : LimitedModeInfo;
