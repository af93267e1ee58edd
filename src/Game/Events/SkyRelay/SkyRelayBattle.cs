using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>An endless flight in which the player's ships take turns.</summary>
public sealed class SkyRelayBattle : EventRun
{
    public const int MostReserves = 5;

    /// <summary>The level with which a gun usually comes to a boss.</summary>
    const int GunForBosses = 4;

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.InterChange;

    public override LiveEvent Event => DungeonEvent_01_Data.Event;

    public override DungeonEventData? Data => DungeonEvent_01_Data.Event.Current;

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<InterChangeModeInfo>("interchange");

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.SkyRelay;

    public override void AddToHud(GamePlayManager battle, SceneObject hud) => hud.Add(RelayReserves.Template.Build());

    /// <summary>In the workshop, where nobody chooses, all come along who can.</summary>
    public override IEnumerable<MountDetail> Reserves => DungeonEvent_01_Data.Event.Current is { } relay
        ? relay.listMountInterChange.Select(type => Others.Find(ship => ship.mountType == type)).OfType<MountDetail>()
        : Others.Take(MostReserves);

    /// <summary>Whoever takes over before a boss comes with a new gun, and would need minutes if nothing raised it there.</summary>
    public override bool? MayChestCome => GamePlayManager.Instance is
    {
        waveManager: { IsBossFight: true, subState: not WaveManager.SubState.BossIsDying },
        playerManager.mountController.MainGunLevel: < GunForBosses,
    } ? true : null;

    /// <summary>Whom the player could let wait: all ships but the one that flies first.</summary>
    public static List<MountDetail> Others
    {
        get
        {
            var ships = DataManager.Instance.mountData;
            return ships.listMountDetail.FindAll(ship => ship != ships.currentMountDetail && ship is { hasSummoned: true, IsHiddenByApeparSegments: false });
        }
    }
}
