using Halvane.Framework;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Halvane.Game;

/// <summary>
/// Reads a campaign before players do, and says which names in it mean nothing and what waits for something that never comes. What a
/// module can't do without switches it off besides; all else is played as it stands.
/// </summary>
public sealed class CampaignProof(CampaignConfig campaign, IModuleCatalog catalog)
{
    static readonly string[] KnownSignals = [.. BridgeSignals.All, BossFightModule.SignalBossDamage, BossFightModule.SignalBossHpBar];

    sealed record Node(NodeConfig File, IModuleDefinition Kind, JObject Told)
    {
        public IEnumerable<string> Gives => ConfigPorts.Outputs(Kind.ConfigType).Where(static port => port.Role != PortRole.Value).SelectMany(port => ConfigPorts.ItemsAt(Told, port.Path));

        public IEnumerable<string> Asks =>
            ConfigPorts.Inputs(Kind.ConfigType).SelectMany(port => port.Role == PortRole.Value ? ConfigPorts.CountedItemsAt(Told, port.Path) : ConfigPorts.ItemsAt(Told, port.Path));

        public IEnumerable<ValueSource> Counts =>
            ConfigPorts.Inputs(Kind.ConfigType).Where(static port => port.Role == PortRole.Value)
                .SelectMany(port => ConfigPorts.TokensAt(Told, port.Path)).OfType<JObject>().Select(QuellmarkJson.ToObject<ValueSource>).OfType<ValueSource>();
    }

    readonly Node[] nodes = [.. campaign.Nodes.Select(node => catalog.TryGet(node.TypeId, out var kind) ? new Node(node, kind, node.Config) : null).OfType<Node>()];

    public IEnumerable<string> Problems =>
    [
        .. UnknownItems.Select(static item => $"there is no item {item}"), .. UnknownSignals.Select(static signal => $"nobody tells {signal}"),
        .. WrongModules(), .. NeverGiven(), .. NeverTold(), .. ClosedForEver(), .. Unsold(), .. Absent(), .. Unseen(), .. Unsaid(), .. Unread(campaign.Source, typeof(CampaignConfig)),
    ];

    /// <summary>Neither the game has them nor the campaign: nobody can earn or pay them.</summary>
    public IEnumerable<string> UnknownItems =>
        nodes.SelectMany(static node => node.Asks.Concat(node.Gives)).Where(item => campaign.FindItem(item) is null && HvItems.LookOf(new(item, 1)) is null).Distinct();

    /// <summary>Nobody ever tells them: what waits for them never comes.</summary>
    public IEnumerable<string> UnknownSignals => Texts("signal").Except(KnownSignals, StringComparer.OrdinalIgnoreCase);

    IEnumerable<string> Texts(string name) => campaign.Source.SelectTokens($"$..{name}").OfType<JValue>().Select(static one => one.Value).OfType<string>().Where(static text => text != "").Distinct();

    IEnumerable<string> WrongModules()
    {
        var (rules, trade, unknown) = (new HvRewardAttributeRules(), new HvItemTrade(GameInformation.instance.CampaignSettings.SpendableItems), UnknownItems.ToArray());
        foreach (var node in nodes.Where(static node => node.File.Enabled))
        {
            if (!ModuleRuntime.TryCreateConfig(node.Kind, node.File, out var told, out var error, rules))
            {
                yield return $"{node.File.NodeId} is off: {error}";
                continue;
            }
            foreach (var wrong in MissingItems.In(campaign, node.Kind.ConfigType, told, trade))
                if (!Array.Exists(unknown, item => wrong.Contains($"'{item}'"))) yield return $"{node.File.NodeId} is off: {wrong}";
            if (told is LeaderboardConfig board)
                foreach (var gap in Forgotten(board.Daily).Concat(Forgotten(board.Season))) yield return $"{node.File.NodeId}: {gap}";
            if (node.File.SchemaVersion != node.Kind.SchemaVersion) continue;
            foreach (var unread in Unread(node.Told, node.Kind.ConfigType)) yield return $"{node.File.NodeId}: {unread}";
        }
    }

    /// <summary>Ranks between two others that win something.</summary>
    static IEnumerable<string> Forgotten(LeaderboardPeriod? period)
    {
        var tiers = period is { Enabled: true } ? period.RankTiers!.OfType<RankTier>().OrderBy(static tier => tier.FromRank).ToArray() : [];
        return tiers.Zip(tiers.Skip(1)).Where(static pair => pair.Second.FromRank > pair.First.ToRank + 1)
            .Select(static pair => $"ranks {pair.First.ToRank + 1} to {pair.Second.FromRank - 1} win nothing");
    }

    IEnumerable<string> NeverGiven()
    {
        var given = nodes.SelectMany(static node => node.Gives).ToHashSet();
        return nodes.SelectMany(static node => node.Asks.Select(item => (node.File.NodeId, Item: item))).Distinct()
            .Where(asked => campaign.FindItem(asked.Item) is not null && !given.Contains(asked.Item)).Select(static asked => $"{asked.NodeId}: no module gives {asked.Item}");
    }

