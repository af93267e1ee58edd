namespace Halvane.Game;

/// <summary>Weighs a ship as its player has built it, in damage a second.</summary>
public sealed class ShipPowerCalculator
{
    public MountDetail? MainMountDetail { get; set; }

    public float CalculatorAllDamage()
    {
        Unbuilt.Call("weighs a ship");
        return 0;
    }
}
