namespace Halvane.Game;

/// <summary>So many of an item, where it says no more than that.</summary>
public sealed record WSItemNum
{
    public ItemInfo.ItemID itemId = ItemInfo.ItemID.none;
    public int quantity;

    public WSItemNum() { }

    public WSItemNum(ItemInfo.ItemID itemId, int quantity) => (this.itemId, this.quantity) = (itemId, quantity);
}