    IEnumerable<string> NeverTold() =>
        from node in nodes
        from source in node.Counts
        where source.IsNumber && !(Find(source.NodeId)?.Kind is IModuleDescription sender && sender.ValueOutputs.Contains(source.Value))
        select $"{node.File.NodeId}: nobody tells the number {source}";

    IEnumerable<string> ClosedForEver() => (campaign.Flow?.Edges ?? []).Select(edge => (Edge: edge, From: Find(edge.From)) switch
    {
        ({ When.ModuleCompleted: { Length: > 0 } result } step, { Kind: IModuleDescription known }) when !known.ResultCodes.Contains(result) =>
            $"{step.To} never opens: {step.From} has no result '{result}'{(known.ResultCodes.Count == 0 ? "" : $", but {string.Join(", ", known.ResultCodes)}")}",
        ({ When.ItemGranted: { Length: > 0 } item } step, _) when campaign.FindItem(item) is null => $"{step.To} never opens: only the campaign's own items open modules, not {item}",
        ({ When.ItemGranted: { Length: > 0 } item } step, { } from) when !from.Gives.Contains(item) => $"{step.To} never opens: {step.From} doesn't give {item}",
        _ => null,
    }).OfType<string>();

    IEnumerable<string> Unsold() =>
        Texts("productId").Except(GameInformation.instance.storeProducts.Select(static product => product.Id)).Select(static product => $"the store has no product {product}");

    IEnumerable<string> Absent() =>
        campaign.Source.SelectTokens("$..bossIds[*]").OfType<JValue>()
        .Where(static id => id.Value is long and (< int.MinValue or > int.MaxValue) || id.Value is long known && !BossThreatGameplay.Has((int)known)).Select(static id => $"there is no boss {id}");

    IEnumerable<string> Unseen()
    {
        if (catalog is not ModuleCatalog looks) yield break;
        var (art, skin, banner) = (new SkinArtService(looks), campaign.Presentation.Skin?.Trim(), campaign.Presentation.Banner?.Trim());
        if (!string.IsNullOrEmpty(skin) && !looks.Skins.Any(one => one?.Id == skin)) yield return $"there is no skin {skin}";
        if (!string.IsNullOrEmpty(banner) && !UIIcons.IsUrl(banner) && art.Banner(banner) is null) yield return $"there is no banner {banner}";
        foreach (var image in Texts("image"))
            if (!UIIcons.IsUrl(image) && (art.Art(skin, image) is not { } name || name == image && !File.Exists(Content.Folder($"art/{name}.svg")))) yield return $"there is no picture {image}";
    }

    IEnumerable<string> Unsaid()
    {
        var (terms, words) = (ServiceLocator.Find<LiveOpsTerms>(), ServiceLocator.Find<ILocalizationService>());
        if (words is null) yield break;
        foreach (var text in campaign.Source.Descendants().OfType<JValue>().Select(static one => one.Value).OfType<string>().Where(LiveOpsText.HasTag).Distinct())
            if (LiveOpsText.Resolve(text, terms, words) is var read && LiveOpsText.HasTag(read)) yield return $"there is no text for {read}";
        foreach (var key in new[] { campaign.Presentation.TitleKey, campaign.Presentation.DescriptionKey(), campaign.Presentation.RulesKey() })
            if (key is not null && UIText.IsKey(key) && words.Get(key) is null) yield return $"there is no text for {key}";
        foreach (var item in campaign.Items)
            if (words.Get($"item.{item.ItemId}") is null && !(catalog is IItemCatalogService names && names.TryGetItem(item.ItemId, campaign.Presentation.Skin, out _)))
                yield return $"{item.ItemId} has no name: players read \"{UIText.Words(item.ItemId)}\" until there is a text item.{item.ItemId}";
    }

    Node? Find(string? nodeId) => Array.Find(nodes, node => node.File.NodeId == nodeId);

    /// <summary>Settings that nothing reads: most often a slip of the pen.</summary>
    static IEnumerable<string> Unread(JToken? told, Type? type)
    {
        if (told is not JContainer || type is null) return [];
        return (told, QuellmarkJson.Serializer.ContractResolver.ResolveContract(type)) switch
        {
            (JArray list, JsonArrayContract kind) => list.SelectMany(one => Unread(one, kind.CollectionItemType)),
            (JObject named, JsonDictionaryContract kind) => named.PropertyValues().SelectMany(one => Unread(one, kind.DictionaryValueType)),
            (JObject all, JsonObjectContract kind) => all.Properties().SelectMany(one => kind.Properties.GetClosestMatchProperty(one.Name) is { Ignored: false } known
                ? Unread(one.Value, known.PropertyType)
                : kind.ExtensionDataSetter is not null ? [] : (IEnumerable<string>)[$"nothing reads '{one.Path}'"]),
            _ => [],
        };
    }
}
