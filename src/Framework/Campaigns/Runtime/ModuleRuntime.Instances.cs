/*
 * Builds the modules of a campaign, keeps their states in step with it and takes them down.
 * BuildInstancesAsync makes instances for the enabled nodes through CreateInstanceAsync, which
 * checks services, config, items and settings before the module's own code runs. SyncInstanceState
 * then derives a module's state from the campaign's, and SetState calls Activate or Deactivate as
 * the module starts or stops running. Errors end in Fault, which puts the one module out of
 * service, so the rest of the campaign goes on. Faulted instances stay registered until
 * DisposeInstance removes them.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

// The modules of campaigns. One whose code fails is stopped, and nothing else is.
public sealed partial class ModuleRuntime
{
    internal async Task BuildInstancesAsync(CampaignRuntime campaign)
    {
        foreach (var node in campaign.Config.Nodes.ToArray())
        {
            // The first of its kind may take half a frame.
            await Rested;
            // Other work may have run during the await: the campaign can be gone or replaced by
            // another object under the same id, and then no more modules may be added to this one.
            if (isDisposed || campaigns.GetValueOrDefault(campaign.CampaignId) != campaign) return;
            // Nodes that have an instance are passed over, so a build that broke off can be run
            // again.
            if (node.Enabled && campaign.FindInstance(node.NodeId) is null) await CreateInstanceAsync(campaign, node, isSynced: true);
        }
        // What one of them has to tell now, all others can hear.
        foreach (var instance in campaign.Instances.Where(static one => one.State is ModuleState.Active or ModuleState.Completed).ToArray())
            if (instance.Module is IModuleCampaignStart waiting) Call(instance, "start", _ => waiting.OnCampaignStarted());
    }

    /// <param name="isSynced">Whether it takes on the campaign's state.</param>
    async Task CreateInstanceAsync(CampaignRuntime campaign, NodeConfig node, bool isSynced)
    {
        if (!catalog.TryGet(node.TypeId, out var definition)) return;
        var instance = new ModuleInstance(campaign, node, definition);
        // Registered before the checks, so a module that fails one stays in the campaign as
        // Faulted, and the next build finds it and does not try again.
        campaign.Add(instance);
        instances[instance.InstanceId] = instance;
        MarkChanged();
        if (definition.RequiredServices?.FirstOrDefault(type => type is not null && !services.Contains(type)) is { } missing)
        {
            Fault(instance, "init", $"missing service {missing.Name}: the DedoZodiri must register it");
            return;
        }
        if (!TryCreateConfig(definition, node, out var told, out var error, rewardRules, Trade))
        {
            Fault(instance, "config", error);
            return;
        }
        if (Trade is { } trade && MissingItems.In(campaign.Config, definition.ConfigType, told, trade).ToArray() is { Length: > 0 } problems)
        {
            Fault(instance, "config", string.Join("; ", problems));
            return;
        }
        object? look;
        try
        {
            look = catalog.GetSettings(definition, campaign.Skin);
        }
        catch (Exception fault)
        {
            Fault(instance, "settings", fault);
            return;
        }
        instance.Bus = new(bus, instance.InstanceId);
        var context = new ModuleContext(this, instance, told, look, services, instance.Bus, clock, log, save);
        instance.Context = context;
        try
        {
            instance.Module = definition.Create() ?? throw new InvalidOperationException("Create() returned null");
            await instance.Module.InitializeAsync(context, lifetime.Token);
        }
        catch (OperationCanceledException) when (isDisposed)
        {
            // The runtime itself is going down; a cancellation at another time counts as an init
            // fault.
            return;
        }
        catch (Exception fault)
        {
            Fault(instance, "init", fault);
            return;
        }
        // Initialization may have taken long enough for the instance to be faulted, disposed or
        // replaced; then its state must stay as it is.
        if (isSynced && instance.State == ModuleState.Uninitialized && instances.GetValueOrDefault(instance.InstanceId) == instance) SyncInstanceState(instance);
    }

    /// <summary>Turns what a campaign's file tells a module into the module's own settings, from however old a form.</summary>
    /// <param name="trade">Knows what the amounts are for the player; without it they are as the file has them.</param>
    public static bool TryCreateConfig(
        IModuleDefinition definition, NodeConfig node, [NotNullWhen(true)] out ModuleConfig? told, [NotNullWhen(false)] out string? error,
        IRewardAttributeRules? rules = null, IItemTrade? trade = null)
    {
        (told, error) = (null, null);
        try
        {
            // Migrations and Grow may write into the JSON, so they get a copy and the node's
            // config stays as read.
            var json = (JObject)node.Config.DeepClone();
            var schema = Math.Max(1, node.SchemaVersion);
            if (schema > definition.SchemaVersion) error = $"config schema {schema} is newer than the module's {definition.SchemaVersion}";
            // With a file at 1 and a module at 3, the migration from 1 runs and then the one from
            // 2. A missing step ends the loop with an error, and of two migrations from the same
            // version the last one wins.
            for (; error is null && schema < definition.SchemaVersion; schema++)
            {
                if (definition.ConfigMigrations.LastOrDefault(one => one?.FromSchemaVersion == schema) is { } migration) json = migration.Migrate(json) ?? json;
                else error = $"schemaVersion must be {definition.SchemaVersion}, and is {schema}{(schema == 1 ? " or not given" : "")}";
            }
            if (error is not null) return false;
            // Comes after the migrations, so it sees the newest form, and before reading, so
            // Validate checks what it leaves.
            if (trade is not null) ConfigPorts.Grow(json, definition.ConfigType, trade);
            List<string> errors = [];
            told = JsonFaults.Read(json, definition.ConfigType, errors) as ModuleConfig;
            if (errors.Count == 0)
            {
                if (told is null) errors.Add($"config is not a {definition.ConfigType.Name}");
                told?.Validate(errors);
                if (rules is not null) RewardAttributes.CheckConfig(json, rules, errors);
            }
            if (told is not null && errors.Count == 0) return true;
            error = string.Join("; ", errors);
        }
        catch (Exception fault)
        {
            error = $"config unreadable: {fault.Message}";
        }
        // Errors found after reading leave a config object behind; false must come without one.
        told = null;
        return false;
    }

    void SyncInstances(CampaignRuntime campaign)
    {
        foreach (var instance in campaign.Instances.ToArray()) SyncInstanceState(instance);
    }

    void SyncInstanceState(ModuleInstance instance)
    {
        if (instance.Module is null || instance.State is ModuleState.Disposed or ModuleState.Faulted) return;
        if (instance.Campaign.State == CampaignState.Ended) SetState(instance, ModuleState.Ended);
        else if (instance.Campaign.State == CampaignState.Active)
        {
            // A finished node that can't be repeated comes back as Completed, so after a restart
            // it doesn't begin afresh as Active; a repeatable one does go back to Active.
            var isDone = instance.Definition is { IsRepeatable: false } && instance.Campaign.Save?.NodeStates.GetValueOrDefault(instance.NodeId) is { IsCompleted: true };
            SetState(instance, isDone ? ModuleState.Completed : ModuleState.Active);
        }
    }

    /// <summary>
    /// Active and Completed both count as running: going from one to the other calls neither
    /// Activate nor Deactivate, Uninitialized to Active calls Activate, Active to Ended calls
    /// Deactivate. Disposed and Faulted are final here.
    /// </summary>
    void SetState(ModuleInstance instance, ModuleState to)
    {
        var from = instance.State;
        if (to == from || from is ModuleState.Disposed or ModuleState.Faulted) return;
        var (wasRunning, isRunning) = (from is ModuleState.Active or ModuleState.Completed, to is ModuleState.Active or ModuleState.Completed);
        // Zero means not yet activated, so the time is kept from the first activation and survives
        // later starts.
        if (isRunning && !wasRunning && instance.Campaign.Save?.GetNodeState(instance.NodeId) is { ActivatedAt: 0 } node)
        {
            node.ActivatedAt = clock.NowUnix;
            writer.StoreCampaign(instance.Campaign);
        }
        // The state changes before the module is called. If Activate throws, Fault finds it
        // running and deactivates it; if Deactivate throws on the way to Ended, Fault does not
        // call it a second time.
        MoveTo(instance, to);
        MarkChanged();
        if (isRunning && !wasRunning && !Call(instance, "activate", static module => module.Activate())) return;
        if (wasRunning && !isRunning && !Call(instance, "deactivate", static module => module.Deactivate())) return;
        RefreshEntry(instance);
    }

    void MoveTo(ModuleInstance instance, ModuleState to)
    {
        var from = instance.State;
        instance.State = to;
        bus.Publish(new ModuleStateChangedEvent(instance.InstanceId, instance.TypeId, from, to));
    }

    /// <summary>Lets a module do something; should it fail, that was its last deed.</summary>
    bool Call(ModuleInstance instance, string stage, Action<IModuleEvent> action)
    {
        if (instance.Module is not { } module) return false;
        try
        {
            action(module);
            return true;
        }
        catch (Exception fault)
        {
            Fault(instance, stage, fault);
            return false;
        }
    }

    /// <param name="error">An exception or some words.</param>
    void Fault(ModuleInstance instance, string stage, object? error)
    {
        // A module already out of service keeps its first fault reason and isn't reported twice.
        if (instance.State is ModuleState.Disposed or ModuleState.Faulted) return;
        var reason = (error as Exception)?.Message ?? error as string ?? "unknown";
        instance.FaultReason = $"{stage}: {reason}";
        if (error is Exception fault) log.Exception(instance.InstanceId, fault);
        log.Error(Tag, $"{instance.InstanceId} faulted ({stage}): {reason}");
        if (instance.IsOpen)
        {
            instance.IsOpen = false;
            log.Guard(() => instance.Module?.Close(), instance.InstanceId);
            bus.Publish(new ModuleClosedEvent(instance.InstanceId));
            ShowUnavailable();
        }
        if (instance.State is ModuleState.Active or ModuleState.Completed) log.Guard(() => instance.Module?.Deactivate(), instance.InstanceId);
        instance.Bus?.Dispose();
        MoveTo(instance, ModuleState.Faulted);
        analytics.Track("module_error", instance, ("stage", stage), ("message", reason));
        RefreshEntry(instance);
        MarkChanged();
        // Its campaign may have waited for the view to close.
        if (instance.Campaign.IsSettled) RequestUpdate();
    }

    void ShowUnavailable()
    {
        if (options.ShowMessage is not { } show) return;
        log.Guard(() => show(Localized(options.UnavailableMessageKey) ?? options.UnavailableMessage));
    }

    internal string? Localized(string key) => services.TryGet<ILocalizationService>(out var texts) && texts.Get(key) is { Length: > 0 } text ? text : null;

    /// <summary>
    /// Can be called again on a disposed instance: the module is left alone then, and the rest just
    /// drops it from the lists. A faulted module still gets its Dispose.
    /// </summary>
    internal void DisposeInstance(ModuleInstance instance)
    {
        if (instance.State != ModuleState.Disposed)
        {
            Close(instance);
            log.Guard(() => instance.Module?.Dispose(), instance.InstanceId);
            instance.Bus?.Dispose();
            MoveTo(instance, ModuleState.Disposed);
            RefreshEntry(instance);
        }
        instance.Campaign.Remove(instance);
        // A newer instance may hold this id by now and must stay.
        if (instances.GetValueOrDefault(instance.InstanceId) == instance) instances.Remove(instance.InstanceId);
        RefreshCampaignEntry(instance.Campaign);
        MarkChanged();
    }
}
