namespace Halvane.Game;

/// <summary>What happens in the menus that the patrol and the treasure hunt wait for.</summary>
public sealed class EventManager
{
    Action? shipSummon, shipEvolve, playerLevelUp, shipPatrolUnlocked, treasureHuntUnlocked, treasureHuntRefreshed, treasureHuntSlotUnlocked;

    static EventManager Current => World.Current.Lasting<EventManager>();

    public static event Action onShipSummmon { add => Current.shipSummon += value; remove => Current.shipSummon -= value; }

    public static event Action onShipEvolve { add => Current.shipEvolve += value; remove => Current.shipEvolve -= value; }

    public static event Action onPlayerLevelUp { add => Current.playerLevelUp += value; remove => Current.playerLevelUp -= value; }

    public static event Action onShipPatrolUnlocked { add => Current.shipPatrolUnlocked += value; remove => Current.shipPatrolUnlocked -= value; }

    public static event Action onTreasureHuntUnlocked { add => Current.treasureHuntUnlocked += value; remove => Current.treasureHuntUnlocked -= value; }

    public static event Action onTreasureHuntRefreshed { add => Current.treasureHuntRefreshed += value; remove => Current.treasureHuntRefreshed -= value; }

    public static event Action onTreasureHuntSlotUnlocked { add => Current.treasureHuntSlotUnlocked += value; remove => Current.treasureHuntSlotUnlocked -= value; }

    public static void OnShipSummon() => Current.shipSummon?.Invoke();

    public static void OnShipEvolve() => Current.shipEvolve?.Invoke();

    public static void OnPlayerLevelUp() => Current.playerLevelUp?.Invoke();

    public static void OnShipPatrolUnlocked() => Current.shipPatrolUnlocked?.Invoke();

    public static void OnTreasureHuntUnlocked() => Current.treasureHuntUnlocked?.Invoke();

    public static void OnTreasureHuntRefreshed() => Current.treasureHuntRefreshed?.Invoke();

    public static void OnTreasureHuntSlotUnlocked() => Current.treasureHuntSlotUnlocked?.Invoke();
}
