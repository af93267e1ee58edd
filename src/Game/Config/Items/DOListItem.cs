using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>All items that there are.</summary>
public sealed class DOListItem
{
    readonly Dictionary<ItemInfo.ItemID, ItemInfo> enabled = [];

    public static DOListItem Instance => World.Current.Lasting<DOListItem>();

    public DOListItem()
    {
        foreach (var item in Tables.Read<List<ItemInfo>>("items"))
            if (item.isEnabled) enabled.TryAdd(item.id, item);
    }

    /// <summary>Those that the game has now.</summary>
    public IReadOnlyCollection<ItemInfo> ListItemData => enabled.Values;

    /// <summary>An item by its number. What the store sells looks like a package where it has no looks of its own.</summary>
    public ItemInfo? GetItemInfo(ItemInfo.ItemID itemId) =>
        enabled.GetValueOrDefault(itemId is not (>= IAP_TARGET_PACKAGE and <= IAP_MAX_VALUE_ENUM) || enabled.ContainsKey(itemId) ? itemId : IAP_TARGET_PACKAGE);
}
