/*
 * Holds what an event pass is told by its campaign, what it keeps in its save, and the definition
 * that makes its modules. ModuleCatalog creates the definition, and each call of Create gives a
 * new EventPassModule, which works on the config and the save. Validate changes the config that it
 * checks, since it puts empty lists where null ones were loaded. Its texts count levels from 1, as
 * the module does, while the list starts at 0.
 */
namespace Halvane.Framework;

/// <summary>The rows of rewards of a pass.</summary>
public enum EventPassColumn { Free, Premium, Premium2 }

public sealed class EventPassConfig : ModuleConfig
{
    /// <summary>
    /// The limit itself is allowed: 100 levels pass, 101 are an error.
    /// </summary>
    public const int MaxLevels = 100;
    public const string PointIcon = "EVENT_PASS_POINT";

    /// <summary>The item whose number is the player's points.</summary>
    [JsonProperty("pointItemId"), InputPort("pass_points", Role = PortRole.Trigger, DefaultIcon = PointIcon), ItemId, RequiredField] public string? PointItemId;
    [JsonProperty("premium")] public EventPassPremium? Premium;

    /// <summary>A second row to buy; there need not be one.</summary>
    [JsonProperty("premium2")] public EventPassPremium2? Premium2;
    [JsonProperty("levels"), MinItems(1)] public List<EventPassLevel> Levels = [];

    /// <summary>
    /// Goes on after an error, so that one run tells the writer of a campaign about several
    /// mistakes at once.
    /// </summary>
    public override void Validate(ICollection<string> errors)
    {
        if (string.IsNullOrWhiteSpace(PointItemId)) errors.Add("no point item");
        if (Premium is null) errors.Add("no premium pass");
        else Premium.PurchaseRewards = ValidateOffer("premium", Premium.Iap, Premium.PurchaseRewards, errors);
        if (Premium2 is not null) Premium2.PurchaseRewards = ValidateOffer("premium2", Premium2.Iap, Premium2.PurchaseRewards, errors);
        ValidateLevels(errors);
    }

    /// <summary>
    /// Hands back the list to store, an empty one for null. The key only tells the two offers apart
    /// in the texts.
    /// </summary>
    static List<ItemAmount> ValidateOffer(string key, PackIap? iap, List<ItemAmount>? purchaseRewards, ICollection<string> errors)
    {
        if (string.IsNullOrWhiteSpace(iap?.ProductId)) errors.Add($"{key}: an IAP price needs a product id");
        // A missing price matches neither bound, so it gives the error about the product id alone.
        // Both 0 and the maximum pass.
        if (iap?.DiscountPercent is < 0 or > PackIap.MaxDiscountPercent) errors.Add($"{key}: discount must be 0-{PackIap.MaxDiscountPercent} %");
        if (PackRules.HasBadEntry(purchaseRewards)) errors.Add($"{key}: a purchase reward needs an item and a positive amount");
        return purchaseRewards ?? [];
    }

    void ValidateLevels(ICollection<string> errors)
    {
        // Null and empty lists both end here, and the loop below then runs zero times.
        if (Levels is not { Count: > 0 }) errors.Add("no level");
        if (Levels?.Count > MaxLevels) errors.Add($"at most {MaxLevels} levels");
        for (var i = 0; i < (Levels?.Count ?? 0); i++)
        {
            if (Levels![i] is not { } level)
            {
                errors.Add("empty level entry");
                // Nothing more can be read from a null entry, but the levels behind it are still
                // checked and keep their numbers.
                continue;
            }
            var name = $"level {i + 1}";
            // Only the first level may cost nothing. Points add up from level to level, so 0, 100
            // and 50 mean totals of 0, 100 and 150; a later level with 0 would share its total
            // with the one before.
            if (i == 0 && level.Points < 0) errors.Add($"{name}: points can't be negative");
            if (i > 0 && level.Points < 1) errors.Add($"{name}: points must be at least 1");
            if ((level.UnlockCost ??= []).Count > 1) errors.Add($"{name}: the unlock price is one item");
            // The else matters: item ids of the price are compared only once its entries have
            // passed. A price in the point item would take away the very points that the level is
            // counted from.
            if (PackRules.HasBadEntry(level.UnlockCost)) errors.Add($"{name}: the unlock price needs an item and a positive amount");
            else if (!string.IsNullOrWhiteSpace(PointItemId) && level.UnlockCost.Exists(line => line.ItemId == PointItemId)) errors.Add($"{name}: the unlock price can't be the point item");
            if (PackRules.HasBadEntry(level.Free ??= [])) errors.Add($"{name}: a free reward needs an item and a positive amount");
            if (PackRules.HasBadEntry(level.Premium ??= [])) errors.Add($"{name}: a premium reward needs an item and a positive amount");
            // Without a second offer this row is neither checked nor filled, so it can stay null;
            // ItemIdSet.Of takes a null list as empty.
            if (Premium2 is not null && PackRules.HasBadEntry(level.Premium2 ??= [])) errors.Add($"{name}: a premium2 reward needs an item and a positive amount");
        }
    }
}

