using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>One kind of module: what it needs, what it is told, and how one is made.</summary>
public interface IModuleDefinition
{
    /// <summary>What campaign files call it.</summary>
    string TypeId { get; }
    string? Version { get; }
    string? MinFrameworkVersion { get; }

    /// <summary>The form of settings that it reads; older ones are migrated.</summary>
    int SchemaVersion { get; }

    /// <summary>Whether it can reach its goal more than once.</summary>
    bool IsRepeatable { get; }

    /// <summary>Whether it has a screen of its own.</summary>
    bool HasUI { get; }
    Type ConfigType { get; }
    IReadOnlyList<Type> RequiredServices { get; }
    IReadOnlyList<Type> OptionalServices { get; }
    IReadOnlyList<IConfigMigration> ConfigMigrations { get; }

    /// <summary>Its look where no skin has another.</summary>
    object? DefaultSettings { get; }

    IModuleEvent? Create();
}

/// <summary>What a kind of module says about itself to those who write campaigns.</summary>
public interface IModuleDescription
{
    string DisplayName { get; }
    IReadOnlyList<string> ResultCodes { get; }
    IReadOnlyList<string> ValueOutputs { get; }
    string DefaultConfigJson { get; }
}

/// <summary>Lifts settings from one form to the next.</summary>
public interface IConfigMigration
{
    int FromSchemaVersion { get; }

    JObject? Migrate(JObject config);
}

/// <summary>A kind of module that can show how it ended once its campaign is over.</summary>
public interface IEndResultViewer
{
    Task ShowAsync(EndResultRecord result, EndResultContext context, CancellationToken cancellation = default);
}

/// <summary>The kinds of modules that this build has, and how they look.</summary>
public interface IModuleCatalog
{
    IEnumerable<IModuleDefinition> Definitions { get; }

    bool TryGet(string? typeId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IModuleDefinition? definition);

    object? GetSettings(IModuleDefinition? definition);

    object? GetSettings(IModuleDefinition? definition, string? skinId);
}

/// <summary>Knows how the items of campaigns are called.</summary>
public interface IItemCatalogService
{
    bool TryGetItem(string? itemId, string? skinId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out ItemEntry? item);
}
