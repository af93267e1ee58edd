/*
 * Describes a converter: the number or item it counts, and the rules that pay for it. Validate
 * lets a source name either a module's number or an item, and leaves the rules to RateRules. The
 * ledger reads the rules through IRateRule, while the definition ties config, settings and module
 * together for the framework.
 */
namespace Halvane.Framework;

public sealed class ConverterConfig : ModuleConfig
{
    [JsonProperty("source"), InputPort("counts", Role = PortRole.Value)] public ValueSource? Source;
    [JsonProperty("rules")] public List<ConverterRule>? Rules = [];

    /// <summary>
    /// A missing list reads as no rules, so the ledger can be built from a config that has none.
    /// </summary>
    [JsonIgnore] public IReadOnlyList<IRateRule> RuleList => Rules ?? [];

    public override void Validate(ICollection<string> errors)
    {
        // An item beside a node id or a value is ambiguous. A source with only an item passes this
        // test and must still be set to pass the next.
        if (!ValueSource.IsBlank(Source?.Item) && !(ValueSource.IsBlank(Source!.NodeId) && ValueSource.IsBlank(Source.Value))) errors.Add("the source names a module's number and an item: keep one");
        else if (Source is not { IsSet: true }) errors.Add("no source: link a number (e.g. Boss Fight ▸ score) or an item into # counts on the graph");
        RateRules.Validate(Rules, errors);
    }
}

public sealed class ConverterRule : IRateRule
{
    /// <summary>
    /// A payout is matched to its rule by this id when the popup's amounts are worked out.
    /// </summary>
    [JsonProperty("id"), RequiredField] public string Id { get; set; } = "";
    [JsonProperty("every"), Minimum(1)] public int Every { get; set; } = 1;
    [JsonProperty("rewards"), OutputPort("rewards")] public List<ItemAmount> Rewards { get; set; } = [];
    [JsonProperty("dailyLimit"), Minimum(0)] public int DailyLimit { get; set; }
    [JsonProperty("eventLimit"), Minimum(0)] public int EventLimit { get; set; }

    /// <summary>Pays without a popup.</summary>
    [JsonProperty("silent")] public bool Silent { get; set; }

    /// <summary>
    /// Written out because an interface property must match in type exactly, and the serialized one
    /// is a List.
    /// </summary>
    IReadOnlyList<ItemAmount> IRateRule.Rewards => Rewards;
}

public sealed class ConverterSettings : ModuleSettings
{
    /// <summary>Frames before the popup, so that whoever told the number can show his own result first.</summary>
    public int PopupDelayFrames { get; init; } = 1;
}

/// <summary>Turns what is counted elsewhere into rewards.</summary>
public sealed class ConverterDefinition : ModuleDefinition
{
    public ConverterDefinition() => DefaultSettings = new ConverterSettings();

    public override string TypeId => ConverterModule.TypeId;
    public override string Version => "1.1.0";
    public override string MinFrameworkVersion => "0.39.1";
    public override bool HasUI => false;
    public override Type ConfigType => typeof(ConverterConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IUIService), typeof(ILocalizationService)];
    /// <summary>
    /// Optional, since without it the module takes every moment as fit for a popup.
    /// </summary>
    public override IReadOnlyList<Type> OptionalServices { get; } = [typeof(IGameStateService)];

    public override IModuleEvent Create() => new ConverterModule();
}
