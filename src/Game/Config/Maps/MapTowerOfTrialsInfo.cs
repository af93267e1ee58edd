using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A tower of maps with keys to refill. No feature opens it.</summary>
public sealed class MapTowerOfTrialsInfo
{
    const int Week = 7 * 24 * 60 * 60;

    public List<MapInfo> listMapInfo = [];
    public List<PoolIdMapTowerOfTrialsInfo> poolIdInfo = [];
    public List<TowerTrialsDropRate> towerTrialsDropRates = [];
    public string nameTerm = "";
    public string descriptionTerm = "";
    public string sloganTerm = "";
    public int timeForMaxKey = Week;
    public int timeRefreshFree = Week;
    public int diamondNeedToRefresh = 50;
    public int staminaCost = 1;
    public List<int> diamondForRevive = [];

    [JsonIgnore] public string myName => Texts.Get(nameTerm);
    [JsonIgnore] public string myDescription => Texts.Get(descriptionTerm);
    [JsonIgnore] public string mySlogan => Texts.Get(sloganTerm);
}

/// <summary>Maps of which a floor shows one.</summary>
public sealed class PoolIdMapTowerOfTrialsInfo
{
    public List<int> mapId = [];
}