public sealed class EventPassPremium
{
    [JsonProperty("iap")] public PackIap? Iap;

    /// <summary>Given at once with the purchase.</summary>
    [JsonProperty("purchaseRewards"), OutputPort("purchase_rewards")] public List<ItemAmount> PurchaseRewards = [];
}

public sealed class EventPassPremium2
{
    [JsonProperty("iap")] public PackIap? Iap;
    [JsonProperty("purchaseRewards"), OutputPort("premium2_purchase_rewards")] public List<ItemAmount> PurchaseRewards = [];
}

public sealed class EventPassLevel
{
    /// <summary>What this level needs beyond the one before.</summary>
    [JsonProperty("points"), Minimum(0)] public int Points = 100;

    /// <summary>For this the level can be had without its points.</summary>
    [JsonProperty("unlockCost"), InputPort("unlock_cost")] public List<ItemAmount> UnlockCost = [];
    [JsonProperty("free"), OutputPort("free_rewards")] public List<ItemAmount> Free = [];
    [JsonProperty("premium"), OutputPort("premium_rewards")] public List<ItemAmount> Premium = [];
    [JsonProperty("premium2"), OutputPort("premium2_rewards")] public List<ItemAmount> Premium2 = [];
}

/// <summary>
/// Ownership of the paid rows isn't in the claimed lists: the module asks the ledger of the shop,
/// which is built on Packs. The short JSON names are the saved form, so changing one would lose
/// that part of existing saves.
/// </summary>
public sealed class EventPassSave
{
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("packs")] public PackSave Packs = new();

    /// <summary>Claimed levels.</summary>
    [JsonProperty("f")] public List<int> FreeClaimed = [];
    [JsonProperty("q")] public List<int> PremiumClaimed = [];
    [JsonProperty("q2")] public List<int> Premium2Claimed = [];
}

public sealed class EventPassSettings : PopupModuleSettings;

/// <summary>A track of levels with a free row of rewards and one or two to buy.</summary>
[ValueOutputs(EventPassModule.ValueLevel)]
public sealed class EventPassDefinition : ModuleDefinition
{
    public const string ModuleTypeId = "event_pass", ModuleVersion = "2.1.8";
    public const int ConfigSchemaVersion = 2;

    /// <summary>
    /// ModuleCatalog.Read creates definitions without arguments, so this constructor must stay free
    /// of parameters.
    /// </summary>
    public EventPassDefinition() => DefaultSettings = new EventPassSettings { MainPopup = EventPassView.Page };

    public override string TypeId => ModuleTypeId;
    public override string Version => ModuleVersion;
    public override string MinFrameworkVersion => "0.28.0";
    public override int SchemaVersion => ConfigSchemaVersion;
    public override Type ConfigType => typeof(EventPassConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IUIService), typeof(ILocalizationService)];
    /// <summary>
    /// The module looks these up with Find and holds null where one is missing, so code that uses
    /// them has to allow for that.
    /// </summary>
    public override IReadOnlyList<Type> OptionalServices { get; } = [typeof(IStoreService), typeof(IItemListPopupService)];

    public override IModuleEvent Create() => new EventPassModule();
}
