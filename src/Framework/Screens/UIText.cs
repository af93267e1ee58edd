using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Halvane.Framework;

/// <summary>Turns ids and keys into what players read. Whatever is missing, something readable comes out.</summary>
public static class UIText
{
    public const string KeyNotAvailable = "zovozivav.unavailable", KeyFailed = "zovozivav.failed", Separator = " · ";

    public static string NotAvailable => Localize(KeyNotAvailable, "Not available");
    public static string Failed => Localize(KeyFailed, "Something went wrong");

    static ILocalizationService? Texts => ServiceLocator.Find<ILocalizationService>();

    public static string Localize(string? key, string? fallback = null) => Localize(Texts, key, fallback);

    /// <param name="key">May also be a text with terms of a campaign in it.</param>
    public static string Localize(ILocalizationService? localization, string? key, string? fallback)
    {
        if (string.IsNullOrEmpty(key)) return fallback ?? "";
        if (LiveOpsText.HasTag(key)) return ResolveTags(key);
        try
        {
            if (localization?.Get(key) is { Length: > 0 } text) return text;
        }
        catch (Exception)
        {
            // Its own words will do.
        }
        return fallback ?? key;
    }

    /// <summary>A text with something put in; a translation that can't take it gives way to the words it stands for.</summary>
    public static string Format(string key, string fallback, params object?[] values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, Localize(key, fallback), values);
        }
        catch (FormatException)
        {
            return string.Format(CultureInfo.InvariantCulture, fallback, values);
        }
    }

    /// <summary>Whoever forgot a text learns it from the log; players read what the term is made of.</summary>
    public static string ResolveTags(string? text) => LiveOpsText.Replace(LiveOpsText.Resolve(text, Terms, Texts), Words);

    public static string CampaignTitle(CampaignRuntime campaign) => CampaignTitle(campaign.TitleKey, campaign.CampaignId);

    /// <param name="titleKey">The title itself may stand there, too.</param>
    public static string CampaignTitle(string? titleKey, string campaignId) =>
        string.IsNullOrEmpty(titleKey) ? Words(campaignId) : Localize(titleKey, IsKey(titleKey) || titleKey == campaignId ? Words(titleKey) : titleKey);

    /// <summary>What a campaign says itself, such as "say.home". One that comes again goes by another name, and has the texts of its title's.</summary>
    public static string Own(string campaignId, string? titleKey, string key, string otherwise = "") => OwnKey(campaignId, titleKey, key) is { } own ? Localize(own) : otherwise;

    public static string? OwnKey(string campaignId, string? titleKey, string key)
    {
        const string Title = ".title";
        string[] names = titleKey?.EndsWith(Title, StringComparison.Ordinal) is true ? [campaignId, titleKey[..^Title.Length]] : [campaignId];
        return names.Select(name => $"{name}.{key}").FirstOrDefault(static own => Localize(own, "") != "");
    }

    /// <summary>Whether it is no text, but stands for one: "fair.title".</summary>
    public static bool IsKey(string text) => text.AsSpan().TrimEnd("._").ContainsAny("._") && !text.Any(char.IsWhiteSpace) && !LiveOpsText.HasTag(text);

    /// <summary>An id or a key as somebody would say it: "LANTERN_BOX" is a Lantern Box, and "gift_fair.title" the Gift Fair.</summary>
    public static string Words(string id)
    {
        var parts = id.Split('.', StringSplitOptions.RemoveEmptyEntries);
        var told = parts is [.., var before, "title" or "name"] ? before : parts.LastOrDefault() ?? id;
        return string.Join(' ', told.Split(['_', '-', ' '], StringSplitOptions.RemoveEmptyEntries)
            .Select(static word => char.ToUpperInvariant(word[0]) + (word.Any(char.IsAsciiLetterLower) ? word[1..] : word[1..].ToLowerInvariant())));
    }

    public static string CampaignDescription(CampaignRuntime campaign) => Localize(campaign.DescriptionKey);

    public static string CampaignRules(CampaignRuntime campaign) => Localize(campaign.RulesKey);

    /// <summary>The name of a module: the campaign's own, or that of its kind; where there are several of those, also which one.</summary>
    public static string NodeTitle(ModuleInstance node)
    {
        if (Own(node.CampaignId, node.Campaign.TitleKey, $"title.{node.NodeId}") is { Length: > 0 } own) return own;
        var title = Localize($"{node.TypeId}.title", (node.Definition as IModuleDescription)?.DisplayName is { Length: > 0 } name ? name : node.NodeId);
        return node.Campaign.Instances.Any(other => other != node && other.TypeId == node.TypeId) ? $"{title} ({node.NodeId})" : title;
    }

    /// <summary>What keeps a player out who has not come so far yet.</summary>
    public static string StageLocked(int unlockStage) => CampaignQueries.StageLockedMessage(unlockStage, ServiceLocator.Find<IEligibilityService>())
        ?? Format("zovozivav.list.stage_locked", "Reach stage {0} to unlock", unlockStage);

    /// <summary>What has to happen before a module opens: something to get, or another module to play.</summary>
    public static string? FlowLocked(ModuleInstance node) => node.Campaign.Config.Flow?.Edges.Find(edge => edge.To == node.NodeId) switch
    {
        { When.ItemGranted: { Length: > 0 } item } => Format("zovozivav.hub.locked_item", "Get this first: {0}", ItemName(item, node.Campaign.Skin) + GivenBy(node, item)),
        { } edge when node.Campaign.FindInstance(edge.From) is { } before => Format("zovozivav.hub.locked_module", "Play this first: {0}", NodeTitle(before)),
        _ => null,
    };

    /// <summary>Those that open a module with an item: the same one from elsewhere opens nothing.</summary>
    static string GivenBy(ModuleInstance node, string item)
    {
        var givers = node.Campaign.Config.Flow!.Edges.Where(edge => edge.To == node.NodeId && edge.When?.ItemGranted == item)
            .Select(edge => node.Campaign.FindInstance(edge.From)).OfType<ModuleInstance>().Where(static giver => giver.IsInHub || ItemSource.IsOnHomeOnly(giver))
            .Select(static giver => giver.IsInHub ? NodeTitle(giver) : CampaignHubPresenter.HomeTitle).Distinct().ToArray();
        return givers.Length == 0 ? "" : Writing.Aside(Writing.List(givers));
    }

    public static string ItemName(string? itemId, string? skin = null) =>
        ItemText(itemId, skin, static entry => entry.Name, static entry => entry.NameTerm)
        ?? (string.IsNullOrEmpty(itemId) ? "" : Localize($"item.{Local(itemId, ref skin)}", Words(Local(itemId, ref skin))));

    public static string ItemDescription(string? itemId, string? skin = null) => ItemText(itemId, skin, static entry => entry.Description, static entry => entry.DescriptionTerm) ?? "";

    /// <summary>"10 Gold · 1 Ticket".</summary>
    public static string Items(IReadOnlyList<ItemAmount>? items, string? skin = null, string separator = Separator) =>
        string.Join(separator, items?.Where(static line => line is { ItemId.Length: > 0, Amount: >= 1 }).Select(line => $"{Number(line.Amount)} {ItemName(line.ItemId, skin)}") ?? []);

    public static string Names(IEnumerable<string>? itemIds, string? skin = null) => Writing.List(itemIds?.Select(id => ItemName(id, skin)) ?? []);

    public static string Number(long value) => Writing.Whole(value);

    /// <summary>12.5% of hundredths of a percent.</summary>
    public static string Percent(int basisPoints, string format = "0.#") => Writing.Percent((basisPoints / 100f).ToString(format, Engine.Texts.Numbers));

    public static string ShortNumber(long value, int decimals = 1, bool trimZeros = false) => NumberText.Short(value, decimals, trimZeros);

    /// <summary>2d 5h, 5h 07m, 7m 05s or 42s; never more than is left.</summary>
    public static string Duration(TimeSpan span) => Writing.Span(span);

    /// <summary>24 Dec 2026, 18:00, where the player is.</summary>
    public static string LocalDateTime(DateTime utc) => Writing.Moment(DeviceClock.ToLocal(utc));

    /// <summary>26:05:09.</summary>
    public static string Clock(TimeSpan span)
    {
        if (span < TimeSpan.Zero) span = TimeSpan.Zero;
        return string.Create(CultureInfo.InvariantCulture, $"{(long)span.TotalHours:00}:{span.Minutes:00}:{span.Seconds:00}");
    }

    static LiveOpsTerms? Terms => ServiceLocator.Find<LiveOpsTerms>();

    static string? ItemText(string? itemId, string? skin, Func<ItemEntry, string?> key, Func<EventItem, string?> term)
    {
        if (string.IsNullOrEmpty(itemId)) return null;
        var local = Local(itemId, ref skin);
        if (!TryGetItem(local, skin, out var entry)) return null;
        if (entry is EventItem shared && term(shared) is { Length: > 0 } name && LiveOpsText.TryLookup(name, Terms, Texts, out var text)) return text;
        return key(entry) is { Length: > 0 } known ? Localize(known, known) : null;
    }

    /// <summary>Campaigns keep their items under longer names, and look them up in their own skin.</summary>
    internal static string Local(string itemId, ref string? skin)
    {
        if (!ContractIds.TrySplitCampaignItemId(itemId, out var campaignId, out var local)) return itemId;
        if (string.IsNullOrEmpty(skin) && ServiceLocator.TryGet<IModuleService>(out var modules) && modules.TryGetCampaign(campaignId, out var campaign)) skin = campaign.Skin;
        return local;
    }

    static bool TryGetItem(string itemId, string? skin, [NotNullWhen(true)] out ItemEntry? entry)
    {
        entry = null;
        return ServiceLocator.TryGet<IItemCatalogService>(out var catalog) && catalog.TryGetItem(itemId, skin, out entry);
    }
}

