/*
 * Answers which modules give an item, which use it and what it looks like, by reading the ports
 * that each module type's config declares. PortItems, ValueInputs and UsedItems read one module's
 * settings, and the public searches match those lists across a campaign. Converters link the two
 * sides, as they count items or values and give other items for them. FindNodesBefore makes a
 * graph of the same links and walks it backwards. Nothing is stored, so each answer reflects the
 * settings at the time of the call.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

// Where items come from and what they are for, as the modules' settings tell.
public sealed partial class ModuleRuntime
{
    public IReadOnlyList<ItemSource> FindItemSources(string? targetId, IReadOnlyList<string>? itemIds = null)
    {
        TryGetInstance(targetId, out var target);
        // The id may name a module or a whole campaign. For a campaign nothing can be derived, so
        // without itemIds the answer is empty.
        if ((target?.Campaign ?? (TryGetCampaign(targetId, out var named) ? named : null)) is not { } campaign) return [];
        // Without itemIds, what the target's cost ports ask for is looked for.
        List<string> asked = [.. (itemIds ?? (target is null ? [] : PortItems(target, inputs: true))).Where(static id => !string.IsNullOrWhiteSpace(id)).Distinct()];
        if (asked.Count == 0) return [];
        // What a converter makes by itself comes from where that is had which it counts.
        HashSet<string> senders = [];
        // The filter is lazy and asked grows in the loop, so what one converter adds counts for
        // those after it. If coin is asked for and a converter counts shard to make coin, asked
        // becomes coin and shard, and modules that give shard are found as well.
        foreach (var converter in campaign.Instances.Where(instance => instance.Module is IValueConverter && PortItems(instance, inputs: false).Intersect(asked).Any()))
        {
            asked.AddRange(ValueInputs(converter, ConfigPorts.CountedItemsAt).Except(asked));
            // Modules whose values a converter reads are sources too, though they may give none of
            // the asked items; they are then listed with an empty match.
            senders.UnionWith(ValueInputs(converter, ConfigPorts.SenderNodesAt));
        }
        // Locked modules stay in the list, marked as such. For a module that sells packs, the
        // packs' rewards don't make it a source.
        return [.. from instance in campaign.Instances
                   where instance != target && instance.State is ModuleState.Active or ModuleState.Completed
                   let isOnHome = ItemSource.IsOnHomeOnly(instance)
                   where instance.HasUI || isOnHome
                   let given = PortItems(instance, inputs: false, skipsPacks: instance.Module is IItemPackSource)
                   let matched = asked.Where(given.Contains).ToArray()
                   where matched.Length > 0 || senders.Contains(instance.NodeId)
                   let isLocked = IsLocked(instance)
                   select new ItemSource(instance, matched, isLocked, !isLocked && instance.Module is not null, isOnHome)];
    }

    /// <summary>Only those that the player comes to before a module.</summary>
    public IReadOnlyList<ItemSource> FindItemSourcesBefore(string? instanceId, IReadOnlyList<string>? itemIds = null)
    {
        // A campaign's id has no nodes before it, so it gives an empty list here, unlike in
        // FindItemSources.
        var before = FindNodesBefore(instanceId);
        return [.. FindItemSources(instanceId, itemIds).Where(source => before.Contains(source.Instance.NodeId))];
    }

    /// <summary>
    /// Collects direct and indirect predecessors, whatever state their modules are in. Links come
    /// from the flow's edges, from value senders to those who read them, and from givers of an item
    /// to those who count it.
    /// </summary>
    public HashSet<string> FindNodesBefore(string? instanceId)
    {
        if (!TryGetInstance(instanceId, out var asked)) return [];
        List<(string From, string To)> links = [.. asked.Campaign.Config.Flow?.Edges.Select(static edge => (edge.From, edge.To)) ?? []];
        foreach (var instance in asked.Campaign.Instances)
        {
            links.AddRange(ValueInputs(instance, ConfigPorts.SenderNodesAt).Select(sender => (sender, instance.NodeId)));
            if (ValueInputs(instance, ConfigPorts.CountedItemsAt) is not { Count: > 0 } counted) continue;
            links.AddRange(asked.Campaign.Instances
                .Where(giver => giver != instance && PortItems(giver, inputs: false, skipsPacks: giver.Module is IItemPackSource).Intersect(counted).Any())
                .Select(giver => (giver.NodeId, instance.NodeId)));
        }
        var before = new HashSet<string>();
        var ahead = new Queue<string>([asked.NodeId]);
        // Walks the links backwards, nearest first: with A to B and B to C, asking for C finds B,
        // then A. A node is queued only when it is new and isn't the asked one, so a loop in the
        // links comes to an end.
        while (ahead.TryDequeue(out var node))
            foreach (var (from, _) in links.Where(link => link.To == node))
                if (!string.IsNullOrWhiteSpace(from) && from != asked.NodeId && before.Add(from)) ahead.Enqueue(from);
        return before;
    }

    /// <summary>The modules that an item is for.</summary>
    public IReadOnlyList<ModuleInstance> FindItemUsers(string? campaignId, string? itemId, string? excludedInstanceId = null) =>
        string.IsNullOrWhiteSpace(itemId) ? [] : [.. Running(campaignId, excludedInstanceId).Where(instance => UsedItems(instance).Contains(itemId))];

    /// <summary>The modules that count what others turn into an item.</summary>
    public IReadOnlyList<ModuleInstance> FindConvertedValueUsers(string? campaignId, string? itemId, string? excludedInstanceId = null)
    {
        if (string.IsNullOrWhiteSpace(itemId) || !TryGetCampaign(campaignId, out var campaign)) return [];
        var converters = campaign.Instances.Where(instance => instance.Module is IValueConverter && PortItems(instance, inputs: false).Contains(itemId)).ToArray();
        // The link is the value source and not the item: if a converter reads a value source and
        // gives the item, other running modules that read the same source are the answer. The
        // converters themselves are left out.
        var counted = converters.SelectMany(one => ValueInputs(one, ConfigPorts.ValueSourcesAt)).ToHashSet();
        return counted.Count == 0 ? [] : [.. Running(campaignId, excludedInstanceId).Except(converters).Where(instance => ValueInputs(instance, ConfigPorts.ValueSourcesAt).Exists(counted.Contains))];
    }

    /// <summary>
    /// An id that carries a campaign is looked up in that campaign only, without falling back on
    /// others. For a plain id the sort is stable, so campaigns with equally many open hubs keep
    /// their usual order.
    /// </summary>
    public string? FindItemImage(string? itemId) =>
        ContractIds.TrySplitCampaignItemId(itemId, out var campaignId, out var ownId) ? campaigns.GetValueOrDefault(campaignId)?.Config.FindItem(ownId)?.Image
            // Several can have an item of that name: the player sees that of the one that he looks at.
            : orderedCampaigns.OrderByDescending(static one => one.HubsOpen).Select(one => one.Config.FindItem(itemId)?.Image).FirstOrDefault(static image => image is not null);

    public string? FindDefaultItemIcon(string? itemId)
    {
        if (string.IsNullOrWhiteSpace(itemId)) return null;
        return ContractIds.TrySplitCampaignItemId(itemId, out var campaignId, out var ownId)
            ? TryGetCampaign(campaignId, out var campaign) ? DefaultItemIcon(campaign.Config, ownId) : null
            : orderedCampaigns.Select(one => DefaultItemIcon(one.Config, itemId)).FirstOrDefault(static icon => icon is not null);
    }

    string? DefaultItemIcon(CampaignConfig told, string itemId)
    {
        // A campaign that doesn't define the item gives no icon, even if a port there names it.
        if (told.FindItem(itemId) is null) return null;
        var nodes = told.Nodes.Where(static node => node.Enabled)
            .Select(node => (node.Config, Type: catalog.TryGet(node.TypeId, out var definition) ? definition.ConfigType : null))
            .Where(static node => node.Type is not null).ToArray();
        // Input ports of all enabled nodes come before any output port, then node order and port
        // order decide. The cast gives the array its element type, which method groups alone
        // don't.
        return (from find in new[] { ConfigPorts.Inputs, (Func<Type, IReadOnlyList<ConfigPort>>)ConfigPorts.Outputs }
                from node in nodes
                from port in find(node.Type!)
                where port.DefaultIcon is not null && ConfigPorts.ItemsAt(node.Config, port.Path).Contains(itemId)
                select port.DefaultIcon).FirstOrDefault();
    }

    /// <summary>
    /// Completed modules count as running. A null excludedInstanceId leaves none out.
    /// </summary>
    IEnumerable<ModuleInstance> Running(string? campaignId, string? excludedInstanceId) => !TryGetCampaign(campaignId, out var campaign) ? []
        : campaign.Instances.Where(instance => instance.InstanceId != excludedInstanceId && instance.State is ModuleState.Active or ModuleState.Completed);

    /// <summary>
    /// The config in the module's context goes before the node's own, which serves for an instance
    /// that has no context.
    /// </summary>
    static JObject? ConfigJson(ModuleInstance instance) => QuellmarkJson.ToJsonObject(instance.Context?.Config) ?? instance.Node.Config;

    /// <summary>
    /// Inputs are cost ports only, and outputs are all but value ports, so counted values never
    /// appear as items here. A type that isn't known or has no config gives an empty list.
    /// </summary>
    static List<string> PortItems(ModuleInstance instance, bool inputs, bool skipsPacks = false)
    {
        if (instance.Definition?.ConfigType is not { } type) return [];
        var json = ConfigJson(instance);
        return [.. (inputs ? ConfigPorts.Inputs(type).Where(static port => port.Role == PortRole.Cost) : ConfigPorts.Outputs(type).Where(static port => port.Role != PortRole.Value))
            .Where(port => !skipsPacks || port.Port != ModulePack.RewardsPort)
            .SelectMany(port => ConfigPorts.ItemsAt(json, port.Path)).Distinct()];
    }

    /// <summary>
    /// The caller chooses by read what is taken from the value ports: counted items, sender nodes
    /// or value sources. Duplicates are kept.
    /// </summary>
    static List<string> ValueInputs(ModuleInstance instance, Func<JToken?, string?, List<string>> read)
    {
        if (instance.Definition?.ConfigType is not { } type) return [];
        var json = ConfigJson(instance);
        return [.. ConfigPorts.Inputs(type).Where(static port => port.Role == PortRole.Value).SelectMany(port => read(json, port.Path))];
    }

    /// <summary>
    /// Wider than PortItems with inputs, as it covers input ports of every role: value ports by the
    /// items that they count, the others by the items that they name.
    /// </summary>
    static List<string> UsedItems(ModuleInstance instance)
    {
        if (instance.Definition?.ConfigType is not { } type) return [];
        var json = ConfigJson(instance);
        return [.. ConfigPorts.Inputs(type).SelectMany(port => port.Role == PortRole.Value ? ConfigPorts.CountedItemsAt(json, port.Path) : ConfigPorts.ItemsAt(json, port.Path)).Distinct()];
    }
}
