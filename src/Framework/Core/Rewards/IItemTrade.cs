namespace Halvane.Framework;

/// <summary>Knows what of the game's own campaigns can deal in. Without it, that is everything.</summary>
public interface IItemTrade
{
    bool CanGive(string itemId);

    /// <summary>Whether it can be a price.</summary>
    bool CanTake(string itemId);
}
