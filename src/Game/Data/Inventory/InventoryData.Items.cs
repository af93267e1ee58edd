namespace Halvane.Game;

// Counted items: what they do when they come in, and how many the player has.
public sealed partial class InventoryData
{
    /// <summary>Gives the player an item, and says which one it became.</summary>
    public int AddStackableItem(ItemInfo.ItemID itemId, int quantity, params object?[] extra) => -1;

    public static string CurrentQuantityOfItems(ItemInfo.ItemID itemId) => "";

    public void IncreaseVipPoints(int addedPoints) { }

    public void DispatchVipUpdate(bool haveRewards) { }

    /// <summary>Brings the inventory up to date after it was loaded.</summary>
    public void ValidateData() { }
}
