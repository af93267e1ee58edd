using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The first page of a campaign: what it is about, what can be won, and what ordinary play is worth in it.</summary>
public sealed class HubHomeView : ModuleView
{
    // Six rewards stand side by side, as most campaigns show them.
    const float Top = 676, RewardSide = 146, RewardGap = 24, Step = 78, Gap = 18;

    /// <summary>How the page is filled where nothing is exchanged.</summary>
    const float LargeSide = 178, LargeGap = 24, LargeStep = 98, WideGap = 34;
    const int Columns = 5, MostRewards = 2 * Columns;

    public static readonly Template Page = new("Campaigns/HubHome", static () =>
        KitParts.Page(Top, Scroll(Column(Gap).Padded(40, 34, 40, 24).As(out var list)))
        .With(new HubHomeView { list = list, sheetTop = Top }));

    public required Stack list;

    /// <summary>A row's button was tapped.</summary>
    public Action<HubHomeRow>? Pressed;

    /// <summary>Something can be exchanged now.</summary>
    public bool HasReadyRow { get; private set; }

    readonly List<(Bar Progress, Label Text, TextButton Button, Badge Badge, Label Daily, Label Event)> rows = [];
    (ModuleInstance Node, string RowId)[] places = [];
    Stack? exchange;
    (CampaignConfig?, string?, bool) told;

    /// <summary>What stays the same while the campaign does.</summary>
    /// <param name="isAlone">Nothing is exchanged below it, and it has the whole page.</param>
    public void Tell(CampaignRuntime campaign, LiveOpsSkin skin, bool isAlone)
    {
        // A scenery of its own says more than a banner. One from the web may come later.
        var banner = skin.Scene is null || skin.Id == "" ? UIIcons.CampaignBanner(campaign.Banner) : null;
        if (told == (campaign.Config, banner, isAlone)) return;
        told = (campaign.Config, banner, isAlone);
        list.Emptied().gap = isAlone ? WideGap : Gap;
        rows.Clear();
        exchange = null;
        if (banner is not null) list.Holds(Pane(new Window { radius = 36 }, Make(new Picture { sprite = banner, shape = Picture.Shape.Covers }).Fill()).Height(280));
        if (UIText.CampaignDescription(campaign) is { Length: > 0 } description) list.Holds(Text(description, Styles.Note.Wrapped().Centred() with { Bold = true, Size = 32 }));
        list.Holds(Text(Writing.Range(UIText.LocalDateTime(campaign.StartUtc), UIText.LocalDateTime(campaign.EndUtc)), Styles.Small.Centred()));
        var rewards = UIIcons.CampaignRewardPreview(campaign);
        if (rewards.Count > 0)
            list.Holds(Section(UIText.Localize("zovozivav.hub.featured_rewards", "Featured Rewards")), isAlone && rewards.Count <= MostRewards
                ? Row(0, Grid(rewards.Count <= Columns ? rewards.Count : (rewards.Count + 1) / 2, LargeGap, PreviewCells(rewards, campaign.Skin, LargeSide))).Packed(Side.Middle)
                : Pane(ScrolledAcross(Row(RewardGap, PreviewCells(rewards, campaign.Skin, RewardSide)).Padded(0, 14, 0, 0), 168).Across().As(out var shelf),
                    PictureButton("ui/parts/pager").Size(64).Mirrored().Left(-36).Top(54).As(out var back), PictureButton("ui/parts/pager").Size(64).Right(-36).Top(54).As(out var on)).Height(168)
                .With(new ScrollArrows { view = shelf, back = back, on = on, step = RewardSide + RewardGap }));
        if (UIText.CampaignRules(campaign) is { Length: > 0 } rules) list.Holds(HowToPlay(rules.Split('\n'), skin, isAlone ? LargeStep : Step));
    }

    /// <summary>Pictures have come that it had no room to wait for.</summary>
    public void Retell() => (told, places) = (default, []);

