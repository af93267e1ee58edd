namespace Halvane.Game;

/// <summary>Which kinds of pets the player has ever had.</summary>
public sealed partial class MosslingdexData
{
    public void InitData() { }
}
