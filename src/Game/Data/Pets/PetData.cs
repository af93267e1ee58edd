namespace Halvane.Game;

/// <summary>The player's pets and those in use.</summary>
public sealed partial class PetData
{
    public void InitData() { }
}