    /// <summary>What can be exchanged. While the rows keep their order, only what has changed in them moves.</summary>
    public void ShowRows(IReadOnlyList<HubHomeRow> shown, string? skin)
    {
        var order = shown.Select(static row => (row.Node, row.Row.Id)).ToArray();
        if (exchange is null || !order.SequenceEqual(places))
        {
            places = order;
            exchange.OrNull()?.SceneObject.Destroy();
            rows.Clear();
            exchange = Column(14);
            if (shown.Count > 0)
                exchange.Holds(Row(14, Section(UIText.Localize("zovozivav.hub.home_exchange", "Collect")), Note(UIText.Localize("zovozivav.hub.home_exchange_hint", "for playing as usual"))));
            foreach (var row in shown) exchange.Holds(RowOf(row, skin));
            list.Holds(exchange);
        }
        HasReadyRow = shown.Any(static row => row.CanPress && row.Row.State == HomeRowState.Ready);
        var hasGold = false;
        for (var i = 0; i < shown.Count; i++)
        {
            var ((row, canPress, text), (progress, number, button, badge, daily, total)) = ((shown[i].Row, shown[i].CanPress, shown[i].ButtonText), rows[i]);
            (progress.amount, number.text) = (row.Progress, row.ProgressText ?? "");
            Say(daily, row.DailyText);
            Say(total, row.EventText);
            (button.interactable, button.text) = (canPress, text);
            button.SceneObject.SetActive(text != "");
            // One gold button on a page.
            button.kind = canPress && !hasGold ? ButtonKind.Primary : ButtonKind.Secondary;
            hasGold |= canPress;
            badge.Count(canPress ? row.Ready : 0);
            var shownRow = shown[i];
            button.Tapped = () => Pressed?.Invoke(shownRow);
        }
    }

    /// <summary>Stays where it is if the first row is in sight: further down, what can be won would be cut in half.</summary>
    public void ScrollToRows()
    {
        if (exchange is null || rows.Count == 0 || list.SceneObject.GetAbove<ScrollView>() is not { } scroll) return;
        scroll.Rect.Rebuild();
        var button = rows[0].Button.Rect;
        if (scroll.OffsetOf(button) + button.Size.Y > scroll.Offset + scroll.Rect.Size.Y) scroll.ScrollToTopOfChild(exchange.Rect, duration: 0.3f);
    }

    Part RowOf(HubHomeRow shown, string? skin)
    {
        var button = Primary("").Size(272, 98);
        button.Badge(out var badge);
        var progress = Ui.Bar(BarKind.Green).Holds(OnSky("").Fill().As(out var number)).Width(400);
        // What is used up is told in bright colours, which need a dark ground.
        var (daily, total) = (Text("", Styles.Small with { Color = Color.White }), Text("", Styles.Small with { Color = Color.White }));
        rows.Add((progress, number, button, badge, daily, total));
        var cost = string.Join(UIText.Separator, new[] { shown.Row.CostText, shown.Row.Subtitle, shown.Row.Note }.Where(static text => !string.IsNullOrEmpty(text)));
        var words = Column(4, Body(shown.Row.Title)).Aligned(Side.Start).Wide();
        if (cost != "") words.Holds(Text(cost, Styles.Note.Wrapped() with { Size = 26 }));
        return Row(22, new Picture { sprite = "ui/parts/row" },
            ChestCell(shown.Row.Rewards, skin, shown.Row.Title, side: 112),
            words.Holds(Column(4, Pill(Palette.Glass, 38, daily), Pill(Palette.Glass, 38, total)).Aligned(Side.Start), progress), button).Padded(20, 12, 22, 19);
    }

    static void Say(Label limit, string? text)
    {
        limit.text = text ?? "";
        limit.SceneObject.Parent!.SetActive(limit.text != "");
    }

    static Stack HowToPlay(string[] lines, LiveOpsSkin skin, float side)
    {
        var steps = Row(0).Aligned(Side.Fill);
        for (var i = 0; i < skin.Steps.Count && i < lines.Length; i++)
        {
            var (from, to, times) = (skin.Steps[i][0], skin.Steps[i][^1], skin.Steps[i].Count > 2 ? skin.Steps[i][1] : "");
            steps.Holds(Column(10,
                Row(14, Pane(Image(SkinArtService.PathOf(from)).Fill(), Text(times, Styles.OnSky(38)).Right(-8).Bottom(-8)).Size(side),
                    Icon("next", 44).Tinted(Palette.Violet), Image(SkinArtService.PathOf(to)).Size(side)).Packed(Side.Middle),
                Text(lines[i], Styles.Small.Centred().Wrapped())).Wide());
        }
        return Column(14,
            Row(16, Section(UIText.Localize("zovozivav.hub.how_to_play", "How To Play")).Wide(), Note(skin.Steps.Count > 0 && lines.Length > skin.Steps.Count ? lines[^1] : "")),
            skin.Steps.Count > 0 ? steps.Padded(12, 18, 12, 18).Holds(new Picture { sprite = "ui/parts/inset" }) : Text(string.Join('\n', lines), Styles.Note.Wrapped()));
    }
}

/// <summary>What a module offers on the first page, as it stands there now.</summary>
public sealed record HubHomeRow(ModuleInstance Node, HomeRow Row, bool CanPress, string ButtonText);
