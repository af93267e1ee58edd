namespace Halvane.Game;

// What the remote configuration may change.
public sealed partial class GameInformation
{
    /// <summary>Attack that a point of an enemy's armour takes.</summary>
    public float EnemyArmourRatioRemote =>
        int.TryParse(BackendServices.GetValueRemoteConfig(RemoteConfigKey.kEnemyArmourRatio), out var ratio) && ratio >= 1 ? ratio : EnemyArmourRatio;

    /// <summary>How often each soul stone comes up for a random one: pairs of item and weight.</summary>
    public string GeneralWeightRandomSoulStoneRemote =>
        BackendServices.GetValueRemoteConfig(RemoteConfigKey.kGeneralWeightRandomSoulStoneV2) is { Length: > 0 } remote ? remote : GeneralWeigghtRandomSoulStone;

    /// <summary>Whether the League has seasons with rules of their own. They follow from the player's: where nobody plays, there are none.</summary>
    public bool EnableLeagueMeta => DataManager.IsInited && BackendServices.GetValueRemoteConfig(RemoteConfigKey.kEnableLeagueMeta) == "1";
}
