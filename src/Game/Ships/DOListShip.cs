namespace Halvane.Game;

/// <summary>All ships that there are.</summary>
public sealed class DOListShip
{
    public List<IMountInfo> listShip { get; init; } = [];

    /// <summary>The ships that players can have, in the order of the list.</summary>
    public IEnumerable<IMountInfo.MountType> ListEnabledMountTypes => from ship in listShip where ship.canEnable select ship.mountType;

    public IMountInfo? GetMountInfo(IMountInfo.MountType mountType) => listShip.Find(ship => ship.mountType == mountType);

    /// <summary>Stands for another player's ship that this version doesn't know, always the same one.</summary>
    public IMountInfo? GetRandomMountInfo(int mountIndex) => StandIn(listShip, mountIndex);

    internal static T? StandIn<T>(IReadOnlyList<T> all, int index) where T : class => all.Count == 0 ? null : all[Math.Max(0, index % all.Count - 1)];

    /// <summary>The ship that the first battle lends.</summary>
    public IMountInfo? GetTutorialMountInfo() => GetMountInfo(IMountInfo.MountType.Pellit_Tutorial);
}

/// <summary>What a ship's levels cost, by the level that it has.</summary>
public sealed class DOShipDataConfig
{
    public List<int> expNeedToUpLevel { get; init; } = [];
    public List<int> goldNeedToUpLevel { get; init; } = [];
}

public sealed partial class GameInformation
{
    public DOListShip MountMasterConfig => Table<DOListShip>("ships");

    public DOShipDataConfig ShipDataConfig => Table<DOShipDataConfig>("ship-levels");
}
