namespace Halvane.Game;

// Stamina is what starting a battle costs. Below the maximum a point comes back every few minutes.
public sealed partial class PlayerData
{
    /// <summary>Stands in <see cref="timeToRegainStamina"/> while no point is awaited.</summary>
    public static readonly DateTime zeroTime = new(1970, 1, 1);

    public WSStaminaInfo staminaInfo { get => _staminaInfo ??= new(); set => _staminaInfo = value; }

    public int maxStamina => 0;

    public int bonusMaxStaminaFromMonthlyCard => 0;

    /// <summary>Adds the points that have come back since the last time.</summary>
    public void reCaculateStamina()
    {
    }

    /// <summary>Fills the stamina up, as a new level does.</summary>
    public void ResetStaminaInfo() => staminaInfo.stamina = maxStamina;
}
