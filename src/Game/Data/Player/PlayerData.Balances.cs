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

    /// <summary>Whether the shop has a chest or egg waiting that is paid for.</summary>
    public bool IsAnyFreeOpenChest => stackableItemNums?.Exists(static item => item.quantity > 0 && IsWaitingInShop(item.itemId)) ?? false;

    public int GetStackableItemNum(ItemInfo.ItemID item) => Find(item)?.quantity ?? 0;

    public void AddStackableItemNum(ItemInfo.ItemID item, int quantity, bool logEvent = false)
    {
        SetStackableItemNum(item, Sum(GetStackableItemNum(item), quantity));
        CheckNeedFreeChestNotification(item);
    }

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

    public void CheckNeedFreeChestNotification(ItemInfo.ItemID itemId)
    {
        if (IsWaitingInShop(itemId)) MessageBroker.Default.Publish(new MsgNeedFreeChestNotification());
    }

    /// <summary>A balance after a change. At the largest number it stays: one more would be a debt.</summary>
    internal static int Sum(int balance, int change) => (int)Math.Clamp((long)balance + change, int.MinValue, int.MaxValue);

    StackableItemNum? Find(ItemInfo.ItemID item) => stackableItemNums?.Find(one => one.itemId == item);

    static bool IsWaitingInShop(ItemInfo.ItemID item) => item is petEgg1 or petEgg2 or equipmentEgg1 or equipmentEgg2 or shipShardChest1;
}

/// <summary>How many the player has of an item that has no field of its own.</summary>
public sealed class StackableItemNum
{
    public ItemInfo.ItemID itemId;
    public int quantity;
}
