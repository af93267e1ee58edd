using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>A thing that somebody has or gets.</summary>
public class ItemData
{
    public ItemInfo.ItemID infoId;

    /// <summary>What the tables say about it. The soul stone of the first ship is that of the ship which the player began with.</summary>
    public ItemInfo? myInfo => DOListItem.Instance.GetItemInfo(
        infoId == originalMountSoulStone ? ItemInfo.ItemIdFromMountType(DataManager.Instance.mountData.originalMountType) : infoId);
}

/// <summary>So many of an item. All rewards travel as these.</summary>
public sealed class StackableItemData : ItemData
{
    public int quantity;

    /// <summary>What some items carry beside their number.</summary>
    public string? extent;

    public StackableItemData() => infoId = none;

    public StackableItemData(ItemInfo.ItemID id, int quantity) => (infoId, this.quantity) = (id, quantity);

    public void ResetData(ItemInfo.ItemID newId, int newQuantity, string? newExtentData = null) =>
        (infoId, quantity, extent) = (newId, newQuantity, newExtentData);
}
