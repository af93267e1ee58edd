using Halvane.Framework;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>
/// Reads a campaign before players do, and says which names in it mean nothing, what waits for something that never comes, and what
/// players could have without end. What a module can't do without switches it off besides; all else is played as it stands.
/// </summary>
public sealed partial class CampaignProof(CampaignConfig campaign, IModuleCatalog catalog)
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
        .. UnknownItems.Select(item => At(item, $"there is no item {item}")), .. UnknownSignals.Select(signal => At(signal, $"nobody tells {signal}")),
        .. WrongModules(), .. NeverGiven(), .. NeverTold(), .. ClosedForEver(), .. Endless(), .. WrongItems(), .. Unsold(), .. Absent(), .. Unreachable(), .. Unseen(), .. Unsaid(),
        .. Unread(campaign.Source, typeof(CampaignConfig), typeof(CampaignConfig)),
    ];

    /// <summary>The same with the name of its file and with lines, wherever it lies as its author wrote it.</summary>
    public static IEnumerable<string> Tell(CampaignConfig campaign, IModuleCatalog catalog)
    {
        if ((Internet.Current.Network as ICampaignFolder)?.FindCampaign(campaign.CampaignId) is (var path, var text) && CampaignParser.TryParse(text, out var written, out _))
            return new CampaignProof(written, catalog).Problems.Select(problem => $"{path}: {problem}");
        return new CampaignProof(campaign, catalog).Problems.Select(problem => $"{campaign.CampaignId}: {problem}");
    }

    /// <summary>Neither the game has them nor the campaign: nobody can earn or pay them.</summary>
    public IEnumerable<string> UnknownItems =>
        nodes.SelectMany(static node => node.Asks.Concat(node.Gives)).Where(item => campaign.FindItem(item) is null && HvItems.LookOf(new(item, 1)) is null).Distinct();

    /// <summary>Nobody ever tells them: what waits for them never comes.</summary>
    public IEnumerable<string> UnknownSignals => Texts("signal").Except(KnownSignals, StringComparer.OrdinalIgnoreCase);

    IEnumerable<string> NeverGiven()
    {
        var given = nodes.SelectMany(static node => node.Gives).ToHashSet();
        return from node in nodes
               from item in node.Asks.Distinct()
               where campaign.FindItem(item) is not null && !given.Contains(item)
               select CampaignParser.WithLine($"{node.File.NodeId}: no module gives {item}", Find(node.Told, item));
    }

    IEnumerable<string> NeverTold() =>
        from node in nodes
        from source in node.Counts
        where source.IsNumber && !(FindNode(source.NodeId)?.Kind is IModuleDescription sender && sender.ValueOutputs.Contains(source.Value))
        select CampaignParser.WithLine($"{node.File.NodeId}: nobody tells the number {source}", Find(node.Told, source.Value!));

    IEnumerable<string> ClosedForEver() =>
        from edge in campaign.Flow?.Edges ?? []
        let why = (edge, FindNode(edge.From)) switch
        {
            ({ When.ModuleCompleted: { Length: > 0 } result }, { Kind: IModuleDescription known }) when !known.ResultCodes.Contains(result) =>
                $"{edge.From} has no result '{result}'{(known.ResultCodes.Count == 0 ? "" : $", but {string.Join(", ", known.ResultCodes)}")}",
            ({ When.ItemGranted: { Length: > 0 } item }, _) when campaign.FindItem(item) is null => $"only the campaign's own items open modules, not {item}",
            ({ When.ItemGranted: { Length: > 0 } item }, { } sender) when !sender.Gives.Contains(item) => $"{edge.From} doesn't give {item}",
            _ => null,
        }
        where why is not null
        select CampaignParser.WithLine($"{edge.To} never opens: {why}", campaign.Source.SelectToken($"flow.edges[{campaign.Flow!.Edges.IndexOf(edge)}]"));

    Node? FindNode(string? nodeId) => Array.Find(nodes, node => node.File.NodeId == nodeId);

    IEnumerable<string> Texts(string name) => campaign.Source.SelectTokens($"$..{name}").OfType<JValue>().Select(static one => one.Value).OfType<string>().Where(static text => text != "").Distinct();

    /// <summary>Names the line in which something stands first.</summary>
    string At(string name, string problem) => CampaignParser.WithLine(problem, Find(campaign.Source, name));

    static JValue? Find(JContainer told, string text) => told.Descendants().OfType<JValue>().FirstOrDefault(one => one.Value as string == text);
}
