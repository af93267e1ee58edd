namespace Halvane.Game;

/// <summary>A booster for one battle.</summary>
public sealed partial class ConsumableItemInfo
{
    public enum Type { Shield = 0, EnergyDrink = 1, SwiftAttack = 2, MosslingExpBoost = 3 }
}
