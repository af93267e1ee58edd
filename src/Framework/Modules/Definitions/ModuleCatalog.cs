using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The kinds of modules that the game ships with, and the skins that campaigns can wear.</summary>
public sealed class ModuleCatalog : IModuleCatalog, IItemCatalogService
{
    public required IReadOnlyList<ModuleDefinition?> DefinitionAssets { get; init; }

    public IReadOnlyList<SettingsOverride?> SettingsOverrides { get; init; } = [];

    /// <summary>The look of campaigns without a skin, and what a skin lacks.</summary>
    public LiveOpsSkin DefaultSkin { get; init; } = new();

    public IReadOnlyList<LiveOpsSkin?> Skins { get; init; } = [];

    /// <summary>What all campaigns wear in place of their own skins, for who wants to see them in it.</summary>
    public LiveOpsSkin? WornByAll { get; set; }

    /// <summary>How items are called under every skin that says nothing else, and for who asks without one.</summary>
    public EventItemCatalog? EventItems { get; init; }

    public ModuleEventBannerCatalog? EventBanners { get; init; }

    /// <summary>All kinds of modules that there are, wherever they stand, and the looks of <c>content/campaigns/skins</c>.</summary>
    public static ModuleCatalog Read()
    {
        var folder = Content.Folder("campaigns/skins");
        var skins = Directory.EnumerateFiles(folder, "*.json").Where(static path => Path.GetFileName(path) != BannersFile).Select(Read<LiveOpsSkin>).ToLookup(static skin => skin.Id == "");
        return new()
        {
            DefinitionAssets = [.. from type in typeof(ModuleCatalog).Assembly.GetTypes()
                where type.IsSubclassOf(typeof(ModuleDefinition)) && !type.IsAbstract
                select (ModuleDefinition)Activator.CreateInstance(type)!],
            DefaultSkin = skins[true].Single(), Skins = [.. skins[false]], EventBanners = new() { Banners = Read<List<EventBanner>>(Path.Combine(folder, BannersFile)) },
            EventItems = new() { Items = [.. skins.SelectMany(static some => some).SelectMany(static skin => skin.Items).OfType<EventItem>().DistinctBy(static item => item.ItemId)] },
        };

        static T Read<T>(string path) => QuellmarkJson.Deserialize<T>(File.ReadAllText(path))!;
    }

    const string BannersFile = "banners.json";

    public IEnumerable<IModuleDefinition> Definitions => DefinitionAssets.OfType<ModuleDefinition>().DistinctBy(static definition => definition.TypeId);

    public bool TryGet(string? typeId, [NotNullWhen(true)] out IModuleDefinition? definition)
    {
        definition = typeId is null ? null : DefinitionAssets.FirstOrDefault(one => one?.TypeId == typeId);
        return definition is not null;
    }

    public object? GetSettings(IModuleDefinition? definition) => GetSettings(definition, null);

    public object? GetSettings(IModuleDefinition? definition, string? skinId)
    {
        if (definition is null) return null;
        var settings = SettingsOverride.Find(SettingsOverrides, definition.TypeId) ?? (ModuleSettings?)definition.DefaultSettings;
        return (FindSkin(skinId)?.Changes(definition.TypeId) ?? DefaultSkin.Changes(definition.TypeId)) is { } changes ? settings?.With(changes) : settings;
    }

    public LiveOpsSkin? FindSkin(string? skinId) => WornByAll ?? Own(skinId);

    LiveOpsSkin? Own(string? skinId) => string.IsNullOrEmpty(skinId) ? null : Skins.FirstOrDefault(skin => skin?.Id == skinId);

    public bool TryGetItem(string? itemId, string? skinId, [NotNullWhen(true)] out ItemEntry? item)
    {
        // Its items are the campaign's, whatever it wears.
        if (Own(skinId)?.TryGetItem(itemId, out item) is true) return true;
        item = EventItems?.Find(itemId);
        return item is not null || DefaultSkin.TryGetItem(itemId, out item);
    }
}

/// <summary>A look for one kind of module in place of its own.</summary>
public sealed record SettingsOverride(string TypeId, ModuleSettings? Settings)
{
    internal static ModuleSettings? Find(IEnumerable<SettingsOverride?> overrides, string typeId) =>
        overrides.FirstOrDefault(one => one?.Settings is not null && one.TypeId == typeId)?.Settings;
}
