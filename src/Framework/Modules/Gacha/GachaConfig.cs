namespace Halvane.Framework;

public sealed partial class GachaConfig : ModuleConfig
{
    public const int MaxDrawsPerOption = 100;
    public const string TicketIcon = "LUCKY_WHEEL_TICKET", TrophyIcon = "LUCKY_WHEEL_TROPHY";

    /// <summary>The buttons: one draw, ten draws.</summary>
    [JsonProperty("options"), MinItems(1)] public List<DrawOption> Options = [];

    /// <summary>What can be drawn, in the order of the wheel.</summary>
    [JsonProperty("entries"), MinItems(1)] public List<GachaEntry> Entries = [];

    /// <summary>Most draws in a game day, in a week from Monday, in a month; 0 for any number.</summary>
    [JsonProperty("dailyLimit"), Minimum(0)] public int DailyLimit;
    [JsonProperty("weeklyLimit"), Minimum(0)] public int WeeklyLimit;
    [JsonProperty("monthlyLimit"), Minimum(0)] public int MonthlyLimit;

    /// <summary>Single draws a day that cost nothing.</summary>
    [JsonProperty("dailyFree"), Minimum(0)] public int DailyFree;
    [JsonProperty("milestones")] public List<GachaMilestone> Milestones = [];
    [JsonProperty("packs")] public List<ModulePack> Packs = [];

    /// <summary>The one that free draws are made with.</summary>
    [JsonIgnore] public DrawOption? FreeOption => Options?.Find(static option => option?.Count == 1);

    public DrawOption? FindOption(string? optionId) => Options.Find(option => option is not null && option.Id == optionId);

    public GachaEntry? FindEntry(string? entryId) => Entries.Find(entry => entry is not null && entry.Id == entryId);
}

public sealed class DrawOption
{
    [JsonProperty("id"), RequiredField] public string? Id;
    [JsonProperty("count"), Minimum(1), Maximum(GachaConfig.MaxDrawsPerOption)] public int Count = 1;

    /// <summary>For all its draws together.</summary>
    [JsonProperty("cost"), InputPort("draw_cost", DefaultIcon = GachaConfig.TicketIcon), MinItems(1)] public List<ItemAmount> Cost = [];

    /// <summary>What comes on top each time.</summary>
    [JsonProperty("rewards"), OutputPort("spin_rewards", DefaultIcon = GachaConfig.TrophyIcon)] public List<ItemAmount> Rewards = [];
}

public sealed class GachaEntry
{
    [JsonProperty("id"), RequiredField] public string? Id;
    [JsonProperty("weight"), Minimum(1)] public int Weight;

    /// <summary>Several lines make it a chest.</summary>
    [JsonProperty("rewards"), OutputPort("draw_rewards", DefaultIcon = GachaConfig.TrophyIcon), MinItems(1)] public List<ItemAmount> Rewards = [];

    /// <summary>How often it can be drawn at all; 0 for any number of times.</summary>
    [JsonProperty("limit"), Minimum(0)] public int Limit;
    [JsonProperty("image")] public string? Image;
    [JsonProperty("pity")] public PityRule? Pity;
}

/// <summary>A promise that something comes within so many draws.</summary>
public sealed class PityRule
{
    [JsonProperty("hard"), Minimum(1)] public int Hard;

    /// <summary>From the draw after this one on, the chance rises; 0 for never.</summary>
    [JsonProperty("softStart"), Minimum(0)] public int SoftStart;

    /// <summary>1 for a steady rise; above that it begins slowly.</summary>
    [JsonProperty("softPower"), Minimum(0.1), Maximum(10)] public double SoftPower = 2;
}

/// <summary>A reward for so many draws in all. Their number is its name.</summary>
public sealed class GachaMilestone
{
    [JsonProperty("draws"), Minimum(1)] public int Draws;
    [JsonProperty("rewards"), OutputPort("milestone_rewards", DefaultIcon = GachaConfig.TrophyIcon), MinItems(1)] public List<ItemAmount> Rewards = [];
    [JsonProperty("image")] public string? Image;
}

public sealed class GachaSettings : PopupModuleSettings
{
    /// <summary>Between two results, where no wheel turns.</summary>
    public float RevealInterval { get; init; } = 0.12f;
    public float SpinSeconds { get; init; } = 3.5f;

    /// <summary>Whole rounds before the wheel comes to its prize.</summary>
    public int SpinTurns { get; init; } = 5;

    /// <summary>After the wheel has stopped, before the results are shown.</summary>
    public float SpinStopPause { get; init; } = 0.6f;
    public bool SpinStopsOnTap { get; init; } = true;
    public bool ShowRates { get; init; } = true;
}

/// <summary>A wheel of prizes with promises: something rare comes at the latest after so many draws.</summary>
[ValueOutputs(GachaModule.ValueDraws)]
public sealed class GachaDefinition : ModuleDefinition
{
    public const string ModuleVersion = "3.15.1";

    public GachaDefinition() => DefaultSettings = new GachaSettings { MainPopup = GachaView.Page };

    public override string TypeId => GachaModule.TypeId;
    public override string Version => ModuleVersion;
    public override string MinFrameworkVersion => "0.19.0";
    public override int SchemaVersion => GachaModule.SchemaVersion;
    public override Type ConfigType => typeof(GachaConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IRandomService), typeof(IAnalyticsService), typeof(IUIService), typeof(ILocalizationService)];
    public override IReadOnlyList<Type> OptionalServices { get; } = [typeof(IInfoPopupService), typeof(IPackListService), typeof(IItemListPopupService)];

    public override IModuleEvent Create() => new GachaModule();
}
