using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// What the player has of money and of everything that is counted. Whoever spends asks first whether it is enough.
public sealed partial class PlayerData
{
    /// <summary>Diamonds. Live events hear of what is spent.</summary>
    public int Diamond
    {
        get => diamond;
        set
        {
            if (value < diamond && DataManager.IsInited) MetaEventRuntimeManager.TellSpent(diamond - value);
            diamond = value;
        }
    }

    public int BlindBoxTicket { get => blindBoxTicket; set => blindBoxTicket = value; }

    public int GetStackableItemNum(ItemInfo.ItemID item) => Find(item)?.quantity ?? 0;

    public void AddStackableItemNum(ItemInfo.ItemID item, int quantity, bool logEvent = false) => SetStackableItemNum(item, Sum(GetStackableItemNum(item), quantity));

    public void SetStackableItemNum(ItemInfo.ItemID item, int quantity)
    {
        if (Find(item) is { } known) known.quantity = quantity;
        else (stackableItemNums ??= []).Add(new() { itemId = item, quantity = quantity });
    }

    /// <summary>Takes some of an item that the player has.</summary>
    public void MinusStackableItemNum(ItemInfo.ItemID item, int quantity)
    {
        if (Find(item) is { } known) known.quantity -= quantity;
    }

    /// <summary>A balance after a change. At the largest number it stays: one more would be a debt.</summary>
    internal static int Sum(int balance, int change) => (int)Math.Clamp((long)balance + change, int.MinValue, int.MaxValue);

    StackableItemNum? Find(ItemInfo.ItemID item) => stackableItemNums?.Find(one => one.itemId == item);
}

/// <summary>How many the player has of an item that has no field of its own.</summary>
public sealed class StackableItemNum
{
    public ItemInfo.ItemID itemId;
    public int quantity;
}
