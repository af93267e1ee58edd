/*
 * Gives one module instance its view of the runtime. Identity and campaign facts are read from the
 * instance at each call, while the log, services, items, storages and entry point are wrappers
 * built once and bound to it. Reports and close requests go to the runtime with the instance
 * attached. NodeStorage keeps its data inside the joined campaign's save, while SharedStorage goes
 * to the save service under a key made from the module's type.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

sealed class ModuleContext(
    ModuleRuntime runtime, ModuleInstance instance, ModuleConfig config, object? settings,
    IServiceResolver services, IEventBus events, IModuleClock clock, ILogService log, ISaveLoadService save) : IModuleContext
{
    public string InstanceId => instance.InstanceId;
    public string CampaignId => instance.CampaignId;
    public string NodeId => instance.NodeId;
    public string TypeId => instance.TypeId;
    public string? Skin => instance.Campaign.Skin;
    public int Revision => instance.Campaign.Config.Revision;
    public string? CampaignTitleKey => instance.Campaign.TitleKey;
    public DateTime CampaignStartUtc => instance.Campaign.StartUtc;
    /// <summary>
    /// May move while the module runs: an early end pulls it forward, and a pending revision with a
    /// later end pushes it back.
    /// </summary>
    public DateTime CampaignEndUtc => instance.Campaign.EndUtc;
    public bool IsCampaignSettled => instance.Campaign.IsSettled;
    public ModuleState State => instance.State;
    public bool IsLocked => runtime.IsLocked(instance);
    public ModuleConfig Config => config;
    public object? Settings => settings;
    public IEventBus Events => events;
    public IModuleClock Clock => clock;
    public IModuleLog Log { get; } = new ModuleLog(log, $"{instance.TypeId}:{instance.InstanceId}");
    public IServiceResolver Services { get; } = new ModuleServices(services, instance, log);
    public IModuleItems Items { get; } = new ModuleItems(runtime, instance);
    public IModuleStorage Storage { get; } = new NodeStorage(runtime, instance);
    /// <summary>
    /// The key holds the type alone, so instances of one type share these data across campaigns,
    /// and a Save by one replaces what another wrote.
    /// </summary>
    public IModuleStorage TypeStorage { get; } = new SharedStorage(save, CampaignSaveKeys.Type(instance.TypeId));
    public IEntryPoint EntryPoint { get; } = new ModuleEntryPoint(runtime, instance);

    public void ReportCompleted(string? resultCode) => runtime.ReportCompleted(instance, resultCode);

    public void ReportValue(string valueId, long value) => ReportValue(valueId, value, null);

    public void ReportValue(string valueId, long value, string? paidItemId) => runtime.ReportValue(instance, valueId, value, paidItemId);

    public void RequestClose() => runtime.Close(instance);

    sealed class ModuleLog(ILogService log, string tag) : IModuleLog
    {
        public void Info(string message) => log.Info(tag, message);
        public void Warning(string message) => log.Warning(tag, message);
        public void Error(string message) => log.Error(tag, message);
        public void Exception(Exception? exception) => log.Exception(tag, exception);
    }

    sealed class NodeStorage(ModuleRuntime runtime, ModuleInstance instance) : IModuleStorage
    {
        public bool TryLoad<T>([MaybeNullWhen(false)] out T data)
        {
            data = default;
            // Fails before the player has joined, as there is no save yet. A stored JSON null, or
            // one that reads as null, counts as nothing stored.
            return instance.Campaign.Save?.Nodes.GetValueOrDefault(instance.NodeId) is { Type: not JTokenType.Null } slot && (data = QuellmarkJson.ToObject<T>(slot)) is not null;
        }

        public void Save<T>(T? data)
        {
            // Without a joined campaign there is nowhere to keep the data, and the call does
            // nothing.
            if (instance.Campaign.Save is not { } kept) return;
            if (data is null) kept.Nodes.Remove(instance.NodeId);
            else kept.Nodes[instance.NodeId] = JToken.FromObject(data, QuellmarkJson.Serializer);
            runtime.writer.StoreCampaign(instance.Campaign);
        }

        public void Flush()
        {
            // Save only hands the campaign to the writer; this also has the writer flush at once.
            runtime.writer.StoreCampaign(instance.Campaign);
            runtime.writer.FlushNow();
        }
    }

    sealed class SharedStorage(ISaveLoadService save, string key) : IModuleStorage
    {
        public bool TryLoad<T>([MaybeNullWhen(false)] out T data) => save.TryLoad(key, out data) && data is not null;

        public void Save<T>(T? data)
        {
            // Null deletes the key, so a later TryLoad finds nothing.
            if (data is null) save.Delete(key);
            else save.Save(key, data);
        }

        public void Flush() => save.Flush();
    }

    sealed class ModuleEntryPoint(ModuleRuntime runtime, ModuleInstance instance) : IEntryPoint
    {
        public void Set(bool visible, int badge = 0, string? iconKey = null, bool highlight = false)
        {
            // Only the module's wish is kept here; players see Published, which this method leaves
            // alone. A badge of -2 becomes 0, so that it can't lower the sum on the campaign's
            // button.
            instance.Requested = new(visible, Math.Max(0, badge), iconKey, highlight);
            runtime.RefreshEntry(instance);
        }
    }
}
