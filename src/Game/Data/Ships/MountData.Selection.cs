namespace Halvane.Game;

// Which ship is flown.
public sealed partial class MountData
{
    /// <summary>The ship that the player flies, or the one that a battle lends. Only an own ship can be chosen.</summary>
    public MountDetail currentMountDetail
    {
        get => _currentMountDetail ??= GetMountDetail(currentMountType)!;
        set
        {
            if (value is not { hasSummoned: true }) return;
            _currentMountDetail = value;
            currentMountType = value.mountType;
        }
    }

    /// <summary>Lends a ship until the battle is over.</summary>
    public void SetCurrentMountDetail(MountDetail? ship) => _currentMountDetail = ship ?? _currentMountDetail;

    public void ResetCurrentMountDetail() => _currentMountDetail = null;

    /// <summary>Chooses a ship to fly. One that is not the player's leaves the choice as it was.</summary>
    public void SetCurrentMount(IMountInfo.MountType type, Action? onFinished = null)
    {
        if (GetMountDetail(type) is not { } ship) return;
        currentMountDetail = ship;
        onFinished?.Invoke();
        DataManager.ExecuteSaveInBackground();
    }

    public void SetCurrentMount(MountDetail ship, Action? onFinished = null) => SetCurrentMount(ship.mountType, onFinished);

    /// <summary>The ship in a slot of the formation, which has only one.</summary>
    public MountDetail GetMountFormation(int slot) => currentMountDetail;

    /// <summary>A ship to lend, as grown and as equipped as the player's own.</summary>
    public MountDetail CopyFromCurrentMountDetail(IMountInfo.MountType type, bool isOwned)
    {
        var own = currentMountDetail;
        return new(type)
        {
            level = own.level, exp = own.exp, hasSummoned = isOwned,
            weaponId = own.weaponId, clothesId = own.clothesId, jewelryId = own.jewelryId,
        };
    }

    /// <summary>Puts a ship in the place of the one of its kind in the player's hangar.</summary>
    public void SaveMountDetail(MountDetail ship)
    {
        var ships = DataManager.Instance.mountData.listMountDetail;
        if (ships.FindIndex(one => one.mountType == ship.mountType) is >= 0 and var at) ships[at] = ship;
    }
}
