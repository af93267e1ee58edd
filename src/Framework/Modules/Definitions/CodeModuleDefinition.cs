/*
 * Builds module definitions from constructor arguments and keeps them in a catalog held in memory.
 * CodeModuleDefinition checks its arguments once, fills the gaps with defaults and makes modules
 * through the delegate it was given. InMemoryModuleCatalog finds definitions by type id and picks
 * their settings from the most special to the most general: skin, override, then the definition's
 * default. Its dictionaries have no lock, so filling it while others read needs care from the
 * caller.
 */
namespace Halvane.Framework;

/// <summary>A kind of module that is put together on the spot, for the sandbox and for tests.</summary>
public sealed class CodeModuleDefinition : IModuleDefinition, IModuleDescription
{
    readonly Func<IModuleEvent?> create;

    /// <summary>
    /// Only the type id, config type and delegate are required. A schema version below 1 becomes 1,
    /// a missing display name becomes the type id, and missing lists become empty; the version may
    /// stay null.
    /// </summary>
    public CodeModuleDefinition(
        string typeId, string? version, Type configType, Func<IModuleEvent?> create, IReadOnlyList<Type>? requiredServices = null, object? defaultSettings = null,
        int schemaVersion = 1, bool isRepeatable = false, IReadOnlyList<IConfigMigration>? configMigrations = null, string? minFrameworkVersion = null,
        string? defaultConfigJson = null, IReadOnlyList<string>? resultCodes = null, string? displayName = null, IReadOnlyList<Type>? optionalServices = null,
        IReadOnlyList<string>? valueOutputs = null, bool hasUI = true)
    {
        if (string.IsNullOrWhiteSpace(typeId)) throw new ArgumentException("A type id is required", nameof(typeId));
        // A null config type fails here too, because the comparison with true also rejects null.
        if (configType?.IsAssignableTo(typeof(ModuleConfig)) is not true) throw new ArgumentException("The config type must derive from ModuleConfig", nameof(configType));
        this.create = create ?? throw new ArgumentNullException(nameof(create));
        (TypeId, Version, ConfigType, DefaultSettings, IsRepeatable, HasUI) = (typeId, version, configType, defaultSettings, isRepeatable, hasUI);
        (RequiredServices, OptionalServices, ConfigMigrations) = (requiredServices ?? [], optionalServices ?? [], configMigrations ?? []);
        (SchemaVersion, MinFrameworkVersion, DefaultConfigJson) = (Math.Max(1, schemaVersion), minFrameworkVersion ?? "0.0.0", defaultConfigJson ?? "{}");
        (DisplayName, ResultCodes, ValueOutputs) = (displayName ?? typeId, resultCodes ?? [], valueOutputs ?? []);
    }

    public string TypeId { get; }
    public string? Version { get; }
    public string MinFrameworkVersion { get; }
    public int SchemaVersion { get; }
    public bool IsRepeatable { get; }
    public bool HasUI { get; }
    public Type ConfigType { get; }
    public IReadOnlyList<Type> RequiredServices { get; }
    public IReadOnlyList<Type> OptionalServices { get; }
    public IReadOnlyList<IConfigMigration> ConfigMigrations { get; }
    public object? DefaultSettings { get; }
    public string DisplayName { get; }
    public IReadOnlyList<string> ResultCodes { get; }
    public IReadOnlyList<string> ValueOutputs { get; }
    public string DefaultConfigJson { get; }

    /// <summary>
    /// Whether each call gives a new module, or null, is up to the delegate.
    /// </summary>
    public IModuleEvent? Create() => create();
}

/// <summary>A catalog that is filled on the spot.</summary>
public sealed class InMemoryModuleCatalog : IModuleCatalog
{
    /// <summary>
    /// Keys compare by exact characters, so "Chest" and "chest" are two types.
    /// </summary>
    readonly Dictionary<string, IModuleDefinition> definitions = [];
    readonly Dictionary<string, object> overrides = [];
    readonly Dictionary<(string Skin, string Type), object> skins = [];

    public InMemoryModuleCatalog(params IEnumerable<IModuleDefinition> definitions)
    {
        foreach (var definition in definitions) Add(definition);
    }

    public IEnumerable<IModuleDefinition> Definitions => definitions.Values;

    /// <summary>
    /// A second definition with the same type id replaces the first. An override given earlier
    /// stays in force unless a new one comes along, since null leaves it untouched.
    /// </summary>
    public InMemoryModuleCatalog Add(IModuleDefinition definition, object? settingsOverride = null)
    {
        ArgumentNullException.ThrowIfNull(definition);
        definitions[definition.TypeId] = definition;
        if (settingsOverride is not null) overrides[definition.TypeId] = settingsOverride;
        return this;
    }

    /// <summary>
    /// The type needn't be in the catalog yet; settings for the same skin and type replace the
    /// earlier ones.
    /// </summary>
    public InMemoryModuleCatalog AddSkinSettings(string skinId, string typeId, object settings)
    {
        skins[(skinId, typeId)] = settings;
        return this;
    }

    public bool TryGet(string? typeId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IModuleDefinition? definition)
    {
        // Null is sorted out first because a dictionary throws on a null key.
        definition = typeId is null ? null : definitions.GetValueOrDefault(typeId);
        return definition is not null;
    }

    /// <summary>
    /// Goes by type id, so an override also applies to a definition that was never added but shares
    /// the id.
    /// </summary>
    public object? GetSettings(IModuleDefinition? definition) => definition is null ? null : overrides.GetValueOrDefault(definition.TypeId) ?? definition.DefaultSettings;

    /// <summary>
    /// Skin settings replace the others whole; nothing is merged field by field. With settings for
    /// skin "a" only, asking for "b" or for no skin falls back to the override or the default.
    /// </summary>
    public object? GetSettings(IModuleDefinition? definition, string? skinId) =>
        definition is not null && !string.IsNullOrEmpty(skinId) && skins.TryGetValue((skinId, definition.TypeId), out var settings) ? settings : GetSettings(definition);
}
