/*
 * Describes the wheel of fortune to the framework: what a campaign may configure, what is saved,
 * how it is presented, and the definition that ties these to RouletteModule. RouletteDefinition
 * names the config type and the services needed, sets the wheel's page as the default popup, and
 * makes a new module at each Create. Validate adds its findings to a list instead of stopping at
 * the first.
 */
namespace Halvane.Framework;

public sealed class RouletteConfig : ModuleConfig
{
    /// <summary>Nothing for free spins.</summary>
    [JsonProperty("spinCost"), InputPort("spin_cost")] public List<ItemAmount> SpinCost = [];
    [JsonProperty("slices"), MinItems(2)] public List<RouletteSlice> Slices = [];

    /// <summary>0 for any number of spins.</summary>
    [JsonProperty("dailyLimit"), Minimum(0)] public int DailyLimit;

    public override void Validate(ICollection<string> errors)
    {
        // Lists are tested for null as well, since an explicit null in the JSON replaces the empty
        // list from the initializer.
        if (Slices is not { Count: >= 2 }) errors.Add("a wheel needs at least 2 slices");
        else
            for (var i = 0; i < Slices.Count; i++)
            {
                if (Slices[i] is not { } slice)
                {
                    errors.Add($"slice {i}: empty");
                    // Without this the checks below would read from a null slice.
                    continue;
                }
                if (slice.Weight < 1) errors.Add($"slice {i}: weight must be positive");
                if (PackRules.RewardError(slice.Reward) is { } error) errors.Add($"slice {i}: {error}");
            }
        if (PackRules.HasBadEntry(SpinCost)) errors.Add("a price needs an item and a positive amount");
        if (DailyLimit < 0) errors.Add("negative dailyLimit");
        // No cost and no limit together would mean endless free rewards. A negative limit has been
        // reported just above, so only 0 is asked about here.
        if (SpinCost is not { Count: > 0 } && DailyLimit == 0) errors.Add("free spins need a dailyLimit");
    }
}

public sealed class RouletteSlice
{
    /// <summary>In place of the names of its items.</summary>
    [JsonProperty("label")] public string? Label;
    /// <summary>
    /// A slice that leaves its weight out gets 1 and stays valid.
    /// </summary>
    [JsonProperty("weight"), Minimum(1)] public int Weight = 1;
    [JsonProperty("reward"), OutputPort("slice_rewards"), MinItems(1)] public List<ItemAmount> Reward = [];
    [JsonProperty("image")] public string? Image;
}

public sealed class RouletteSave
{
    /// <summary>
    /// The short names are the keys of stored progress; with another name, values saved earlier
    /// would no longer be found.
    /// </summary>
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("spins")] public int Spins;
    [JsonProperty("today")] public int SpinsToday;
    /// <summary>
    /// Lies below any real game day, so a fresh save belongs to no day yet.
    /// </summary>
    [JsonProperty("day")] public long Day = long.MinValue;
    /// <summary>
    /// Slices count from 0, so -1 stands for none.
    /// </summary>
    [JsonProperty("last")] public int LastSlice = -1;
}

public sealed class RouletteSettings : PopupModuleSettings
{
    /// <summary>How long the light runs around the wheel. What it will stop at is decided and saved by then.</summary>
    public float SpinSeconds { get; init; } = 1.6f;

    /// <summary>Whole rounds before it slows down.</summary>
    public int Turns { get; init; } = 2;
}

/// <summary>A wheel of fortune.</summary>
[ResultCodes(RouletteModule.ResultSpin)]
public sealed class RouletteDefinition : ModuleDefinition
{
    public RouletteDefinition() => DefaultSettings = new RouletteSettings { MainPopup = RouletteView.Page };

    public override string TypeId => RouletteModule.TypeId;
    public override string Version => "1.1.1";
    public override string MinFrameworkVersion => "0.9.0";
    public override bool IsRepeatable => true;
    public override Type ConfigType => typeof(RouletteConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IRandomService), typeof(IUIService), typeof(ILocalizationService)];

    public override IModuleEvent Create() => new RouletteModule();
}
