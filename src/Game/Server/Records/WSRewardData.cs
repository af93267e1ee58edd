namespace Halvane.Game;

/// <summary>Something that the player gets.</summary>
public sealed class WSRewardData
{
    /// <summary>Whether its cell is marked as a bonus.</summary>
    public bool HaveBonusLabel;
}
