namespace Halvane.Game;

/// <summary>Shows players early in the story which ships they can call, and then that a new one can be flown.</summary>
public static class SummonHighlights
{
    /// <summary>Later everybody knows.</summary>
    const int MAP_THRESHOLD_FOR_CALL_TO_ACTION_SUMMON = 29;

    /// <summary>The ship that was called and waits to be chosen, until another one is looked at.</summary>
    sealed class Called
    {
        public MountDetail? Ship;
    }

    static bool IsEarly => DataManager.Instance.storyModeData.currentMap <= MAP_THRESHOLD_FOR_CALL_TO_ACTION_SUMMON;

    public static bool AsksToCall(MountDetail ship) => IsEarly && ship.IsCallable;

    /// <summary>Nobody is led to a ship that is weaker than his own.</summary>
    public static bool AsksToSelect(MountDetail ship) =>
        World.Current.Only<Called>().Ship == ship && !ship.IsMountSelected && ship.Power >= DataManager.Instance.mountData.currentMountDetail.Power;

    public static void HasCome(MountDetail ship)
    {
        if (IsEarly) World.Current.Only<Called>().Ship = ship;
    }

    public static void LookAt(MountDetail ship)
    {
        var called = World.Current.Only<Called>();
        if (called.Ship != ship) called.Ship = null;
    }
}
