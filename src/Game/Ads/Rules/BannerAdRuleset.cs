namespace Halvane.Game;

/// <summary>Who sees a banner below the menus.</summary>
public sealed record BannerAdRuleset : BaseAdRuleset, IAdRuleset<BannerAdRuleset>
{
    public static BannerAdRuleset BaseRuleset { get; } = new();

    public BannerAdRuleset Over(BannerAdRuleset local) => this;
}
