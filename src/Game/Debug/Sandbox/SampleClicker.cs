using Halvane.Framework;
using Newtonsoft.Json;

namespace Halvane.Game.Debug.Sandbox;

/// <summary>The smallest kind of module that has all that modules have, to begin a new one from: the player presses a button until a goal is reached.</summary>
public sealed class SampleClickerDefinition : ModuleDefinition
{
    /// <summary>A campaign of nothing else.</summary>
    public const string Campaign = """
        {
          "campaignId": "sample", "templateId": "sample", "revision": 1,
          "schedule": { "startUtc": "2026-01-01T00:00:00Z", "endUtc": "2026-01-08T00:00:00Z", "claimGraceHours": 24 },
          "presentation": { "titleKey": "Sample Clicker" },
          "nodes": [{ "nodeId": "clicker", "typeId": "sample_clicker", "config": {
            "playCost": [{ "itemId": "gold", "amount": 10 }], "playReward": [{ "itemId": "diamond", "amount": 1 }], "goal": 5, "goalReward": [{ "itemId": "gold", "amount": 100 }] } }],
          "flow": { "entry": "clicker" }
        }
        """;

    public SampleClickerDefinition() => DefaultSettings = new PopupModuleSettings { MainPopup = SampleClickerView.Page };

    public override string TypeId => "sample_clicker";
    public override string Version => "1.0.0";
    public override string MinFrameworkVersion => "0.4.0";
    public override Type ConfigType => typeof(SampleClickerConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IUIService), typeof(ILocalizationService)];
    public override IReadOnlyList<string> ResultCodes { get; } = [SampleClickerModule.ResultGoalReached];

    public override IModuleEvent Create() => new SampleClickerModule();
}

/// <summary>What a campaign's file tells it.</summary>
public sealed class SampleClickerConfig : ModuleConfig
{
    [JsonProperty("playCost"), OutputPort("play_cost")] public List<ItemAmount> PlayCost = [];
    [JsonProperty("playReward"), OutputPort("play_reward")] public List<ItemAmount> PlayReward = [];
    [JsonProperty("goal")] public int Goal = 5;
    [JsonProperty("goalReward"), OutputPort("goal_reward")] public List<ItemAmount> GoalReward = [];

    public override void Validate(ICollection<string> errors)
    {
        if (Goal < 1) errors.Add("goal must be at least 1");
    }
}

/// <summary>What it keeps of the player.</summary>
public sealed class SampleClickerSave
{
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("plays")] public int Plays;
    [JsonProperty("goalClaimed")] public bool IsGoalClaimed;
}

/// <summary>What the player can do in it.</summary>
public sealed class SampleClickerModule : PopupModule<SampleClickerConfig, PopupModuleSettings, SampleClickerSave>
{
    public const string ResultGoalReached = "goal_reached";

    public int Plays => Save.Plays;
    public int Goal => Config.Goal;
    public bool IsGoalReached => Plays >= Goal;
    public bool CanClaimGoal => IsGoalReached && !Save.IsGoalClaimed;
    public IReadOnlyList<ItemAmount> PlayCost => Config.PlayCost;

    /// <summary>What the player has of that.</summary>
    public string Balance => string.Join("  ", PlayCost.Select(cost => $"{cost.ItemId}: {Items.GetAmount(cost.ItemId)}"));

    public bool CanPlay => IsPlayable && Items.CanAfford(PlayCost);
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of([Config.PlayCost, Config.PlayReward, Config.GoalReward]);

    public TransactionResult Play()
    {
        var result = Transact(Config.PlayCost, Config.PlayReward, () => Save.Plays++);
        Notify();
        return result;
    }

    public TransactionResult ClaimGoal()
    {
        if (!CanClaimGoal) return Refused;
        var result = Transact(null, Config.GoalReward, () => Save.IsGoalClaimed = true);
        if (result.IsSuccess) Context.ReportCompleted(ResultGoalReached);
        Notify();
        return result;
    }

    protected override void OnActivated() => Notify();

    protected override void RefreshEntry(IEntryPoint entry) => entry.Set(true, CanClaimGoal ? 1 : 0, highlight: CanClaimGoal);

    protected override void OnCollectUnclaimed(List<ItemAmount> items)
    {
        if (!CanClaimGoal) return;
        items.AddRange(Config.GoalReward);
        Save.IsGoalClaimed = true;
    }

    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) => OpenPage<SampleClickerView>((view, ui) => new SampleClickerPresenter(view, this, ui), cancellation);
}
