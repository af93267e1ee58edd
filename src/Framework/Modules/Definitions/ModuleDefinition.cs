using System.Reflection;

namespace Halvane.Framework;

/// <summary>How a kind of module looks under one skin.</summary>
public abstract class ModuleSettings
{
    /// <summary>The same with some things changed, as a skin has them.</summary>
    internal ModuleSettings With(Newtonsoft.Json.Linq.JObject changes)
    {
        var changed = (ModuleSettings)MemberwiseClone();
        QuellmarkJson.Serializer.Populate(changes.CreateReader(), changed);
        return changed;
    }
}

/// <summary>The look of one that is shown as a popup.</summary>
public class PopupModuleSettings : ModuleSettings
{
    public AssetRef MainPopup;
    public UILayer Layer = UILayer.Popup;
}

/// <summary>What the definitions of modules have in common: each only says what is its own.</summary>
public abstract class ModuleDefinition : IModuleDefinition, IModuleDescription
{
    public abstract string TypeId { get; }
    public abstract string Version { get; }
    public abstract string MinFrameworkVersion { get; }
    public virtual int SchemaVersion => 1;
    public virtual bool IsRepeatable => false;
    public virtual bool HasUI => true;
    public abstract Type ConfigType { get; }
    public abstract IReadOnlyList<Type> RequiredServices { get; }
    public virtual IReadOnlyList<Type> OptionalServices => [];
    public virtual IReadOnlyList<IConfigMigration> ConfigMigrations => [];
    public ModuleSettings? DefaultSettings { get; set; }
    object? IModuleDefinition.DefaultSettings => DefaultSettings;

    public virtual string DisplayName => TypeId;
    public virtual IReadOnlyList<string> ResultCodes => GetType().GetCustomAttribute<ResultCodesAttribute>()?.Codes ?? [];
    public virtual IReadOnlyList<string> ValueOutputs => GetType().GetCustomAttribute<ValueOutputsAttribute>()?.Ids ?? [];

    /// <summary>What a new one is told, for those who write campaigns.</summary>
    public virtual string DefaultConfigJson => "{}";

    public abstract IModuleEvent Create();
}
