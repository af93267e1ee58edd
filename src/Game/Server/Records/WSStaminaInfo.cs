namespace Halvane.Game;

/// <summary>The player's stamina, as the server tells it and the profile keeps it.</summary>
public sealed class WSStaminaInfo
{
    /// <summary>May lie above the maximum: gifts have no limit.</summary>
    public int stamina;

    /// <summary>Seconds.</summary>
    public int timeForNextStamina, timeForOneStamina;
}
