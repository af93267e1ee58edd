namespace Halvane.Framework;

// What surrounds the page: scenery, host, title, time and the campaign's own currencies.
public sealed partial class CampaignHubPresenter
{
    static readonly ModuleCatalog NoLooks = new() { DefinitionAssets = [] };

    /// <summary>How near the next one of each currency in sight was when it was last shown.</summary>
    readonly Dictionary<string, ConverterProgress?> progressShown = [];

    static ModuleCatalog Looks => ServiceLocator.TryGet<ModuleCatalog>(out var looks) ? looks : NoLooks;

    public void RenderHeader()
    {
        if (IsDisposed || view == null || Campaign is not { } campaign) return;
        view.title.text = UIText.CampaignTitle(campaign);
        view.info.SceneObject.SetActive(shown?.InfoRequested is not null);
        var (time, isWarning) = shown?.HubEndsIn is { Length: > 0 } own ? (own, shown.IsHubEndsInWarning) : TimeLeft(campaign);
        view.SetTimeLeft(time, isWarning);
        var banner = UIIcons.Find(campaign.Skin, shown?.banner);
        if (dressed != (SelectedInstanceId, shown, banner))
        {
            dressed = (SelectedInstanceId, shown, banner);
            Dress(campaign, banner);
            RenderItems();
        }
        else if (progressShown.Any(one => ProgressTo(campaign, one.Key) != one.Value)) RenderItems();
        if (IsHome) RenderHome(campaign);
    }

    (string Text, bool IsWarning) TimeLeft(CampaignRuntime campaign)
    {
        if (campaign.CountdownKind == CampaignCountdownKind.None) return ("", false);
        var left = campaign.CountdownEndUtc - modules.Clock.UtcNow;
        return (UIText.Format("zovozivav.hub.ends_in", "Ends in {0}", UIText.Duration(left)), CampaignQueries.IsEndingSoon(left));
    }

    void Dress(CampaignRuntime campaign, string? banner)
    {
        var skin = Looks.FindSkin(campaign.Skin) ?? Looks.DefaultSkin;
        var node = modules.TryGetInstance(SelectedInstanceId, out var selected) ? selected.NodeId : "home";
        var layers = skin.Scenes.GetValueOrDefault(node) ?? [.. new[] { skin.Scene ?? Looks.DefaultSkin.Scene }.OfType<string>()];
        view.SetScenery([.. layers.Select(SkinArtService.PathOf), .. banner is null ? (string[])[] : [banner]]);
        var page = IsHome ? home : shown;
        if (page == null || page.hostPose == HostPose.Away || (skin.Host ?? Looks.DefaultSkin.Host) is not { } host)
        {
            view.SetHost(null, null, 0);
            return;
        }
        if (IsHome && skin.Guest is { } guest)
        {
            view.SetHost(host.Picture, null, page.sheetTop, SkinArtService.PathOf(guest));
            return;
        }
        // Where the campaign has written no line for him, he says what such a module is about, if anything.
        var line = page.hostPose == HostPose.Speaks ? UIText.Own(campaignId, campaign.TitleKey, $"say.{node}", UIText.Localize($"{selected?.TypeId}.banner", "")) : null;
        view.SetHost(host.WithFace(skin.Hosts.GetValueOrDefault(node) ?? host.Person), line, page.sheetTop);
    }

    /// <summary>The currencies that the open module has to do with; all of them on the first page.</summary>
    void RenderItems()
    {
        if (IsDisposed || view == null || Campaign is not { } campaign) return;
        var module = modules.TryGetInstance(SelectedInstanceId, out var node) ? node.Module as IPageModule : null;
        var items = CampaignQueries.ItemBar(campaign.Config.Items, module?.UsedItemIds);
        var hasRoom = items.Count <= 3;
        List<Part> chips = [];
        progressShown.Clear();
        foreach (var item in items)
        {
            var stored = ContractIds.CampaignItemId(campaignId, item.ItemId);
            var chip = Ui.Chip(UIIcons.Item(item.ItemId, campaign.Skin), "", hasRoom);
            var amount = ServiceLocator.TryGet<IInventoryService>(out var inventory) ? inventory.GetAmount(stored) : 0;
            chip.Show(amount);
            chip.icon.Explains(() => new(stored, amount));
            chip.more.Tapped = chip.SceneObject.Add(new Button { Tapped = () => ServiceLocator.Get<IEventBus>().Publish(new OpenItemSourcesRequest(campaignId, item.ItemId)) }).Tapped;
            if ((progressShown[item.ItemId] = ProgressTo(campaign, item.ItemId)) is { } next) chip.SceneObject.Add(ProgressOf(next, hasRoom).SceneObject);
            chips.Add(hasRoom ? chip : chip.Width(items.Count == CampaignHubView.MostItems ? 168 : 176));
        }
        view.SetItems(chips);
    }

    static ConverterProgress? ProgressTo(CampaignRuntime campaign, string itemId) =>
        campaign.Instances.Select(one => (one.Module as IValueConverter)?.ProgressTo(itemId)).FirstOrDefault(static progress => progress is not null);

    /// <summary>Hangs below a currency that comes by itself: how near the next one is, and how many of them the day still has.</summary>
    static Stack ProgressOf(ConverterProgress next, bool hasRoom)
    {
        var words = next.IsDoneToday ? "" : $"{UIText.Number(next.Gathered)}/{UIText.Number(next.Every)}";
        if (next.IsDoneToday || hasRoom && next.DailyLimit > 0) words += (words == "" ? "" : UIText.Separator) + UIText.Format("ingame.home.daily_exchange", "Today {0}", $"{next.PaidToday}/{next.DailyLimit}");
        return Pill(Palette.Night, 34, Text(words, Styles.Small with { Color = Color.White, Size = 26 })).Free().Left(6).Top(60);
    }
}
