namespace Halvane.Framework;

public sealed class ChestConfig : ModuleConfig
{
    public const int MaxRolls = 20;

    /// <summary>One of it opens one chest.</summary>
    [JsonProperty("chestItemId"), InputPort("chest_item"), ItemId, RequiredField] public string? ChestItemId;

    /// <summary>How often a chest draws from its loot.</summary>
    [JsonProperty("rolls"), Minimum(1), Maximum(MaxRolls)] public int Rolls = 1;
    [JsonProperty("loot"), MinItems(1)] public List<ChestLoot> Loot = [];

    public override void Validate(ICollection<string> errors)
    {
        if (string.IsNullOrWhiteSpace(ChestItemId)) errors.Add("chestItemId is required");
        if (Rolls is < 1 or > MaxRolls) errors.Add($"rolls must be 1..{MaxRolls}");
        if (Loot is not { Count: > 0 }) errors.Add("no loot");
        for (var i = 0; i < (Loot?.Count ?? 0); i++)
        {
            if (Loot![i] is not { } loot)
            {
                errors.Add($"loot {i}: empty");
                continue;
            }
            if (loot.Weight < 1) errors.Add($"loot {i}: weight must be positive");
            if (PackRules.RewardError(loot.Reward) is { } error) errors.Add($"loot {i}: {error}");
            else if (loot.Reward.Exists(line => line.ItemId == ChestItemId)) errors.Add($"loot {i}: a chest cannot hold itself");
        }
    }
}

public sealed class ChestLoot
{
    [JsonProperty("weight"), Minimum(1)] public int Weight = 1;
    [JsonProperty("reward"), OutputPort("loot_rewards"), MinItems(1)] public List<ItemAmount> Reward = [];
}

public sealed class ChestSave
{
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("opened")] public int Opened;

    /// <summary>What the last chest held, as places in the list of loot.</summary>
    [JsonProperty("last")] public List<int> LastLoot = [];
}

public sealed class ChestSettings : PopupModuleSettings
{
    /// <summary>How long the chest shakes before it opens.</summary>
    public float OpenSeconds { get; init; } = 0.6f;

    /// <summary>Its picture in the campaign's skin; without one it looks like its item.</summary>
    public string? ChestSpriteKey { get; init; }
}

/// <summary>Chests that open for items of the campaign.</summary>
[ResultCodes(ChestModule.ResultOpened)]
public sealed class ChestDefinition : ModuleDefinition
{
    public ChestDefinition() => DefaultSettings = new ChestSettings { MainPopup = ChestView.Page };

    public const string ModuleVersion = "1.1.0";

    public override string TypeId => ChestModule.TypeId;
    public override string Version => ModuleVersion;
    public override string MinFrameworkVersion => "0.9.0";
    public override bool IsRepeatable => true;
    public override Type ConfigType => typeof(ChestConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IRandomService), typeof(IUIService), typeof(ILocalizationService)];

    public override IModuleEvent Create() => new ChestModule();
}
