/*
 * Describes a shop to the framework: the offers read from JSON and their checks, the save, the
 * settings with their default page, and the definition that names the services and creates the
 * module.
 */
namespace Halvane.Framework;

public sealed class ShopConfig : ModuleConfig
{
    [JsonProperty("items"), MinItems(1)] public List<ShopOffer> Offers = [];

    public ShopOffer? Find(string? offerId) => (ShopOffer?)Offers.Find(offerId);

    public override void Validate(ICollection<string> errors)
    {
        // A missing or empty list gives this one error and goes no further, as there is nothing
        // for the pack rules to look at.
        if (Offers is not { Count: > 0 }) errors.Add("no item");
        else PackRules.Validate(Offers, asItems: true, errors);
    }
}

public sealed class ShopOffer : PackConfig, IPack
{
    [JsonProperty("cost"), InputPort("shop_cost")] public List<ItemAmount> Cost { get; set; } = [];
    [JsonProperty("rewards"), OutputPort("shop_rewards"), MinItems(1)] public List<ItemAmount> Rewards { get; set; } = [];

    /// <summary>
    /// The lists need setters for the JSON, while code that knows an offer only as IPack gets the
    /// same lists in a form for reading.
    /// </summary>
    IReadOnlyList<ItemAmount> IPack.Cost => Cost;
    IReadOnlyList<ItemAmount> IPack.Rewards => Rewards;
}

public sealed class ShopSave : PackSave
{
    [JsonProperty("v")] public int Version = 1;
}

public sealed class ShopSettings : PopupModuleSettings
{
    /// <summary>What the screen counts at its top; nothing for all that its offers are paid in.</summary>
    public IReadOnlyList<string> BalanceItems { get; init; } = [];
}

/// <summary>A module that sells things.</summary>
public sealed class ShopDefinition : ModuleDefinition
{
    public ShopDefinition() => DefaultSettings = new ShopSettings { MainPopup = ShopView.Page };

    public override string TypeId => ShopModule.TypeId;
    public override string Version => "1.4.1";
    public override string MinFrameworkVersion => "0.28.0";
    public override Type ConfigType => typeof(ShopConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IUIService), typeof(ILocalizationService)];
    /// <summary>
    /// The module looks these up itself and keeps null where one is missing, so a shop without
    /// store or videos still starts.
    /// </summary>
    public override IReadOnlyList<Type> OptionalServices { get; } = [typeof(IStoreService), typeof(IAdService)];

    public override IModuleEvent Create() => new ShopModule();
}
