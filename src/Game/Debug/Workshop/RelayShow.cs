namespace Halvane.Game.Debug.Workshop;

/// <summary>Somebody who has many ships chooses those who wait in a relay.</summary>
public sealed class RelayShow : Component
{
    public static readonly Template Template = new("Workshop/Relay", static () => new SceneObject { new RelayShow() });

    protected override void OnStart() => StartRoutine(static async () =>
    {
        DataManager.ResetToDefault();
        await Until(static () => DataManager.CanHandleData);
        var ships = DataManager.Instance.mountData;
        foreach (var (i, ship) in ships.listMountDetail.Index()) (ship.hasSummoned, ship.levelEvolution) = (true, 1 + i % 6);
        InterchangeEventPanelController.Show(new() { listMountInterChange = [IMountInfo.MountType.Pellit_13, IMountInfo.MountType.Pellit_08] }, static () => { });
    });
}
