namespace Halvane.Framework;

/// <summary>Knows what of the game's own campaigns can deal in. Without it, that is everything.</summary>
public interface IItemTrade
{
    bool CanGive(string itemId);

    /// <summary>Whether it can be a price.</summary>
    bool CanTake(string itemId);

    /// <summary>What an amount that a campaign's file names is for this player: his gold is worth less than a beginner's.</summary>
    long Grown(string itemId, long amount) => amount;
}
