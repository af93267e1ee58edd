namespace Halvane.Game;

/// <summary>The player's equipment and eggs.</summary>
public sealed partial class InventoryData
{
    public void InitData() { }
}
