namespace Halvane.Game;

/// <summary>So many of an item, where it says no more than that.</summary>
public sealed record WSItemNum(ItemInfo.ItemID itemId, int quantity);
