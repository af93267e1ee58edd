using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>How an item of campaigns is called. Both are keys of texts, or the texts themselves.</summary>
public class ItemEntry
{
    [JsonProperty("itemId")] public string ItemId = "";
    [JsonProperty("name")] public string? Name;
    [JsonProperty("description")] public string? Description;

    /// <summary>Its picture.</summary>
    [JsonProperty("icon")] public string? Icon;
}

/// <summary>One that looks the same in every campaign.</summary>
public sealed class EventItem : ItemEntry
{
    [JsonProperty("nameTerm")] public string? NameTerm;
    [JsonProperty("descriptionTerm")] public string? DescriptionTerm;
}

public class ItemList<T> where T : ItemEntry
{
    [JsonProperty("items")] public List<T> Items = [];

    public bool TryGet(string? itemId, [NotNullWhen(true)] out T? item) => (item = Find(itemId)) is not null;

    internal T? Find(string? itemId) => string.IsNullOrEmpty(itemId) ? null : Items.Find(item => item?.ItemId == itemId);
}

public sealed class ItemCatalog : ItemList<ItemEntry>;

public sealed class EventItemCatalog : ItemList<EventItem>;

/// <summary>The banners that a campaign may name; they are the same under every skin.</summary>
public sealed class ModuleEventBannerCatalog
{
    [JsonProperty("banners")] public List<EventBanner> Banners = [];

    /// <summary>What the places for banners show, in pixels.</summary>
    [JsonProperty("size")] public Vector2 RecommendedSize = new(1040, 404);

    public bool TryGet(string? id, [NotNullWhen(true)] out EventBanner? banner) =>
        (banner = string.IsNullOrEmpty(id) ? null : Banners.Find(one => one?.Id == id)) is not null;
}

public sealed class EventBanner
{
    [JsonProperty("id")] public string Id = "";
    [JsonProperty("name")] public string? Name;

    /// <summary>Its picture.</summary>
    [JsonProperty("picture")] public string? SpriteGuid;
}
