namespace Halvane.Framework;

/// <summary>Finds the pictures that skins name. What a skin lacks, the default one has, or the game.</summary>
/// <param name="banners">By their ids.</param>
/// <param name="gameIcon">The picture of one of the game's own items.</param>
public sealed class SkinArtService(ModuleCatalog looks, Func<string, string?>? gameIcon = null) : ISkinArtService
{
    const string Folder = "campaigns/";

    /// <summary>A name with a folder is the game's; the others lie with the campaigns.</summary>
    public static string PathOf(string name) => name.Contains('/') ? name : Folder + name;

    public string? Art(string? skin, string? address) => string.IsNullOrEmpty(address) ? null
        : (looks.FindSkin(skin?.Trim())?.Art.GetValueOrDefault(address) ?? looks.DefaultSkin.Art.GetValueOrDefault(address)) is { } name ? PathOf(name)
        : address.Contains('/') ? address : null;

    public string? ItemIcon(string? skin, string? itemId)
    {
        if (string.IsNullOrEmpty(itemId)) return null;
        return looks.TryGetItem(itemId, skin?.Trim(), out var item) && !string.IsNullOrEmpty(item.Icon) ? PathOf(item.Icon) : gameIcon?.Invoke(itemId);
    }

    public string? Banner(string? bannerId) => looks.EventBanners?.TryGet(bannerId, out var banner) is true && !string.IsNullOrEmpty(banner.SpriteGuid) ? PathOf(banner.SpriteGuid) : null;
}
