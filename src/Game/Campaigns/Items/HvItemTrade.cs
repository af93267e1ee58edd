using Halvane.Framework;

namespace Halvane.Game;

/// <summary>What of the game's own campaigns can deal in.</summary>
/// <param name="spendable">The items that can be a price.</param>
public sealed class HvItemTrade(IReadOnlyList<string> spendable) : IItemTrade
{
    public bool CanGive(string itemId) => HvItems.CanGive(itemId);

    /// <summary>Where campaigns are tried out without the game, nobody has come far.</summary>
    public long Grown(string itemId, long amount) =>
        DataManager.IsInited && amount <= int.MaxValue && HvItems.TryParse(itemId, out var item) ? GoldWorth.Grown(item, (int)amount) : amount;

    public bool CanTake(string itemId) => HvItems.TryParse(itemId, out var item) && spendable.Any(one => HvItems.TryParse(one, out var known) && known == item);
}