/// <summary>The same for pictures: all of them are names.</summary>
public static class UIIcons
{
    public const string DefaultIcon = "ui/icons/event", CampaignIcon = "liveops_lobby", NodeIconPrefix = "liveops_";

    static ISkinArtService? Pictures => ServiceLocator.Find<ISkinArtService>();

    public static bool IsUrl(string? key) => key?.StartsWith("http://", StringComparison.OrdinalIgnoreCase) is true || key?.StartsWith("https://", StringComparison.OrdinalIgnoreCase) is true;

    /// <summary>A picture of a skin, or one from the web, which comes when it has been fetched.</summary>
    public static string SkinArt(string? skin, string? address) => Find(skin, address) ?? DefaultIcon;

    public static string? Find(string? skin, string? address)
    {
        if (!IsUrl(address)) return Pictures?.Art(skin, address);
        if (!ServiceLocator.TryGet<IRemoteImageService>(out var web)) return null;
        if (web.Get(address) is { } picture) return picture;
        web.Prefetch([address!]);
        return null;
    }

    public static string Item(string? itemId, string? skin = null)
    {
        if (string.IsNullOrEmpty(itemId)) return DefaultIcon;
        var standIn = ServiceLocator.TryGet<IModuleService>(out var modules) ? modules.FindDefaultItemIcon(itemId) : null;
        if (modules?.FindItemImage(itemId) is { } own && Find(skin, own) is { } picture) return picture;
        var local = UIText.Local(itemId, ref skin);
        return Pictures?.ItemIcon(skin, local) ?? Pictures?.ItemIcon(skin, standIn) ?? DefaultIcon;
    }

