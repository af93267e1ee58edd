using Halvane.Framework;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

// What a campaign names, and nobody has.
public sealed partial class CampaignProof
{
    const string Diamond = "diamond";

    /// <summary>The pictures that come from the web.</summary>
    public IEnumerable<string> Addresses => Texts("image").Append(campaign.Presentation.Banner?.Trim()).OfType<string>().Where(UIIcons.IsUrl);

    IEnumerable<string> WrongItems()
    {
        foreach (var (i, item) in campaign.Items.Index())
        {
            var where = campaign.Source.SelectToken($"items[{i}]");
            if (where?["onExpire"] is null or { Type: JTokenType.Null })
                yield return CampaignParser.WithLine($"{item.ItemId} vanishes at the end: its onExpire says what it turns into, or {{ \"remove\": true }} if that is meant", where);
            if (HvItems.CanGive(item.ItemId)) yield return CampaignParser.WithLine($"the game has {item.ItemId} of its own, which can't be won or paid here", where);
        }
        foreach (var row in campaign.Source.SelectTokens($"presentation.{CampaignPresentation.RewardPreviewKey}[*]"))
            if (((row as JObject)?["itemId"] ?? row) is JValue { Value: string id } && campaign.FindItem(id) is null && HvItems.LookOf(new(id, 1)) is null)
                yield return CampaignParser.WithLine($"{CampaignPresentation.RewardPreviewKey}: there is no item {id}", row);
        var most = GameInformation.instance.cashShopInfo.diamondPacks.SelectMany(static pack => pack.rewards).Max(static reward => reward.IsDiamondReward ? reward.item!.quantity : 0);
        foreach (var line in campaign.Source.Descendants().OfType<JObject>().Where(static line => line["itemId"] is JValue { Value: Diamond }))
            if (line["amount"] is JValue { Value: long amount } && amount > most)
                yield return CampaignParser.WithLine($"{amount} diamonds at once: the largest pack of the store has {most}", line);
    }

    IEnumerable<string> Unsold() =>
        Texts("productId").Except(GameInformation.instance.storeProducts.Select(static product => product.Id)).Select(product => At(product, $"the store has no product {product}"));

    IEnumerable<string> Absent() =>
        campaign.Source.SelectTokens("$..bossIds[*]").OfType<JValue>()
        .Where(static id => id.Value is long and (< int.MinValue or > int.MaxValue) || id.Value is long known && !BossThreatGameplay.Has((int)known))
        .Select(static id => CampaignParser.WithLine($"there is no boss {id}", id));

    /// <summary>What waits for more maps than the story has.</summary>
    IEnumerable<string> Unreachable() =>
        campaign.Source.SelectTokens("$..unlockStage").OfType<JValue>().Where(static stage => stage.Value is long maps && maps > StoryModeData.LastMap + 1)
        .Select(static stage => CampaignParser.WithLine($"nobody can win {stage} maps: the story has {StoryModeData.LastMap + 1}", stage));

    IEnumerable<string> Unseen()
    {
        var hosts = GameInformation.instance.CampaignSettings;
        foreach (var address in Addresses.Distinct())
            if (HvRemoteImageService.WhyRefused(address, hosts) is not null) yield return At(address, $"pictures come by https from {string.Join(", ", hosts.ImageHosts)} only, not from {address}");
        if (catalog is not ModuleCatalog looks) yield break;
        var (art, skin, banner) = (new SkinArtService(looks), campaign.Presentation.Skin?.Trim(), campaign.Presentation.Banner?.Trim());
        if (!string.IsNullOrEmpty(skin) && !looks.Skins.Any(one => one?.Id == skin)) yield return At(skin, $"there is no skin {skin}");
        if (!string.IsNullOrEmpty(banner) && !UIIcons.IsUrl(banner) && art.Banner(banner) is null) yield return At(banner, $"there is no banner {banner}");
        foreach (var image in Texts("image"))
            if (!UIIcons.IsUrl(image) && (art.Art(skin, image) is not { } name || name == image && !File.Exists(Content.Folder($"art/{name}.svg")))) yield return At(image, $"there is no picture {image}");
    }

    IEnumerable<string> Unsaid()
    {
        var (terms, words) = (ServiceLocator.Find<LiveOpsTerms>(), ServiceLocator.Find<ILocalizationService>());
        if (words is null) yield break;
        foreach (var text in campaign.Source.Descendants().OfType<JValue>().Select(static one => one.Value).OfType<string>().Where(LiveOpsText.HasTag).Distinct())
            if (LiveOpsText.Resolve(text, terms, words) is var read && LiveOpsText.HasTag(read)) yield return At(text, $"there is no text for {read}");
        foreach (var key in new[] { campaign.Presentation.TitleKey, campaign.Presentation.DescriptionKey(), campaign.Presentation.RulesKey() })
            if (key is not null && UIText.IsKey(key) && words.Get(key) is null) yield return At(key, $"there is no text for {key}");
        foreach (var item in campaign.Items)
            if (words.Get($"item.{item.ItemId}") is null && !(catalog is IItemCatalogService names && names.TryGetItem(item.ItemId, campaign.Presentation.Skin, out _)))
                yield return At(item.ItemId, $"{item.ItemId} has no name: players read \"{UIText.Words(item.ItemId)}\" until there is a text item.{item.ItemId}");
    }
}
