using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>All items that there are.</summary>
public sealed class DOListItem
{
    readonly Dictionary<ItemInfo.ItemID, ItemInfo> enabled = [];

    public DOListItem(IEnumerable<ItemInfo> items)
    {
        foreach (var item in items)
            if (item.isEnabled) enabled.TryAdd(item.id, item);
    }

    public static DOListItem Instance => GameInformation.instance.ListItem;

    /// <summary>Those that the game has now.</summary>
    public IReadOnlyCollection<ItemInfo> ListItemData => enabled.Values;

    /// <summary>An item by its number. What the store sells looks like a package where it has no looks of its own.</summary>
    public ItemInfo? GetItemInfo(ItemInfo.ItemID itemId) =>
        enabled.GetValueOrDefault(itemId) ?? (itemId is >= IAP_TARGET_PACKAGE and <= IAP_MAX_VALUE_ENUM ? enabled.GetValueOrDefault(IAP_TARGET_PACKAGE) : null);
}
