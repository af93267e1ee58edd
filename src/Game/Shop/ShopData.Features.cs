namespace Halvane.Game;

// How often the player looks at the shop and at the pack for beginners.
public sealed partial class ShopData : IFeatureAnalyticStorage
{
    public FeatureAnalyticSerializableData? _starterPackFeatureAnalytic, _shopFeatureAnalytic;

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = screen == ScreenID.Shop ? "shop" : "starter_pack";
        return screen switch
        {
            ScreenID.Shop => _shopFeatureAnalytic ??= new(),
            ScreenID.StarterPack => _starterPackFeatureAnalytic ??= new(),
            _ => throw new ArgumentException($"The shop knows nothing of the feature {screen}"),
        };
    }
}
