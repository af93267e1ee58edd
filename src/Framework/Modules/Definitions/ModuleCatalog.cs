using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The kinds of modules that the game ships with, and the skins that campaigns can wear.</summary>
public sealed class ModuleCatalog : IModuleCatalog, IItemCatalogService
{
    public required IReadOnlyList<ModuleDefinition?> DefinitionAssets { get; init; }

    public IReadOnlyList<SettingsOverride?> SettingsOverrides { get; init; } = [];

    /// <summary>The look of campaigns without a skin, and what a skin lacks.</summary>
    public LiveOpsSkin? DefaultSkin { get; init; }

    public IReadOnlyList<LiveOpsSkin?> Skins { get; init; } = [];

    /// <summary>How items are called under every skin that says nothing else.</summary>
    public EventItemCatalog? EventItems { get; init; }

    public ModuleEventBannerCatalog? EventBanners { get; init; }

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
        if (FindSkin(skinId)?.TryGetSettings(definition.TypeId, out var settings) is true || DefaultSkin?.TryGetSettings(definition.TypeId, out settings) is true) return settings;
        return SettingsOverride.Find(SettingsOverrides, definition.TypeId) ?? definition.DefaultSettings;
    }

    public LiveOpsSkin? FindSkin(string? skinId) => string.IsNullOrEmpty(skinId) ? null : Skins.FirstOrDefault(skin => skin?.Id == skinId);

    public bool TryGetItem(string? itemId, string? skinId, [NotNullWhen(true)] out ItemEntry? item)
    {
        item = FindSkin(skinId)?.Items?.Find(itemId) ?? EventItems?.Find(itemId) ?? DefaultSkin?.Items?.Find(itemId);
        return item is not null;
    }
}

/// <summary>A look for one kind of module in place of its own.</summary>
public sealed record SettingsOverride(string TypeId, ModuleSettings? Settings)
{
    internal static ModuleSettings? Find(IEnumerable<SettingsOverride?> overrides, string typeId) =>
        overrides.FirstOrDefault(one => one?.Settings is not null && one.TypeId == typeId)?.Settings;
}

/// <summary>The look that a campaign asks for by name.</summary>
public sealed class LiveOpsSkin
{
    /// <summary>Empty for the default one.</summary>
    public string Id { get; init; } = "";

    public ItemCatalog? Items { get; init; }

    public IReadOnlyList<SettingsOverride?> Modules { get; init; } = [];

    public bool TryGetSettings(string typeId, [NotNullWhen(true)] out ModuleSettings? settings) => (settings = SettingsOverride.Find(Modules, typeId)) is not null;

    public bool TryGetItem(string? itemId, [NotNullWhen(true)] out ItemEntry? item) => (item = Items?.Find(itemId)) is not null;
}
