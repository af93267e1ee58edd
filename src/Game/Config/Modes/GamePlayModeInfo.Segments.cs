using Newtonsoft.Json;

namespace Halvane.Game;

// What the player's segment changes, for one battle.
public partial class GamePlayModeInfo
{
    /// <summary>Enemies for the player's segment, in place of the map's own.</summary>
    [JsonIgnore]
    public IMapDifficulty? CurrentMapDifficulty;

    /// <summary>The ship's hearts for the player's segment.</summary>
    [JsonIgnore]
    public ICharacterHp CurrentMountHp = MountHpConfig.EmptyConfig;

    public virtual int GetBaseHp() => CurrentMountHp.HpValue;

    /// <summary>The ship's hearts, with those that the VIP level adds.</summary>
    public int MountMaxHP() => GetBaseHp() + (DataManager.Instance.playerData.vipData.GetCurrentLevelInfo()?.addBattleHP ?? 0);

    public async Task TaskSetMapDifficulty(int mapIndex) => CurrentMapDifficulty = await SegmentPlayerManager.Instance.TaskGetMapDifficultyConfig(mapIndex);

    public void ClearMapDifficulty() => CurrentMapDifficulty = null;

    public async Task TaskSetMountHp() => CurrentMountHp = await SegmentPlayerManager.Instance.TaskGetMountHp();

    public void ClearMountHp() => CurrentMountHp = MountHpConfig.EmptyConfig;
}