    /// <summary>A picture of its own, or that of the first thing in it.</summary>
    public static string Art(string? imageKey, IReadOnlyList<ItemAmount>? items, string? skin) =>
        string.IsNullOrEmpty(imageKey) ? Item(items?.FirstOrDefault(static line => !string.IsNullOrEmpty(line.ItemId)).ItemId, skin) : SkinArt(skin, imageKey);

    public static string Node(ModuleInstance node) => SkinArt(node.Campaign.Skin, NodeIconPrefix + node.TypeId);

    public static string Campaign(CampaignRuntime campaign) => SkinArt(campaign.Skin, CampaignIcon);

    public static string? CampaignBanner(string? banner) => string.IsNullOrWhiteSpace(banner) ? null : IsUrl(banner.Trim()) ? Find(null, banner.Trim()) : Pictures?.Banner(banner.Trim());

    /// <summary>
    /// The possible rewards of a campaign, each item once, as rare as it gets. What differs in more than that keeps its rows; what
    /// there is not is promised to nobody.
    /// </summary>
    public static IReadOnlyList<RewardPreviewEntry> CampaignRewardPreview(CampaignRuntime campaign) => RewardPreview(
        [.. campaign.Config.PossibleRewards().Where(entry => Pictures is null || campaign.Config.FindItem(entry.ItemId) is not null || Item(entry.ItemId, campaign.Skin) != DefaultIcon)],
        ServiceLocator.Find<IRewardAttributeRules>());

    public static IReadOnlyList<RewardPreviewEntry> RewardPreview(IReadOnlyList<RewardPreviewEntry?>? entries, IRewardAttributeRules? rules)
    {
        rules ??= DefaultRewardAttributeRules.Instance;
        var order = rules.Look?.Rarities ?? RewardAttributes.LookRarities;
        List<RewardPreviewEntry> shown = [];
        foreach (var entry in entries?.OfType<RewardPreviewEntry>() ?? [])
        {
            if (rules.KindOf(entry.ItemId) is not null)
            {
                if (!shown.Contains(entry)) shown.Add(entry);
                continue;
            }
            var known = shown.FindIndex(other => other.ItemId == entry.ItemId);
            if (known < 0) shown.Add(entry with { Star = null, Extra = null });
            else if (Rank(entry.Rarity) > Rank(shown[known].Rarity)) shown[known] = shown[known] with { Rarity = entry.Rarity };
        }
        return shown;

        int Rank(string? rarity) => rarity is null ? -1 : order.ToList().FindIndex(one => one.Equals(rarity, StringComparison.OrdinalIgnoreCase));
    }
}
